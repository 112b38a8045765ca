import { memo } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { registerClasses } from '@/common/base-core/styleClasses'
import { colors } from '@/common/base-core/theme'
import { ThrottleButton, type ThrottleButtonProps } from './ThrottleButton'

type Look = 'red' | 'white' | 'txt'

interface ExButtonProps extends ThrottleButtonProps {
  /** In any letter case. */
  type?: Look | Capitalize<Look> | Uppercase<Look>
  /** Shown instead of the children. */
  txt?: string
  txtStyle?: StyleProp<TextStyle>
  className?: string
}

/** The kit's pill-shaped button. */
export const ExButton = memo(function ExButton({
  type = 'red',
  disabled = false,
  txt,
  txtStyle,
  className = '',
  style,
  children,
  ...button
}: ExButtonProps) {
  const look = lookOf(type, disabled)
  return (
    <ThrottleButton
      {...button}
      disabled={disabled}
      ex-class={`bc-ex-btn ${className}`}
      style={[look.button, style]}
    >
      {txt ? (
        <Text numberOfLines={1} style={[styles.label, look.label, txtStyle]}>
          {txt}
        </Text>
      ) : (
        children
      )}
    </ThrottleButton>
  )
})

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: rpx(88),
    borderRadius: rpx(44),
    borderWidth: rpx(2),
    borderColor: 'transparent',
  },
  label: { flexShrink: 1, marginHorizontal: rpx(12), fontSize: rpx(32) },
})

registerClasses({ 'bc-ex-btn': styles.button })

const colored = (color: string, borderColor?: string, backgroundColor?: string) => ({
  button: borderColor ? { borderColor, backgroundColor } : undefined,
  label: { color },
})

const getRedStyle = () => colored('#fff', colors.brand, colors.brand)
const getRedDisableStyle = () => colored('#a1a1a1', '#e6e6e6', '#e6e6e6')
const getWhiteStyle = () => colored('#333333', '#cccccc', '#ffffff')
const getWhiteDisableStyle = () => colored('#c1c1c1', '#efefef', '#ffffff')
const getTxtStyle = () => colored('#666666')
const getTxtDisableStyle = () => colored('#c1c1c1')

/** A type that is none of the three gets the usual look. */
function lookOf(type: string, disabled: boolean) {
  switch (type.toLowerCase()) {
    case 'white':
      return disabled ? getWhiteDisableStyle() : getWhiteStyle()
    case 'txt':
      return disabled ? getTxtDisableStyle() : getTxtStyle()
    default:
      return disabled ? getRedDisableStyle() : getRedStyle()
  }
}
