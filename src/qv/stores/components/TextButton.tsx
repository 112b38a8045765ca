/*
 * Draws a rounded chip with an optional picture before its label. It holds no state: the parent
 * says whether it is active, gets the presses, and may ask for the layout, as a row does that has
 * to scroll to a chip.
 */
import { Image, type LayoutChangeEvent, Pressable, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface TextButtonProps {
  title: string
  /**
   * The address of a picture. An empty string draws none.
   */
  icon?: string
  /** White with a border, instead of grey. */
  plain?: boolean
  active?: boolean
  onPress(): void
  onLayout?(event: LayoutChangeEvent): void
}

/** A chip that is on or off. */
export function TextButton({ title, icon, plain, active = false, onPress, onLayout }: TextButtonProps) {
  return (
    <Pressable
      role="button"
      aria-pressed={active}
      style={[styles.chip, plain && styles.plain, active && styles.active]}
      onPress={onPress}
      onLayout={onLayout}
    >
      {Boolean(icon) && <Image source={{ uri: icon }} style={styles.icon} />}
      <Text numberOfLines={1} style={[styles.title, plain && styles.small, active && styles.activeTitle]}>
        {title}
      </Text>
    </Pressable>
  )
}

/**
 * Later styles win: an active plain chip takes the brand's border and background but keeps the
 * smaller height, corners and font size of `plain`. The base chip has a transparent border, so
 * that turning active only colours it and does not shift the content.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(4),
    height: ypx(30),
    paddingHorizontal: ypx(11),
    borderRadius: ypx(15),
    borderWidth: 1,
    borderColor: 'transparent',
    backgroundColor: colors.page,
  },
  plain: {
    height: ypx(25),
    paddingHorizontal: ypx(9),
    borderRadius: ypx(5),
    borderColor: '#e3e3e3',
    backgroundColor: colors.surface,
  },
  active: { borderColor: colors.brand, backgroundColor: colors.brandPale },
  icon: { width: ypx(18), height: ypx(18), borderRadius: ypx(9) },
  title: { fontSize: ypx(13), color: colors.text },
  small: { fontSize: ypx(12), color: colors.textSoft },
  activeTitle: { fontWeight: '600', color: colors.brand },
})
