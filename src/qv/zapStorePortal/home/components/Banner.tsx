import { Pressable, StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { RouterParams } from '@/common/marketing/routerParams'
import { useOneAtATime } from '@/platform/oneAtATime'
import { PageDots } from '@/qv/common-components/common/swiper/PageDots'
import { QVSwiper } from '@/qv/common-components/common/swiper/QVSwiper'
import { defaultIcon } from '@/qv/zapStorePortal/home/images'
import type { Customer } from '@/qv/zapStorePortal/home/useCustomer'
import type { BannerItem } from '@/qv/zapStorePortal/home/wire'
import { createTopBannerClickHandler } from './bannerClick'

interface BannerKeys {
  /** Reported with each tap. */
  businessType: string
  /** What the page was opened with. */
  params: RouterParams
}

interface BannerProps {
  user: Customer
  bannerList: BannerItem[]
  /** The banners are known. */
  init: boolean
  keys: BannerKeys
}

const placeholder: BannerItem = { path: '', needLogin: false }

const Dots = ({ count, index }: { count: number; index: number }) => (
  <View style={styles.dots}>
    <PageDots
      count={count}
      index={index}
      activeColor="#fff"
      dotStyle={styles.dot}
      activeDotStyle={styles.current}
    />
  </View>
)

export function Banner({ user, bannerList, init, keys }: BannerProps) {
  if (init)
    return <BannerSwiper list={bannerList.length > 0 ? bannerList : [placeholder]} user={user} keys={keys} />
  return (
    <View style={[styles.banner, styles.skeleton]}>
      <NetworkImage src={defaultIcon} needDefaultImage={false} style={styles.icon} />
      <Dots count={5} index={1} />
    </View>
  )
}

function BannerSwiper({ list, user, keys }: { list: BannerItem[]; user: Customer; keys: BannerKeys }) {
  const press = useOneAtATime(createTopBannerClickHandler(user, keys.businessType, keys.params))
  return (
    <QVSwiper
      dataArr={list}
      swiperStyle={styles.banner}
      circular
      autoplay
      disableTouch={list.length < 2}
      renderPagination={(index, total) => total > 1 && <Dots count={total} index={index} />}
      renderSwiperItem={(item) => (
        <Pressable
          role={item.action ? 'link' : 'img'}
          aria-label={item.title || 'ZAP'}
          onPress={() => press(item)}
          style={[styles.banner, !item.path && styles.skeleton]}
        >
          {item.path ? (
            <NetworkImage src={item.path} mode="aspectFill" needDefaultImage={false} style={styles.banner} />
          ) : (
            <NetworkImage src={defaultIcon} needDefaultImage={false} style={styles.icon} />
          )}
        </Pressable>
      )}
    />
  )
}

const styles = StyleSheet.create({
  banner: { width: ypx(375), height: ypx(340), overflow: 'hidden' },
  skeleton: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#eaeaea' },
  icon: { width: ypx(167.5), height: ypx(67) },
  // The dots keep a distance of their own from the edge of their box.
  dots: { position: 'absolute', right: 0, bottom: ypx(60) - rpx(12), left: 0, pointerEvents: 'none' },
  // With the gap that all dots have, they stand six apart.
  dot: {
    width: ypx(6),
    height: ypx(6),
    marginHorizontal: 1,
    borderRadius: ypx(3),
    backgroundColor: colors.surface,
  },
  current: { width: ypx(20) },
})
