import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { rpx } from '@/common/base-core/metrics'

/** The cross below a popup. */
export const CloseCircle = ({ style, onClose }: { style?: StyleProp<ViewStyle>; onClose: () => void }) => (
  <ThrottleButton
    accessibilityLabel="关闭"
    hitSlop={rpx(24)}
    style={[styles.button, style]}
    onClick={onClose}
  >
    <View style={styles.circle}>
      <View style={[styles.line, { transform: 'rotate(45deg)' }]} />
      <View style={[styles.line, { transform: 'rotate(-45deg)' }]} />
    </View>
  </ThrottleButton>
)

const styles = StyleSheet.create({
  button: { alignSelf: 'center' },
  circle: {
    width: rpx(42),
    height: rpx(42),
    borderWidth: rpx(2),
    borderColor: '#888',
    borderRadius: rpx(21),
  },
  line: {
    position: 'absolute',
    top: rpx(6),
    left: '48%',
    width: rpx(2),
    height: rpx(26),
    backgroundColor: '#888',
  },
})
