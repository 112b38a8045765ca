import { useEffect, useState } from 'react'
import { Image, StyleSheet, Text } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ShareClass } from '@/common/marketing/share/ShareClass'
import { posterSize } from '@/qv/dominateScreen/posterOf'
import { PopupCover } from './PopupCover'

interface ScreenPopupProps {
  poster: string
  afterClose(): void
}

/** What the restaurant's screen shows now, to be kept or sent. */
export function ScreenPopup({ poster, afterClose }: ScreenPopupProps) {
  const { width, height } = posterSize
  const [panel] = useState(() => new ShareClass({ shareImg: poster, imageWidth: width, imageHeight: height }))
  useEffect(() => () => panel.close(), [panel])
  const share = (
    <ThrottleButton style={styles.button} onClick={() => panel.open()}>
      <Text style={styles.text}>分享或保存海报</Text>
    </ThrottleButton>
  )
  return (
    <PopupCover label="霸屏成功" gap={40} onClose={afterClose} foot={share}>
      <Image source={{ uri: poster }} accessibilityLabel="霸屏海报" style={styles.poster} />
    </PopupCover>
  )
}

const styles = StyleSheet.create({
  poster: { width: rpx(posterSize.width), height: rpx(posterSize.height), borderRadius: rpx(24) },
  button: {
    position: 'absolute',
    bottom: rpx(48),
    width: rpx(702),
    height: rpx(98),
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(49),
    backgroundColor: colors.brand,
  },
  text: { fontSize: rpx(34), fontWeight: '500', color: colors.surface },
})
