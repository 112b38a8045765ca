/*
 * Shows an order's benefits in a sheet, one tab at a time, and tells the host what has changed
 * once the sheet has closed. The host's data is narrowed to the visible tabs and then to the
 * active tab's coupons, with the results of claims laid over those of the claim tab. Opening keeps
 * a snapshot, and closing compares it with the data of that moment. Claims and lottery visits go
 * through useBenefitSession, scrolling and flashing through useCouponHighlight. The host steers it
 * all by the handle's openAction, closeAction and notifyHostPageShow.
 */
import { useImperativeHandle, useRef, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { getArea, rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useLatest } from '@/platform/useLatest'
import type { BenefitCoupon } from '@/qv/common-components/business/benefit/benefitCoupon'
import {
  convertSuperBannerData,
  getVisibleTabs,
} from '@/qv/common-components/business/benefit/benefitDataModel'
import { applyClaimSessionToCoupons } from '@/qv/common-components/business/benefit/claimSession'
import {
  type BenefitTabKey,
  type ChannelOption,
  LOTTERY_STATUS,
} from '@/qv/common-components/business/benefit/constants'
import {
  CouponRuleLayer,
  type CouponRuleLayerHandle,
} from '@/qv/common-components/business/coupon-list/CouponRuleLayer'
import { WINDOW_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { QVTitleView } from '@/qv/common-components/common/QVTitleView'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import {
  buildCouponTrackParams,
  tabParams,
  trackBenefitClick,
  useVisibleContentTracking,
} from './benefitTracking'
import { buildBenefitLayerClosePayload, createBenefitLayerSnapshot, type OpenSnapshot } from './closePayload'
import { openOrderExclusiveCouponRule } from './couponRule'
import { buildBenefitCouponUseAction } from './couponUseAction'
import type { BenefitLayerProps } from './layerProps'
import { BenefitCouponCard } from './parts/BenefitCouponCard'
import { BenefitFooter } from './parts/BenefitFooter'
import { BenefitTabs } from './parts/BenefitTabs'
import { LotteryActivityCard } from './parts/LotteryActivityCard'
import { TrackedCoupon } from './parts/TrackedCoupon'
import { UseChannelSelector } from './parts/UseChannelSelector'
import { useBenefitSession } from './useBenefitSession'
import { getBenefitCouponPositionAnchorId, useCouponHighlight } from './useCouponHighlight'

/**
 * Converted once for the module, so renders without data share one object with all the tabs in it.
 */
const noBenefits = convertSuperBannerData()

/**
 * The sheet with all that an order brings: coupons to claim, lotteries, coupons given and coupons to come.
 * It sends no request of its own; its host claims, fetches anew and hands the result down.
 */
export function OrderExclusiveBenefitLayer({ ref, ...props }: BenefitLayerProps) {
  const { orderId, loading = false, needSafeArea = true, trackOptions } = props
  const benefitData = props.benefitData ?? noBenefits
  const layer = useRef<SlideLayerHandle>(null)
  const ruleLayer = useRef<CouponRuleLayerHandle>(null)
  // Doubles as the mark of being open: it is set in openAction and cleared in handleClose, and
  // tracking and the two inner layers depend on it.
  const [openSnapshot, setOpenSnapshot] = useState<OpenSnapshot>()
  // The tab asked for, which need not be visible; what is shown is activeTab below.
  const [wantedTab, setWantedTab] = useState<BenefitTabKey>('claim')
  const [choosingFor, setChoosingFor] = useState<BenefitCoupon>()

  const tabs = getVisibleTabs(benefitData).map(({ key }) => key)
  // Falls back to the first visible tab: 'claim' wanted with only lottery and acquired visible
  // shows lottery. The wish itself stays, so the claim tab comes back if newer data brings it.
  // With no tabs at all the wanted one is kept, so that the lookup of its coupons still has a key.
  const activeTab = tabs.includes(wantedTab) ? wantedTab : (tabs[0] ?? wantedTab)
  const highlight = useCouponHighlight()
  const benefits = useBenefitSession(props, activeTab)
  const listed = benefitData[`${activeTab}Tab`].coupons
  // Claim results show at once on the claim tab, before the host hands down newer data; other tabs
  // show their data as it is.
  const coupons = activeTab === 'claim' ? applyClaimSessionToCoupons(listed, benefits.session) : listed
  // flash reads the tab and coupons through this ref, since its lookup can run after a render that
  // its own closure knows nothing of.
  const shown = useLatest({ activeTab, coupons })
  useVisibleContentTracking(Boolean(openSnapshot), { tabs, activeTab, loading }, trackOptions)

  // Looks for the first coupon that fits and gives its anchor to the highlight; without a match
  // the lookup gives undefined. The anchor is built from the same tab, coupon and index as in
  // card, and the two must stay alike or the card is not found.
  function flash(isTarget: (coupon: BenefitCoupon, tab: BenefitTabKey) => boolean) {
    highlight.position(() => {
      const { activeTab: tab, coupons: all } = shown.current
      const index = all.findIndex((coupon) => isTarget(coupon, tab))
      if (index >= 0) return getBenefitCouponPositionAnchorId(tab, all[index], index)
    })
  }

  // A prize flashes only if the lottery tab is showing and the data already has the coupon as won;
  // the display code alone is not enough.
  const flashPrize = (displayCode: string) =>
    flash(
      (coupon, tab) =>
        tab === 'lottery' &&
        coupon.displayCode === displayCode &&
        coupon.campaignStatus === LOTTERY_STATUS.WON,
    )

  const closeAction = () => layer.current?.closeAction()
  // No dependency list is given, so the handle is made anew on each render and openAction takes
  // its snapshot from the data last rendered.
  useImperativeHandle(ref, () => ({
    openAction({ activeTab: tab = activeTab, couponActivityId } = {}) {
      highlight.clear()
      // Its result is dropped, so claims left from before this opening do not end up in the next
      // close payload.
      benefits.takeClaimed()
      setWantedTab(tab)
      setOpenSnapshot(createBenefitLayerSnapshot(benefitData))
      layer.current?.openAction()
      // The wanted tab was set just above but is not rendered yet, which is why the coupon is
      // looked up through shown and not in this closure.
      if (couponActivityId) flash((coupon) => coupon.couponActivityId === couponActivityId)
    },
    closeAction,
    notifyHostPageShow: () => benefits.returnFromLottery(flashPrize),
  }))

  // Gathers the payload's parts from this render before the state is reset, and calls the host
  // last. The setters do not change the constants already read, so the snapshot in closing is
  // still the one from the opening.
  function handleClose() {
    const claimSuccessCoupons = benefits.takeClaimed()
    const closing = { orderId, activeTab, openSnapshot, currentBenefitData: benefitData, claimSuccessCoupons }
    highlight.clear()
    setOpenSnapshot(undefined)
    setChoosingFor(undefined)
    props.onClose?.(buildBenefitLayerClosePayload(closing))
  }
  // The sheet tells of its closing when it has slid away, and by then newer data may have come.
  const onClosed = useLatest(handleClose)

  function handleTabChange(tab: BenefitTabKey) {
    // Reports the tab that was tapped; activeTab still names the old one at this point.
    trackBenefitClick('TAB', trackOptions, tabParams(tab))
    highlight.clear()
    setWantedTab(tab)
  }

  const trackCoupon = (event: 'COUPON' | 'RULES', coupon: BenefitCoupon) =>
    trackBenefitClick(event, trackOptions, buildCouponTrackParams([coupon], activeTab))

  const orderWith = useOneAtATime(async (coupon: BenefitCoupon, channel: ChannelOption) => {
    const action = buildBenefitCouponUseAction(coupon, channel)
    // The selector goes away first, whether the coupon leads somewhere or not. A coupon that names
    // no activity has no action and ends in the toast.
    setChoosingFor(undefined)
    if (action) await nav.navigateWithAction(action)
    else oru.showToast('券信息不完整，请稍后再试')
  })

  // Several channels open the selector, a single one is used straight away. There must be at least
  // one, because the else branch takes the first; getCouponCardState offers the action only for
  // coupons that have a channel.
  function handleUseCoupon(coupon: BenefitCoupon) {
    trackCoupon('COUPON', coupon)
    if (coupon.availableChannels.length > 1) setChoosingFor(coupon)
    else orderWith(coupon, coupon.availableChannels[0])
  }

  // Handing back the promise lets the wrapper know when the rule request is over, not just when it
  // was started.
  const handleRuleClick = useOneAtATime((coupon: BenefitCoupon) => {
    trackCoupon('RULES', coupon)
    return openOrderExclusiveCouponRule(coupon, ruleLayer.current, props)
  })

  function card(coupon: BenefitCoupon, index: number) {
    // One id ties together the card's ref, its tracking wrapper and the highlight. The key below
    // adds the index, so two coupons with the same benefitKey remain separate cards.
    const anchorId = getBenefitCouponPositionAnchorId(activeTab, coupon, index)
    const isHighlighted = anchorId === highlight.anchorId
    return (
      <TrackedCoupon
        key={`${coupon.benefitKey}-${index}`}
        ref={highlight.cardRef(anchorId)}
        {...{ anchorId, coupon, index, isHighlighted, trackOptions }}
        tab={activeTab}
      >
        {coupon.isLotteryActivity ? (
          <LotteryActivityCard
            coupon={coupon}
            highlight={isHighlighted}
            onPress={() => benefits.handleLotteryClick(coupon, coupons)}
          />
        ) : (
          <BenefitCouponCard
            coupon={coupon}
            scene={activeTab}
            appCouponTag={props.appCouponTag}
            highlight={isHighlighted}
            onAction={handleUseCoupon}
            onRuleClick={handleRuleClick}
          />
        )}
      </TrackedCoupon>
    )
  }

  const area = getArea()
  // Loading takes precedence over the empty notice, so a customer is not told that there is
  // nothing while data is on its way. The list is keyed by tab and so mounts afresh on a change,
  // which starts it from the top. The selector and the rule layer are mounted only while a
  // snapshot exists, so closing the sheet removes them too.
  return (
    <>
      <SlideLayer ref={layer} layerType="SLIDE_DOWN_UP" onClose={() => onClosed.current()}>
        <View style={styles.panel}>
          <QVTitleView
            title="本单专属福利"
            handleRight={() => {
              trackBenefitClick('CLOSE', trackOptions)
              closeAction()
            }}
          />
          {loading || tabs.length === 0 ? (
            <Text style={styles.notice}>{loading ? '加载中...' : '暂无本单专属福利'}</Text>
          ) : (
            <View style={styles.body}>
              <BenefitTabs benefitData={benefitData} activeTab={activeTab} onChange={handleTabChange} />
              <ScrollView
                key={activeTab}
                ref={highlight.list}
                showsVerticalScrollIndicator={false}
                contentContainerStyle={styles.list}
              >
                {coupons.map(card)}
              </ScrollView>
              <BenefitFooter
                tab={activeTab}
                coupons={coupons}
                claiming={Boolean(props.claiming) || benefits.isClaiming}
                trackOptions={trackOptions}
                onClaim={benefits.handleClaim}
                onClose={closeAction}
              />
            </View>
          )}
          {needSafeArea && <SafeArea backgroundColor={colors.surface} />}
        </View>
      </SlideLayer>
      {openSnapshot && (
        <>
          <UseChannelSelector
            visible={Boolean(choosingFor)}
            channels={choosingFor?.availableChannels}
            needSafeArea={needSafeArea}
            onSelect={(channel) => choosingFor && orderWith(choosingFor, channel)}
            onClose={() => setChoosingFor(undefined)}
          />
          <CouponRuleLayer
            ref={ruleLayer}
            couponType="coupon"
            windowHeight={area.height}
            diffHeight={area.top + rpx(172)}
          />
        </>
      )}
    </>
  )
}

/**
 * The panel takes 88 percent of the window, 704 of 800, whatever the tab holds, so the sheet does
 * not jump when tabs differ in length.
 */
const styles = StyleSheet.create({
  panel: {
    height: WINDOW_HEIGHT * 0.88,
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: '#F5F5F5',
  },
  body: { flex: 1 },
  list: { gap: rpx(20), paddingTop: rpx(8), paddingHorizontal: rpx(24), paddingBottom: rpx(166) },
  notice: { margin: 'auto', fontSize: rpx(26), color: colors.textFaint },
})
