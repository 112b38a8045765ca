import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface CloseButtonProps {
  onPress(): void
  size?: number
  color?: string
  style?: StyleProp<ViewStyle>
}

/** It stands at a sheet's upper right, unless its style says otherwise. */
export function CloseButton({ onPress, size = 44, color = '#666666', style }: CloseButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label="关闭"
      style={[styles.button, { width: rpx(size), height: rpx(size) }, style]}
      onPress={onPress}
    >
      <QVIcon type="close" size={size * 0.9} color={color} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: rpx(30),
    right: rpx(32),
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(28),
    backgroundColor: 'rgba(0, 0, 0, 0.06)',
  },
})
