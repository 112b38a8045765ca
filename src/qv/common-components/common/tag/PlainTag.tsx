/*
 * Draws a short text on a tinted ground, with an icon before it if asked. Colours, insets and icon
 * size are worked out first from the props, and the caller's `tagStyle` and `textStyle` come last,
 * so they win over all of these.
 */
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'

export interface PlainTagProps {
  title?: string | null
  colorStyle?: { backgroundColor?: string; textColor?: string }
  /**
   * An icon without an `iconType` is the podium and stands flush with the left edge; with any
   * `iconType` the left inset stays.
   */
  isShowIcon?: boolean
  /** "vip" is the crown of the members, anything else the podium of a ranking. */
  iconType?: string
  /** Of the icon, in design units. */
  size?: number
  /** Off: the lower left corner is square. */
  round?: boolean
  ellipsizeMode?: TextProps['ellipsizeMode']
  tagStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/**
 * Both outlines are drawn for the 24 by 24 view box below.
 */
const crown = 'M3 7.5L7.6 11L12 4L16.4 11L21 7.5L19.2 18.5H4.8Z'
const podium = 'M9 20V6.5H15V20ZM2.5 20V11.5H7.5V20ZM16.5 20V14H21.5V20Z'

export function PlainTag({
  title,
  colorStyle,
  isShowIcon = false,
  iconType = '',
  size = 24,
  round = true,
  ellipsizeMode = 'tail',
  tagStyle,
  textStyle,
}: PlainTagProps) {
  // The appended `0F` is the alpha of an eight-digit hex colour, 15/255 or about 6%, so `kitRed`
  // has to be written with six digits. Each colour falls back by itself: with only `textColor`
  // given, the ground stays the red tint.
  const { backgroundColor = `${colors.kitRed}0F`, textColor = colors.kitRed } = colorStyle ?? {}
  // A single character gets half the inset, 4 units instead of 8. A null or empty title gets 8.
  const inset = rpx(title?.length === 1 ? 4 : 8)
  const iconSide = rpx(size)
  return (
    <View
      style={[
        styles.tag,
        isShowIcon && styles.besideIcon,
        !round && styles.cornered,
        { backgroundColor, paddingRight: inset, paddingLeft: isShowIcon && !iconType ? 0 : inset },
        tagStyle,
      ]}
    >
      {isShowIcon && (
        <Svg width={iconSide} height={iconSide} viewBox="0 0 24 24" style={styles.icon}>
          <path
            d={iconType === 'vip' ? crown : podium}
            fill={textColor}
            stroke={textColor}
            strokeWidth="1.5"
            strokeLinejoin="round"
          />
        </Svg>
      )}
      <Text
        numberOfLines={1}
        ellipsizeMode={ellipsizeMode}
        style={[styles.title, isShowIcon && styles.strong, { color: textColor }, textStyle]}
      >
        {title}
      </Text>
    </View>
  )
}

/**
 * The title may shrink, so a long one is cut with an ellipsis inside the tag's `maxWidth`.
 * `cornered` has to follow `tag` in the style list to override its radius at one corner.
 */
const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'flex-start',
    maxWidth: rpx(350),
    height: rpx(30),
    borderRadius: rpx(8),
  },
  besideIcon: { maxWidth: rpx(316) },
  cornered: { borderBottomLeftRadius: 0 },
  icon: { marginRight: rpx(4) },
  title: { flexShrink: 1, fontSize: rpx(22), fontWeight: '400' },
  strong: { fontWeight: '500' },
})
