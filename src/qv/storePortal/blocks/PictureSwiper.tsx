import { StyleSheet, View } from 'react-native'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { TrackedObject } from '@/common/tracking/tracker'
import { PageDots } from '@/qv/common-components/common/swiper/PageDots'
import { QVSwiper } from '@/qv/common-components/common/swiper/QVSwiper'
import type { PortalItem } from '@/qv/storePortal/wire'
import { PortalPicture } from './PortalPicture'

interface PictureSwiperProps {
  items: PortalItem[]
  report: TrackedObject
  /** In points of the design. */
  width: number
  height: number
}

/** Pictures that turn by themselves, with dots over their lower edge. */
export function PictureSwiper({ items, report, width, height }: PictureSwiperProps) {
  const size = { width: ypx(width), height: ypx(height) }
  return (
    <QVSwiper
      dataArr={items}
      swiperStyle={[styles.swiper, size]}
      circular
      autoplay
      disableTouch={items.length < 2}
      renderSwiperItem={(item) => <PortalPicture item={item} report={report} pictureStyle={size} />}
      renderPagination={(index, total) =>
        total > 1 && (
          <View style={styles.dots}>
            <PageDots
              count={total}
              index={index}
              activeColor="#fff"
              dotStyle={styles.dot}
              activeDotStyle={styles.current}
            />
          </View>
        )
      }
    />
  )
}

const styles = StyleSheet.create({
  swiper: { overflow: 'hidden', borderRadius: ypx(12) },
  // The dots keep a distance of their own from the edge of their box.
  dots: { position: 'absolute', right: 0, bottom: ypx(10) - rpx(12), left: 0, pointerEvents: 'none' },
  dot: {
    width: ypx(5),
    height: ypx(5),
    marginRight: 1,
    borderWidth: 1,
    borderColor: colors.surface,
    borderRadius: ypx(2.5),
    backgroundColor: 'transparent',
  },
  current: { backgroundColor: colors.surface },
})
