/*
 * Runs the discount centre: it loads the coupons and claims, picks the tab, and turns taps into
 * using, cancelling or claiming. The coupon slice is the shared state; the fetches fill it, and
 * the lists, tabs and bubbles are derived from it on each render. Using and cancelling go through
 * `useCouponFlow`, claiming through `useClaims`, and both are reached from one unchanging set of
 * tap handlers. With a mode, the tabs vanish and a single list of bank or god coupons is left.
 */
import { isOnPage } from '@table/config/pages'
import { claimGroupOf, queryVGoldAndCouponList, tableClaims } from '@table/state/offers/claims'
import {
  type ClaimCouponView,
  getClaimGroupBubbleName,
  getClaimGroupTrackTip,
} from '@table/state/offers/claimView'
import { getCouponList } from '@table/state/offers/coupons'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { showToast } from '@table/utils/dialogs'
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { useLatest } from '@/platform/useLatest'
import {
  CouponRuleLayer,
  type CouponRuleLayerHandle,
} from '@/qv/common-components/business/coupon-list/CouponRuleLayer'
import { CentrePanel } from '@/qv/common-components/business/discount-centre/CentrePanel'
import { type ClaimRow, ClaimTab } from '@/qv/common-components/business/discount-centre/ClaimTab'
import { GoldBalance } from '@/qv/common-components/business/discount-centre/GoldBalance'
import { useClaims } from '@/qv/common-components/business/discount-centre/useClaims'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { CouponPrimeItem, getPrimeType, primeDishes } from './CouponPrimeItem'
import { type CentreMode, type CentrePlace, clickOn } from './centreTracking'
import type { ShownCoupon } from './couponCard'
import { type CouponTaps, DiscountCenterCouponItem } from './DiscountCenterCouponItem'
import { DiscountCenterCouponList } from './DiscountCenterCouponList'
import { DiscountCenterHeader } from './DiscountCenterHeader'
import {
  type DiscountTab,
  discountCenterIntent,
  discountTabs,
  resolveDiscountCenterInitialTab,
} from './discountCenterIntent'
import { showCouponRule } from './showCouponRule'
import { followDrainage, useCouponFlow } from './useCouponFlow'
import { useMatesNews } from './useMatesNews'

interface DiscountCenterPanelProps {
  fromPageName: CentrePlace
  /** The panel is about a bank's coupons or god coupons alone. */
  mode?: CentreMode
  /** Closes the layer around it. */
  close(): void
  /** The order has got a coupon, or has lost one. */
  onChanged(): void
  /** The menu is to show a class, or the dishes that the membership card makes cheaper. */
  onGoToMenu(): void
  /** Where those dishes are. */
  onCardDish(linkId: string): void
}

const titles = { bank: '选择银行券', god: '选择神券' }
const useTypes = { bank: 4, god: 5 } as const

/** Reads the intent, which holds for one opening. */
function takeIntent(shouldDefaultToPrime: boolean): DiscountTab {
  // The intent is resolved before it is reset; the other way round the opener's wish would be
  // lost. The reset keeps the next opening from landing on this one's tab.
  const { tabKey } = resolveDiscountCenterInitialTab({ shouldDefaultToPrime })
  Object.assign(discountCenterIntent, { openToReceiveCouponTab: false, couponType: '' })
  return tabKey || 'coupon'
}

