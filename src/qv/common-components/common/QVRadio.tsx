import { memo } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { shallowEqualCreator } from '@/common/base-core/hooks/shallowEqual'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from './icons/QVIcon'

const usualLook: Record<
  `${'selected' | 'disabled' | 'normal'}${'Color' | 'BorderColor' | 'IconColor'}`,
  string
> = {
  selectedColor: colors.kitRed,
  selectedBorderColor: colors.kitRed,
  selectedIconColor: '#ffffff',
  disabledColor: '#DDDDDD',
  disabledBorderColor: '#DDDDDD',
  disabledIconColor: '#ffffff',
  normalColor: '#ffffff',
  normalBorderColor: '#DDDDDD',
  normalIconColor: '#DDDDDD',
}

interface QVRadioProps {
  isSelected?: boolean
  disabled?: boolean
  /** In design units, like the size of the check mark, which is as large if nothing is said. */
  size?: number
  iconSize?: number
  /** The check mark is there also while nothing is selected. */
  isShowIcon?: boolean
  /** Where the mark stands; its size and colours stay the kit's. */
  radioStyle?: StyleProp<ViewStyle>
  colorStyle?: Partial<typeof usualLook>
  /** Without it the mark leaves its taps to what it lies on. */
  onClick?: () => void
  /** What the mark stands for, in a customer's words. */
  accessibilityLabel?: string
}

/** A round selection mark. */
export const QVRadio = memo(
  function QVRadio({
    isSelected = false,
    disabled = false,
    size = 36,
    iconSize = size,
    isShowIcon = false,
    radioStyle,
    colorStyle,
    onClick,
    accessibilityLabel,
  }: QVRadioProps) {
    const state = isSelected ? 'selected' : disabled ? 'disabled' : 'normal'
    const look = { ...usualLook, ...colorStyle }
    const side = rpx(size)
    const style = [
      styles.above,
      radioStyle,
      styles.mark,
      {
        width: side,
        height: side,
        borderRadius: side / 2,
        backgroundColor: look[`${state}Color`],
        borderColor: look[`${state}BorderColor`],
      },
    ]
    const check = (isSelected || isShowIcon) && (
      <QVIcon type="check" size={iconSize} color={look[`${state}IconColor`]} />
    )
    if (!onClick) return <View style={[style, styles.untouchable]}>{check}</View>
    return (
      <Pressable
        role="radio"
        aria-checked={isSelected}
        aria-disabled={disabled}
        accessibilityLabel={accessibilityLabel}
        style={style}
        onPress={() => onClick()}
      >
        {check}
      </Pressable>
    )
  },
  shallowEqualCreator(['colorStyle', 'radioStyle']),
)

const styles = StyleSheet.create({
  above: { zIndex: 1 },
  mark: { alignItems: 'center', justifyContent: 'center', borderWidth: rpx(2), borderStyle: 'solid' },
  untouchable: { pointerEvents: 'none' },
})
