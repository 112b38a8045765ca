import type { Ref } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { BenefitBlock, BenefitsToCome } from '@/qv/cardBag/benefits/BenefitBlock'
import { useWallet } from '@/qv/cardBag/state'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { type PositionMeasureHandle, PositionMeasureView } from '@/qv/Interconnection/PositionMeasureView'

interface AboveTabsProps {
  /** Stands where the page's content begins. */
  start: Ref<PositionMeasureHandle>
  /** Stands where the tabs follow. */
  end: Ref<PositionMeasureHandle>
}

/**
 * What the editors show above the coupons. Until it is known, each block's place is kept, so that none pushes
 * the tabs and the coupons down that the customer reads.
 */
export function AboveTabs({ start, end }: AboveTabsProps) {
  const isReady = useAppSelector(({ qvCardBag }) => qvCardBag.init || qvCardBag.couponList.length > 0)
  const isMember = Boolean(useWallet('user')?.su)
  return (
    <>
      <PositionMeasureView ref={start} />
      <View style={styles.blocks}>
        {isReady ? (
          <>
            <Banner />
            <CouponCentre />
            <BenefitBlock />
          </>
        ) : (
          // A slow phone draws first what the member came for.
          <>
            <View style={styles.banner} />
            <View style={styles.centre} />
            {isMember && <BenefitsToCome />}
          </>
        )}
      </View>
      <PositionMeasureView ref={end} />
    </>
  )
}

function Banner() {
  const { img, link } = useWallet('bannerConfig')
  const isKnown = useWallet('areBlocksKnown')
  const open = useOneAtATime(async () => link && nav.navigateWithAction(link))
  if (!img) return isKnown ? null : <View style={styles.banner} />
  return (
    <Pressable role="link" aria-label="优惠券活动" onPress={open} style={styles.banner}>
      <NetworkImage src={img} mode="aspectFill" needDefaultImage={false} style={styles.picture} />
    </Pressable>
  )
}

/** Where the member's level brings more coupons. */
function CouponCentre() {
  const isShown = useWallet('isCouponCentreShown')
  const isKnown = useWallet('areBlocksKnown')
  const open = useOneAtATime(() => nav.navigateTo('@/qv/mineVip/level'))
  if (!isShown) return isKnown ? null : <View style={styles.centre} />
  return (
    <Pressable role="button" aria-label="领券中心" onPress={open} style={styles.centre}>
      <Text style={styles.title}>领券中心</Text>
      <Text style={styles.hint}>本月等级礼等你领</Text>
      <QVIcon type="arrow-right" size={26} color={colors.textFaint} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  blocks: { gap: ypx(10), paddingHorizontal: ypx(10), paddingVertical: ypx(10) },
  banner: { height: ypx(80), borderRadius: ypx(8), overflow: 'hidden', backgroundColor: colors.surface },
  picture: { width: '100%', height: '100%' },
  centre: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(44),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(8),
    backgroundColor: colors.surface,
  },
  title: { fontSize: ypx(14), fontWeight: '600', color: '#111' },
  hint: { flex: 1, marginLeft: ypx(8), fontSize: ypx(12), color: '#888' },
})
