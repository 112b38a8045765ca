import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { classStyles, registerClasses } from '@/common/base-core/styleClasses'

interface QVPrimeCouponTagProps {
  /** Without a text there is no tag. */
  text?: string
  size?: 'small' | 'large'
  /** The address of a picture before the text. */
  icon?: string
  className?: string
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/** Marks a coupon that comes with a paid membership. */
export function QVPrimeCouponTag({
  text,
  size = 'small',
  icon,
  className = '',
  style,
  textStyle,
}: QVPrimeCouponTagProps) {
  if (!text) return null
  const isSmall = size === 'small'
  return (
    <View
      style={[classStyles(`qv-prime-coupon-tag ${className}`), { minHeight: rpx(isSmall ? 30 : 40) }, style]}
    >
      {Boolean(icon) && (
        <NetworkImage
          src={icon}
          needDefaultImage={false}
          style={[styles.icon, isSmall ? styles.smallIcon : styles.largeIcon]}
        />
      )}
      <Text
        numberOfLines={1}
        style={[classStyles('qv-prime-coupon-tag-text'), { fontSize: rpx(isSmall ? 22 : 28) }, textStyle]}
      >
        {text}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    flexShrink: 0,
    alignItems: 'center',
    justifyContent: 'center',
    padding: rpx(6),
    borderRadius: rpx(12),
    backgroundColor: '#fbe3bc',
  },
  text: { flexShrink: 0, fontWeight: '600', color: '#783000' },
  icon: { marginRight: rpx(4) },
  smallIcon: { width: rpx(24), height: rpx(24) },
  largeIcon: { width: rpx(28), height: rpx(28) },
})

registerClasses({ 'qv-prime-coupon-tag': styles.tag, 'qv-prime-coupon-tag-text': styles.text })
