/*
 * Lays out a block's pictures in a wrapping row and passes taps on them to useGraphic, which also
 * supplies the list and the width mode. A picture without a link gets no button role but stays
 * pressable, since its tap is still tracked.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import type { BlockProps } from '@/qv/superFanChannel/wire'
import { useGraphic } from './usePictures'

/** Pictures one below the other, or two in a row. */
export function Graphic({ data }: BlockProps<'Graphic'>) {
  const [pictures, isFullWidth, tap] = useGraphic(data)
  // A lone picture takes the whole width whatever the mode. Otherwise two fit exactly: 343 + 16
  // gap + 343 = 702.
  const isWide = isFullWidth || pictures.length === 1
  const width = rpx(isWide ? 702 : 343)
  return (
    <View style={styles.body}>
      {pictures.map((item, index) => (
        <Pressable
          key={index}
          accessibilityRole={item.jumpLinkObj && 'button'}
          accessibilityLabel={item.title}
          onPress={() => tap(item, index)}
        >
          <NetworkImage
            src={item.imgUrl}
            mode="widthFix"
            needDefaultImage={false}
            proportion={isWide ? 702 / 320 : 343 / 260}
            style={[styles.picture, { width }]}
          />
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  body: {
    width: rpx(702),
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: rpx(16),
  },
  picture: { borderRadius: rpx(16) },
})
