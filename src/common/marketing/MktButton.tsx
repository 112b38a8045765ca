/*
 * Two tappable campaign elements, a free-standing button and a label pinned to the right edge,
 * each built on `ThrottleButton`. Both stack their content the same way: a gradient that fills the
 * box, then a row with icon and text above it. Sizes come in as plain numbers and pass through
 * `rpx` here, while the caller's styles go in untouched and last, so they win over the computed
 * ones. The gradient needs both colours; with one missing, the plain background of the stylesheet
 * shows.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { ThrottleButton, type ThrottleButtonProps } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { Picture } from '@/platform/components/CachedImage'
import { LinearGradient, type TwoColours } from './LinearGradient'
import { glossPicture } from './pictures'

/**
 * `style`, `onPress` and `children` are taken out of the inherited props because the button fills
 * those roles itself, through `btnStyle`, the `onPress` below and `btnText`. The other props
 * travel on to `ThrottleButton`.
 */
interface MktButtonProps extends TwoColours, Omit<ThrottleButtonProps, 'style' | 'onPress' | 'children'> {
  btnText?: string
  onPress?: () => unknown
  /**
   * Given before scaling, like `height`, `fontSize` and `iconWidth`: callers must not run it
   * through `rpx` first, or it is scaled twice.
   */
  width?: number
  height?: number
  /** A background colour here takes the gradient's place. */
  btnStyle?: StyleProp<ViewStyle>
  fontSize?: number
  textColor?: string
  textStyle?: StyleProp<TextStyle>
  /** With a gloss over it. */
  mask?: boolean
  /**
   * Counts only while `mask` is true.
   */
  btnMask?: string | Picture
  /**
   * A share of the button's width, not a percentage: 0.98 becomes "98%".
   */
  maskWidthRate?: number
  maskHeightRate?: number
  leftIcon?: string
  rightIcon?: string
  iconWidth?: number
  className?: string
}

/**
 * `as const` keeps the type a number followed by "%", which React Native accepts as a size; a
 * plain `string` would not pass the type check.
 */
const percent = (share: number) => `${share * 100}%` as const

/** The pill-shaped call to action of campaigns. */
export function MktButton({
  btnText,
  onPress,
  width = 120,
  height = 48,
  btnStyle,
  color1,
  color2,
  direction = '90deg',
  fontSize = 24,
  textColor = '#fff',
  textStyle,
  mask = false,
  btnMask = glossPicture,
  maskWidthRate = 0.98,
  maskHeightRate = 0.5,
  leftIcon,
  rightIcon,
  iconWidth = 26,
  className = '',
  'ex-class': exClass = '',
  ...button
}: MktButtonProps) {
  // The style may be a nested array, so it is flattened to find the background that finally
  // applies. Without a style, `flatten` gives undefined, hence the empty object. The colour has to
  // be known here because the gradient is drawn above the background and would hide it.
  const { backgroundColor } = StyleSheet.flatten(btnStyle) ?? {}
  const icon = (src?: string): ReactNode =>
    src && <NetworkImage src={src} autoSize={{ width: rpx(iconWidth) }} needDefaultImage={false} />
  // `onClick` stands after the spread so that one among the passed-on props cannot replace it.
  // Order is depth here: gradient, gloss, then the row, so the text stays on top.
  return (
    <ThrottleButton
      {...button}
      ex-class={`${className} ${exClass}`}
      style={[styles.button, { width: rpx(width), height: rpx(height) }, btnStyle]}
      onClick={() => onPress?.()}
    >
      {color1 && color2 && !backgroundColor && (
        <LinearGradient
          color1={color1}
          color2={color2}
          direction={direction}
          style={StyleSheet.absoluteFill}
        />
      )}
      {mask && (
        <NetworkImage
          src={btnMask}
          needDefaultImage={false}
          style={[styles.gloss, { width: percent(maskWidthRate), height: percent(maskHeightRate) }]}
        />
      )}
      <View style={styles.row}>
        {icon(leftIcon)}
        <Text
          numberOfLines={1}
          style={[styles.text, { fontSize: rpx(fontSize), color: textColor }, textStyle]}
        >
          {btnText}
        </Text>
        {icon(rightIcon)}
      </View>
    </ThrottleButton>
  )
}

interface TagProps extends TwoColours {
  text?: string
  width?: number
  height?: number
  /**
   * Left out, it stays undefined and sets no position, while 0 is a real value that puts the tag
   * at the top.
   */
  top?: number
  opacity1?: number
  opacity2?: number
  onPress?: () => unknown
  btnStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  icon?: string
  /**
   * Once given, the automatic icon width of 36 is dropped, so the size is left to this style.
   */
  iconStyle?: StyleProp<ViewStyle>
}

/** A label at the right edge of its parent that can be tapped. */
export function Tag({
  text,
  width = 116,
  height = 46,
  top,
  color1,
  color2,
  opacity1,
  opacity2,
  direction = '90deg',
  onPress,
  btnStyle,
  textStyle,
  icon,
  iconStyle,
}: TagProps) {
  // Unlike in `MktButton`, a background colour in `btnStyle` does not suppress the gradient here.
  return (
    <ThrottleButton
      style={[
        styles.tag,
        { width: rpx(width), height: rpx(height), top: top === undefined ? undefined : rpx(top) },
        btnStyle,
      ]}
      onClick={() => onPress?.()}
    >
      {color1 && color2 && (
        <LinearGradient
          color1={color1}
          color2={color2}
          opcity1={opacity1}
          opcity2={opacity2}
          direction={direction}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View style={styles.row}>
        {icon && (
          <NetworkImage
            src={icon}
            autoSize={iconStyle ? undefined : { width: rpx(36) }}
            needDefaultImage={false}
            style={[styles.tagIcon, iconStyle]}
          />
        )}
        <Text numberOfLines={1} style={[styles.text, textStyle]}>
          {text}
        </Text>
      </View>
    </ThrottleButton>
  )
}

/**
 * `overflow: 'hidden'` cuts gradient and gloss to the rounded corners. The radius of 100 exceeds
 * half of the default height of 48, which makes the ends fully round. In the row, only the text
 * may shrink, so a long one is cut short instead of pushing the icons out.
 */
const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: rpx(100),
    backgroundColor: colors.kitRed,
  },
  gloss: { position: 'absolute', top: rpx(4) },
  row: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(8),
  },
  text: { flexShrink: 1, fontSize: rpx(24), color: colors.surface },
  tag: {
    position: 'absolute',
    right: 0,
    zIndex: 10,
    justifyContent: 'center',
    overflow: 'hidden',
    borderTopLeftRadius: rpx(100),
    borderBottomLeftRadius: rpx(100),
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
  tagIcon: { marginRight: rpx(6) },
})
