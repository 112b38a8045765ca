/*
 * Shows a class's pictures in a banner that does not play by itself, and reports a tap on one of
 * them to the page. Taps pass through a throttle that lives as long as the component, while the
 * page's callback may change from render to render.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { throttle } from '@/platform/callLimits'
import { useLatest } from '@/platform/useLatest'
import { QVBanner } from '@/qv/common-components/advanced/QVBanner'
import { ELEMENT_HEIGHTS } from '@/qv/common-components/menu-list/constants'
import type { CategoryBannerEntry } from '@/qv/common-components/menu-list/menuSection'
import { trackingOf } from '@/qv/common-components/menu-list/menuTracking'

interface CategoryBannerProps {
  bannerList: CategoryBannerEntry[]
  firstClassName?: string
  gFilterName?: string
  storeCode?: string
  onBannerClick?(entry: CategoryBannerEntry): unknown
}

/** A class's own pictures, above its first product. */
export function CategoryBanner({
  bannerList,
  firstClassName = '',
  gFilterName = '',
  storeCode,
  onBannerClick,
}: CategoryBannerProps) {
  const latest = useLatest(onBannerClick)
  // The state initialiser runs once, so the throttle's one-second window survives new renders. The
  // callback is read through the ref at the moment of the call, or the first render's one would be
  // used for good.
  const [open] = useState(() =>
    throttle((entry: CategoryBannerEntry) => latest.current?.(entry), 1000, { trailing: false }),
  )
  // This returns cancel as the cleanup and does not call it here, so it runs when the banner
  // unmounts.
  useEffect(() => open.cancel, [open])

  // The second picture with the title "A" gets the id class_banner_1 and the banner text "1_A";
  // without a title that text is "1_".
  const tracking = ({ titleText = '' }: CategoryBannerEntry, index: number) =>
    trackingOf('menu_firstclassifybanner', `class_banner_${index}`, {
      banner: `${index}_${titleText}`,
      tag: gFilterName,
      position: `${firstClassName}_`,
      storecode: storeCode,
    })

  return (
    <View style={styles.box}>
      <QVBanner
        data={bannerList}
        keyIndex="imageUrl"
        autoplay={false}
        showDots={false}
        containerStyle={styles.frame}
        labelOf={({ titleText }) => titleText}
        loggerParams={tracking}
        onClick={open}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', height: rpx(ELEMENT_HEIGHTS.CATEGORY_BANNER) },
  frame: {
    width: rpx(570),
    height: rpx(ELEMENT_HEIGHTS.BANNER_HEIGHT),
    borderRadius: rpx(16),
    overflow: 'hidden',
  },
})