/** Where a diner sees the discounts of the table's order, uses coupons, takes them off, and claims more. */
export function DiscountCenterPanel(props: DiscountCenterPanelProps) {
  const { fromPageName, mode, close } = props
  const coupon = useAppSelector((state) => state.coupon)
  const order = useAppSelector(({ orders }) => orders.order)
  const onSalePrime = useAppSelector(({ orders }) => orders.onSalePrime)
  const token = useAppSelector(({ table_global }) => table_global.userInfo?.token)
  const bubbles = useAppSelector(({ misc }) => misc.menuContent?.bubbleConfigs)
  // Picks the list for the coupon tab: bank, god or, without a mode, the general one.
  const own = { bank: coupon.bankCouponList, god: coupon.godCouponList, all: coupon.couponList }[
    mode ?? 'all'
  ]

  // Each diner has a wallet of their own.
  useEffect(() => {
    // Without a token there is no wallet to fetch. Signing in changes the token, which runs this
    // again; claims are left out with a mode, since their tabs are not shown then.
    if (!token) return
    void getCouponList({}, { isAwaited: true })
    if (!mode) void queryVGoldAndCouponList({ showLoading: false })
  }, [token, mode])
  useMatesNews()

  const claims = useClaims(tableClaims)
  const isClaiming = claims.state.claimingActivityKeys.length > 0
  const vGold = claimGroupOf(coupon.vGoldCoupon)
  const free = claimGroupOf(coupon.receiveCoupon)
  const primeType = getPrimeType(order, onSalePrime)
  // The initializer runs on the first render alone, so the membership tab becomes the default just
  // when the coupons were loaded by then and there were none. Coupons that arrive later do not
  // move the tab.
  const [chosen, setChosen] = useState(() =>
    takeIntent(coupon.couponsLoaded && coupon.couponList.length === 0 && primeType > 0),
  )
  // The claim tab stays while a claim is running even if its last activity has gone from the
  // store, so the diner is not thrown to another tab in the middle of it.
  const isShown: Record<DiscountTab, boolean> = {
    coupon: true,
    prime: primeType > 0,
    vGold: Boolean(vGold?.activities.length),
    receive: Boolean(free?.activities.length) || (chosen === 'receive' && isClaiming),
  }
  // `chosen` is kept even while its tab is hidden. If 'receive' is chosen before its activities
  // have arrived, the coupon tab is drawn, and the claim tab takes over once they are there.
  const current: DiscountTab = !mode && isShown[chosen] ? chosen : 'coupon'
  const bubbleOf: Record<DiscountTab, string | undefined> = {
    coupon: bubbles?.certificate_name,
    prime: bubbles?.member_name,
    vGold: getClaimGroupBubbleName(coupon.vGoldCoupon, bubbles?.v_certificate_name),
    receive: getClaimGroupBubbleName(coupon.receiveCoupon, bubbles?.receive_certificate_name),
  }

  const rules = useRef<CouponRuleLayerHandle>(null)
  // With a mode no texts are given, so using or cancelling shows no toast from the flow. God
  // coupons are taken off at once; the others ask for confirmation first. `onChanged` lets the
  // layer around the panel know that the order is different.
  const flow = useCouponFlow({
    useType: mode && useTypes[mode],
    texts: mode
      ? undefined
      : { used: isOnPage('menu') ? '券已加入购物车' : '券已使用', cancelled: '券已取消使用' },
    asksToCancel: mode !== 'god',
    onChanged: props.onChanged,
  })
  const latest = useLatest({ ...props, ...flow, claims })
  // The handlers are built once and keep their identity, which also keeps `renderCoupon` stable.
  // They must read `latest.current` at the time of the tap; reading props or `claims` directly
  // would freeze the values of the first render.
  const [taps] = useState<CouponTaps>(() => ({
    onCheckIsBackup: (tapped) => latest.current.use(tapped),
    onCancelCoupon: (tapped) => latest.current.cancel(tapped),
    onClickParticipate(tapped) {
      // The target class is stored first, then the sheet is told to lead to the menu.
      followDrainage(tapped)
      latest.current.onGoToMenu()
    },
    onShowUseRule: (tapped) => showCouponRule(rules.current, tapped),
    onClaim(tapped) {
      // A coupon without `claimMeta` stops here too, with the same toast.
      if (!tapped.claimMeta?.canClaim) return showToast('V金不足，暂时无法兑换')
      const claim = claimOf(tapped)
      // If no pending activity holds the coupon any more, `claim` is undefined and nothing is
      // sent.
      return claim && latest.current.claims.claimActivities(claim)
    },
  }))

  const tabName = discountTabs[current].tabName
  // The place is memoised because `renderCoupon` depends on it; a fresh object on each render
  // would make a new callback each time.
  const place = useMemo(() => ({ fromPageName, mode, tab: tabName }), [fromPageName, mode, tabName])
  const renderCoupon = useCallback(
    ({ item, claimText, exposureEnabled: _, ...motion }: ClaimRow<ClaimCouponView>) => (
      <DiscountCenterCouponItem
        coupon={item}
        place={place}
        taps={taps}
        offer={claimText ? { exchange_statu_name: claimText, displayGroupType: 'CLAIM_COUPON' } : undefined}
        {...motion}
      />
    ),
    [place, taps],
  )

  function changeTab(next: DiscountTab) {
    // Tapping the current tab again leaves a running claim motion alone, though the tap is still
    // reported.
    if (next !== current) claims.cancelClaimMotion('discount-center-tab-changed')
    reportTab(next, coupon)
    setChosen(next)
  }
  // Called without an id, it takes the first dish that the card makes cheaper. If there is none,
  // the diner gets a toast, which is reported as well, and the centre stays open.
  function cardAndEnjoy(linkId = primeDishes()[0]) {
    clickOn('discountcenter_opencard')
    if (linkId) return props.onCardDish(linkId)
    const message = '权益暂时无法使用'
    newOnEvent('discountcenter_toast', { message }, 'onExposeEvent', {
      id: `discountcenter_toast_${Date.now()}`,
    })
    showToast(message)
  }

  // Set just on the claim tab with something still pending. It decides the button's text, its
  // animation and what `submit` does: claim everything, or close.
  const claimable = current === 'receive' && free?.pendingCount ? free : undefined
  function submit() {
    if (!claimable) return close()
    // Activities already claimed stay in the group, so they are filtered out. With pending counts
    // of 2, 0 and 1, the first and the third are sent.
    const activities = claimable.activities.filter(({ pendingCount }) => pendingCount > 0)
    void claims.claimActivities({ group: claimable, activities })
  }
  const title = mode && titles[mode]
  return (
    <>
      <CentrePanel
        title={title ?? '优惠中心'}
        header={<DiscountCenterHeader title={title} onClose={close} />}
        tabs={
          mode
            ? []
            : (Object.keys(discountTabs) as DiscountTab[])
                .filter((key) => isShown[key])
                .map((key) => ({ key, title: discountTabs[key].tabName, bubble: bubbleOf[key] }))
        }
        current={current}
        onChangeTab={changeTab}
        isEmpty={current === 'coupon' && own.length === 0}
        buttonText={claimable ? (isClaiming ? '领券中···' : '一键领取') : '确定'}
        playButtonAnimation={Boolean(claimable) && !isClaiming}
        beatsOn
        onSubmit={submit}
      >
        {current === 'coupon' && (coupon.couponsLoaded || !token) && (
          <SeenTab tab={tabName}>
            <DiscountCenterCouponList
              couponlist={own}
              place={place}
              taps={taps}
              bundleCouponCode={coupon.bundleCouponCode}
            />
          </SeenTab>
        )}
        {current === 'prime' && <CouponPrimeItem cardAndEnjoy={cardAndEnjoy} />}
        {current === 'vGold' && (
          <>
            <GoldBalance balance={coupon.vGoldCoupon.goldBalance} />
            <DiscountCenterCouponList
              couponlist={coupon.vGoldCoupon.couponViewModels ?? []}
              place={place}
              taps={taps}
              offerOf={(offer) => goldOffer(offer, claims.state.claimingActivityKeys)}
            />
          </>
        )}
        {current === 'receive' && free && (
          <SeenTab tab={tabName}>
            <ClaimTab group={free} claims={claims} renderCoupon={renderCoupon} />
          </SeenTab>
        )}
      </CentrePanel>
      <CouponRuleLayer ref={rules} />
      {flow.chooser}
    </>
  )
}

