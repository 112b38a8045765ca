/*
 * Draws the banners as a carousel filling the canvas. Each banner is passed on whole with its
 * picture's address added, so the tap handler still finds the relation and the link. The
 * pagination slot draws the dots and, where the relation has one, a call to action.
 */
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { BannerDots } from '@/qv/common-components/advanced/BannerDots'
import { QVBanner } from '@/qv/common-components/advanced/QVBanner'
import { onCubeBannerClick } from '@/qv/ordering/menu/cube/cubeActions'
import { getMarketingBannerImageUrl } from '@/qv/ordering/menu/cube/cubeRecord'
import { CANVAS_HEIGHT } from '@/qv/ordering/menu/cube/layout'
import { CUBE_RELATION, type CubeBanner } from '@/qv/ordering/wire/cube'

/**
 * A relation without an entry, such as a deep link, gets no tag but can still be tapped.
 */
const actionTags: Record<number, string | undefined> = {
  [CUBE_RELATION.COUPONS]: '去用券',
  [CUBE_RELATION.BOOKING]: '去预约',
  [CUBE_RELATION.PRODUCT]: '立即加购',
}

export function CubeBanners({ list }: { list: CubeBanner[] }) {
  function marks(index: number, total: number) {
    // If the list has no banner at this index, relation 0 is looked up instead of throwing.
    const tag = actionTags[list[index]?.relationType ?? 0]
    return (
      <>
        {!!tag && (
          <View style={styles.tag}>
            <Text style={styles.tagText}>{tag}</Text>
          </View>
        )}
        <BannerDots index={index} total={total} style={styles.dots} dotsStyle={styles.dot} />
      </>
    )
  }
  return (
    <QVBanner
      data={list.map((banner) => ({ ...banner, picture: getMarketingBannerImageUrl(banner.futureImgUrl) }))}
      keyIndex="picture"
      containerStyle={styles.banner}
      labelOf={(banner) => banner.titleCn}
      renderPagination={marks}
      onClick={(banner) => onCubeBannerClick(banner)}
    />
  )
}

/**
 * The menu's panel covers the lowest 48 units, so dots at 76 stand 28 above it. The tag ends at
 * 376 + 36 = 412, clear of the panel too. It ignores touches, so a tap on it reaches the banner,
 * and it has no right border because it meets the edge.
 */
const styles = StyleSheet.create({
  banner: { height: rpx(CANVAS_HEIGHT), overflow: 'hidden', backgroundColor: colors.line },
  dots: { right: rpx(24), bottom: rpx(76) },
  dot: { width: rpx(12), height: rpx(12), marginHorizontal: rpx(6) },
  tag: {
    position: 'absolute',
    top: rpx(376),
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    width: rpx(112),
    height: rpx(36),
    borderWidth: 1,
    borderRightWidth: 0,
    borderColor: '#ffffff66',
    borderTopLeftRadius: rpx(18),
    borderBottomLeftRadius: rpx(18),
    backgroundColor: '#00000080',
    pointerEvents: 'none',
  },
  tagText: { fontSize: rpx(22), lineHeight: rpx(30), color: colors.surface },
})
