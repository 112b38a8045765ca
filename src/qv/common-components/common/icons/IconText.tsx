import { type GestureResponderEvent, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native'
import { IconBox } from '@/common/base-components/icons/IconBox'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { classStyles } from '@/common/base-core/styleClasses'

interface IconTextProps {
  /** A picture. Without one the style classes draw the icon. */
  iconUrl?: string
  iconClass?: string
  className?: string
  /** The font size is in design units; as it stands it is also the side of a picture without a size. */
  styleInfo?: TextStyle
  mode?: 'scaleToFill' | 'aspectFit' | 'aspectFill' | 'center'
  onClick?: (event?: GestureResponderEvent) => void
  accessibilityLabel?: string
}

/** An icon that is a picture or a style class. */
export function IconText({
  iconUrl,
  iconClass = '',
  className = '',
  styleInfo = {},
  mode,
  onClick,
  accessibilityLabel,
}: IconTextProps) {
  const { fontSize, lineHeight: _lineHeight, color: _color, ...box } = styleInfo
  if (iconUrl) {
    const { width = fontSize ?? 48, height = fontSize ?? 48 } = box
    return (
      <IconBox
        accessibilityLabel={accessibilityLabel}
        style={[box as ViewStyle, { width, height }]}
        onClick={onClick}
      >
        <NetworkImage src={iconUrl} mode={mode} needDefaultImage={false} style={StyleSheet.absoluteFill} />
      </IconBox>
    )
  }
  return (
    <Text
      accessibilityLabel={accessibilityLabel}
      style={[
        classStyles(`icon ${iconClass} ${className}`),
        styleInfo,
        fontSize !== undefined && { fontSize: rpx(fontSize) },
      ]}
      onPress={onClick}
    />
  )
}
