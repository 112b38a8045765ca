import {
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { hostAddress } from '@/common/network/deployment'
import { drawnPicture } from '@/platform/components/CachedImage'
import { TouchArea } from './TouchArea'

interface QVTitleViewProps {
  title?: string
  /** In design units. */
  height?: number
  /** Off: there is no close button. */
  isShowRight?: boolean
  handleRight?: (event: GestureResponderEvent) => void
  style?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  rightStyle?: StyleProp<ViewStyle>
}

const closePicture = `${hostAddress('res')}uatfile/ad/20241205/04cff6c09fc148b4ab147c26143b6b16.png`

/** A sheet can be closed also while its picture is on the way. */
const closeDrawing = drawnPicture(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 44 44">
    <circle cx="22" cy="22" r="22" fill="#f2f2f2"/>
    <path d="M15 15L29 29M29 15L15 29" stroke="#666" stroke-width="2.6" stroke-linecap="round"/>
  </svg>`,
)

/** The title bar of a bottom sheet. */
export function QVTitleView({
  title = '',
  height = 100,
  isShowRight = true,
  handleRight,
  style,
  titleStyle,
  rightStyle,
}: QVTitleViewProps) {
  return (
    <View style={[styles.bar, { height: rpx(height) }, style]}>
      <Text role="heading" numberOfLines={1} style={[styles.title, titleStyle]}>
        {title}
      </Text>
      {isShowRight && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="关闭"
          style={[styles.close, { top: rpx((height - 44) / 2) }, rightStyle]}
          onPress={handleRight}
        >
          <TouchArea top={rpx(20)} right={rpx(20)} bottom={rpx(20)} left={rpx(20)} />
          <NetworkImage src={closePicture} defaultSource={closeDrawing} style={StyleSheet.absoluteFill} />
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
  },
  title: { flexShrink: 1, marginHorizontal: rpx(80), fontSize: rpx(32), fontWeight: '500', color: '#111111' },
  close: { position: 'absolute', right: rpx(24), width: rpx(44), height: rpx(44), borderRadius: rpx(22) },
})
