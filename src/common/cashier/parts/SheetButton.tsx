/*
 * Draws a rounded button for the foot of a sheet, filled or outlined. It grows by flex, so it
 * needs a parent laid out as a row: two buttons side by side each get half the width.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface SheetButtonProps {
  title: string
  /** White: the lesser of two. */
  plain?: boolean
  /**
   * Fills the button only when it is not plain.
   */
  color?: string
  onPress: () => void
}

/** Takes its share of a row at the lower end of a sheet. */
export function SheetButton({ title, plain = false, color = colors.kitRed, onPress }: SheetButtonProps) {
  // The order of styles matters: the plain style comes after the fill and overrides it, and the
  // pressed style comes last, so both kinds fade under the finger.
  return (
    <Pressable
      role="button"
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: color },
        plain && styles.plain,
        pressed && styles.pressed,
      ]}
      onPress={onPress}
    >
      <Text style={[styles.title, plain && styles.plainTitle]}>{title}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    flex: 1,
    height: ypx(50),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(25),
  },
  plain: { borderWidth: 1, borderColor: colors.kitRed, backgroundColor: colors.surface },
  pressed: { opacity: 0.8 },
  title: { color: colors.surface, fontSize: ypx(16), fontWeight: '600' },
  plainTitle: { color: colors.kitRed },
})
