import { type ComponentProps, memo, type ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { ExButton } from '@/common/base-components/buttons'
import { rpx } from '@/common/base-core/metrics'
import { classStyles, registerClasses } from '@/common/base-core/styleClasses'
import { colors } from '@/common/base-core/theme'

/** No two buttons of a bar have the same text. */
export type SheetButton = ComponentProps<typeof ExButton>

export interface FloatLayoutBottomBarProps {
  btnList: readonly SheetButton[]
  style?: StyleProp<ViewStyle>
  className?: string
  /** Follow the buttons. */
  children?: ReactNode
}

/** The row of buttons at the lower end of a sheet. */
export const FloatLayoutBottomBar = memo(function FloatLayoutBottomBar({
  btnList,
  style,
  className = '',
  children,
}: FloatLayoutBottomBarProps) {
  return (
    <View style={[classStyles(`nb-fl-btm ${className}`), style]}>
      {btnList.map((button) => (
        <View key={button.txt} style={btnList.length === 1 ? styles.alone : styles.shared}>
          <ExButton throttleName="debounce" wait={1000} {...button} />
        </View>
      ))}
      {children}
    </View>
  )
})

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: rpx(16),
    height: rpx(160),
    paddingTop: rpx(24),
    paddingHorizontal: rpx(31),
    backgroundColor: colors.surface,
    boxShadow: '0 -2px 12px rgba(0, 0, 0, 0.05)',
  },
  alone: { width: rpx(686) },
  // A third button makes all of them narrower.
  shared: { width: rpx(320), flexShrink: 1 },
})

registerClasses({ 'nb-fl-btm': styles.bar })
