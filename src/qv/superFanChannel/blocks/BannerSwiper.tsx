/*
 * Draws the configured pictures as a looping swiper with dots, each picture passing its tap on.
 * `useBannerSwiper` supplies the pictures, the choice of width and the tap handler; this component
 * settles the size and the look. The swiper and its pictures share one size, so that each picture
 * fills its page.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVSwiper } from '@/qv/common-components/common/swiper/QVSwiper'
import type { BlockProps } from '@/qv/superFanChannel/wire'
import { useBannerSwiper } from './usePictures'

/** Pictures that turn by themselves. A single one stays where it is. */
export function BannerSwiper({ data }: BlockProps<'BannerSwiper'>) {
  const [pictures, isFullWidth, tap] = useBannerSwiper(data)
  // Stands after the hook, which has to run on every render.
  if (pictures.length === 0) return null
  // The defaults apply only to values left undefined; a configured 0 is kept.
  const { height = 320, interval = 4000 } = data.configObj
  // The narrower form, 702 instead of 750 wide, also gets rounded corners.
  const size = { width: rpx(isFullWidth ? 750 : 702), height: rpx(height) }
  // With one picture, touch is disabled and no dots are drawn. Only a picture with a link is
  // announced as a button, though `tap` is called for all of them.
  return (
    <QVSwiper
      dataArr={pictures}
      swiperStyle={[styles.swiper, size, !isFullWidth && styles.rounded]}
      circular
      autoplay
      interval={interval}
      disableTouch={pictures.length < 2}
      renderPagination={(current, total) =>
        total > 1 && (
          <View style={styles.dots}>
            {pictures.map((_picture, index) => (
              <View key={index} style={[styles.dot, index === current && styles.current]} />
            ))}
          </View>
        )
      }
      renderSwiperItem={(item, index) => (
        <Pressable
          accessibilityRole={item.jumpLinkObj && 'button'}
          accessibilityLabel={item.title}
          style={size}
          onPress={() => tap(item, index)}
        >
          <NetworkImage src={item.imgUrl} mode="aspectFill" needDefaultImage={false} style={size} />
        </Pressable>
      )}
    />
  )
}

/**
 * The dots ignore touches, so a tap on them reaches the picture below. The current one is 36 wide
 * instead of 12.
 */
const styles = StyleSheet.create({
  swiper: { overflow: 'hidden' },
  rounded: { borderRadius: rpx(16) },
  dots: {
    position: 'absolute',
    right: 0,
    bottom: rpx(20),
    left: 0,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: rpx(10),
    pointerEvents: 'none',
  },
  dot: { width: rpx(12), height: rpx(8), borderRadius: rpx(4), backgroundColor: colors.surface },
  current: { width: rpx(36), backgroundColor: colors.brand },
})
