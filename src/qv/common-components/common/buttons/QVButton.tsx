import { memo } from 'react'
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon, type QVIconType } from '@/qv/common-components/common/icons/QVIcon'

export interface QVButtonProps {
  title?: string
  /** White with a coloured border, instead of filled. */
  bordered?: boolean
  disabled?: boolean
  style?: StyleProp<ViewStyle>
  /** Takes the place of `style` while the button is disabled. */
  disabledStyle?: StyleProp<ViewStyle>
  /** Drawn before the title. */
  iconType?: QVIconType
  iconSize?: number
  iconColor?: string
  titleColor?: string
  textStyle?: StyleProp<TextStyle>
  /** The address of a picture that is the whole button; the title is then only its name. */
  background_image?: string
  onClick?: () => unknown
  /** A switch: a tap on the disabled button calls `onClick` all the same. */
  onDisabledClick?: unknown
}

/** The brand's pill-shaped button. A tap ends here: what the button lies on does not hear of it. */
export const QVButton = memo(function QVButton(props: QVButtonProps) {
  const { title, bordered = false, disabled = false, style, disabledStyle, background_image } = props
  const { iconType, iconSize = 32, iconColor, titleColor, textStyle, onClick, onDisabledClick } = props
  const ignored = disabled && !onDisabledClick
  const button = {
    accessibilityRole: 'button' as const,
    accessibilityLabel: title,
    'aria-disabled': ignored,
    activeOpacity: disabled ? 1 : 0.8,
    onPress: () => {
      if (!ignored) onClick?.()
    },
  }

  if (background_image)
    return (
      <TouchableOpacity {...button} style={[styles.frame, style]}>
        <NetworkImage src={background_image} needDefaultImage={false} style={styles.picture} />
      </TouchableOpacity>
    )
  return (
    <TouchableOpacity
      {...button}
      style={[
        styles.frame,
        styles.button,
        bordered && styles.bordered,
        !(disabled && disabledStyle) && style,
        disabled && [styles.disabled, disabledStyle],
      ]}
    >
      {iconType && <QVIcon type={iconType} size={iconSize} color={iconColor} />}
      {Boolean(title) && (
        <Text
          numberOfLines={1}
          style={[
            styles.title,
            bordered && styles.borderedTitle,
            textStyle,
            titleColor !== undefined && { color: titleColor },
          ]}
        >
          {title}
        </Text>
      )}
    </TouchableOpacity>
  )
})

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center' },
  picture: { width: '100%', height: '100%' },
  button: {
    flexDirection: 'row',
    width: rpx(100),
    height: rpx(50),
    borderRadius: rpx(500),
    backgroundColor: colors.kitRed,
  },
  bordered: { borderWidth: rpx(2), borderColor: colors.kitRed, backgroundColor: colors.surface },
  disabled: { borderColor: colors.disabled, backgroundColor: colors.disabled },
  title: { flexShrink: 1, fontSize: rpx(32), fontWeight: '500', letterSpacing: 0, color: colors.surface },
  borderedTitle: { color: colors.kitRed },
})
