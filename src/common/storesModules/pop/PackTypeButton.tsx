/*
 * Draws one choice of a radio group as a rounded button. It holds no selection itself: the item
 * says whether it is chosen or disabled, and a press hands the same item back to the parent.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface PackType {
  name: string
  /** It is the chosen one. */
  red?: boolean
  /**
   * Changes only the look; the Pressable itself stays active.
   */
  disabled?: boolean
}

interface PackTypeButtonProps<Item> {
  item?: Item
  /** Is told of disabled ones too, and says what becomes of them. */
  onSelectPackType?(item: Item): void
}

/** One way of packing an order that is fetched. */
export function PackTypeButton<Item extends PackType>({ item, onSelectPackType }: PackTypeButtonProps<Item>) {
  // Without an item nothing is drawn, not even an empty frame.
  if (!item) return null
  const { name, red, disabled } = item
  // Disabled styles come last, so an item that is both chosen and disabled looks grey, though it
  // is still announced as checked.
  return (
    <Pressable
      role="radio"
      aria-checked={Boolean(red)}
      style={[styles.button, red && styles.red, disabled && styles.disabled]}
      onPress={() => onSelectPackType?.(item)}
    >
      <Text style={[styles.name, red && styles.redName, disabled && styles.disabledName]}>{name}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    width: ypx(132),
    height: ypx(43),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: ypx(1),
    borderColor: '#cccccc',
    borderRadius: ypx(22),
  },
  red: { borderColor: '#d62f35', backgroundColor: '#d62f35' },
  disabled: { borderColor: '#cccccc', backgroundColor: '#eeeeee' },
  name: { fontSize: ypx(16), lineHeight: ypx(20), color: '#333333' },
  redName: { color: colors.surface },
  disabledName: { color: '#999999' },
})