/** The activity that a coupon to be claimed belongs to; a free one comes with its whole package. */
function claimOf({ displayCode }: ShownCoupon) {
  // Gold claims are searched before free ones. The group is read from `tableClaims` at the time of
  // the tap, and only items still pending match, so a coupon claimed meanwhile finds nothing.
  for (const type of ['CLAIM_GOLD', 'CLAIM_COUPON']) {
    const group = tableClaims.groupNow(type)
    const activity = group?.activities.find(({ pendingItems }) =>
      pendingItems.some((item) => item.displayCode === displayCode),
    )
    if (group && activity) return { group, activities: [activity] }
  }
}

/**
 * Gives the button of a gold coupon its price and text, or nothing once the coupon is no longer
 * pending.
 */
function goldOffer({ claimMeta, displayCode }: ShownCoupon, claiming: string[]) {
  if (!claimMeta?.isPending) return undefined
  // The colon is part of the match so that a longer code with the same ending does not count: for
  // 'A7', the key '12:A7' is busy and '12:BA7' is not.
  const isBusy = claiming.some((key) => key.endsWith(`:${displayCode}`))
  return {
    displayGroupType: 'CLAIM_GOLD',
    gold: claimMeta.gold,
    exchange_statu_name: isBusy ? '兑换中···' : '去兑换',
  }
}

type Groups = Record<'vGoldCoupon' | 'receiveCoupon', Parameters<typeof getClaimGroupTrackTip>[0]>

function reportTab(tab: DiscountTab, { vGoldCoupon, receiveCoupon }: Groups) {
  // The coupon and membership tabs report under a fixed id; the two claim tabs leave it out and
  // get the one `clickOn` makes from the name and the time.
  if (tab === 'coupon') clickOn('discountcenter_coupontab', {}, '0_close')
  if (tab === 'prime') clickOn('discountcenter_primetab', {}, '1_close')
  if (tab === 'vGold') clickOn('discountcenter_Vcoupontab', { tip: getClaimGroupTrackTip(vGoldCoupon) })
  if (tab === 'receive') clickOn('discountcenter_couponstab', { tip: getClaimGroupTrackTip(receiveCoupon) })
}

/** Reports that a tab's content was looked at for a while. */
function SeenTab({ tab, children }: { tab: string; children: React.ReactNode }) {
  // Made once per mount, so re-renders report under the same id while a tab that is opened anew
  // gets another.
  const [id] = useState(() => `discountcenter_tabpage${Math.random()}`)
  return (
    <ExView
      threshold={0.5}
      duration={1000}
      style={{ flex: 1 }}
      onExposure={() => newOnEvent('discountcenter_tabpage', { tab }, 'onExposeEvent', { id })}
    >
      {children}
    </ExView>
  )
}
