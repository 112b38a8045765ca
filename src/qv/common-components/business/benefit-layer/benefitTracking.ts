/*
 * Turns what happens in the benefit layer into tracking events. Clicks are sent at once by
 * trackBenefitClick, while for a coupon's exposure only the parameters are built and handed back.
 * The hook reports the page and its tabs as they become visible, and remembers what it has sent
 * until the layer closes.
 */
import { useEffect, useRef } from 'react'
import { env } from '@/common/base-core/env'
import type { EventOptions } from '@/common/tracking/tracker'
import type { BenefitCoupon } from '@/qv/common-components/business/benefit/benefitCoupon'
import { BENEFIT_TAB_LABELS, type BenefitTabKey } from '@/qv/common-components/business/benefit/constants'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { calculate_base_params } from '@/qv/common-components/common/tracker/tracker'

const BENEFIT_TRACK_EVENT = {
  PAGE: 'exclusivebenefitslay_page',
  TAB: 'exclusivebenefitslay_tab',
  TAB_PAGE: 'exclusivebenefitslay_tabpage',
  CLOSE: 'exclusivebenefitslay_close',
  COUPON: 'exclusivebenefitslay_coupon',
  BOTTOM_BUTTON: 'exclusivebenefitslay_bottombutton',
  RULES: 'exclusivebenefitslay_rules',
}
type EventKey = keyof typeof BENEFIT_TRACK_EVENT

/**
 * Empty strings are passed over too, and the text 'null' fills the place when a coupon has
 * neither.
 */
const getTrackActivityId = (coupon: BenefitCoupon) => coupon.activityId || coupon.displayCode || 'null'

export const tabParams = (tab: BenefitTabKey) => ({ tabname: BENEFIT_TAB_LABELS[tab] })

/**
 * Both lists keep the same order, so their parts match by position. Tea with code C1 and Cake
 * without a code give 'Tea_C1/Cake_null'. An empty list leaves just the tab name.
 */
export const buildCouponTrackParams = (coupons: BenefitCoupon[], tab: BenefitTabKey) => ({
  ...tabParams(tab),
  ...(coupons.length > 0 && {
    coupon: coupons.map(({ title, couponCode }) => `${title}_${couponCode || 'null'}`).join('/'),
    activityid: coupons.map(getTrackActivityId).join('/'),
  }),
})

export function trackBenefitClick(event: EventKey, options?: EventOptions, params?: Record<string, unknown>) {
  commonComponentsTracker.onEvent(BENEFIT_TRACK_EVENT[event], { eventType: 'onClickEvent', params, options })
}

export function buildBenefitCouponExposeInfo(
  coupon: BenefitCoupon,
  tab: BenefitTabKey,
  index: number,
  options?: EventOptions,
) {
  const eventId = BENEFIT_TRACK_EVENT.COUPON
  // The index tells apart two coupons of one activity in the same tab, as in
  // 'exclusivebenefitslay_coupon_claim_A1_0'.
  const id = [eventId, tab, getTrackActivityId(coupon), index].join('_')
  const params = buildCouponTrackParams([coupon], tab)
  return calculate_base_params({
    scene: 'view',
    original_params: { eventId, params, options: { id, bl: options?.bl ?? env.configs.bl } },
  })
}

interface Seen {
  tabs: BenefitTabKey[]
  activeTab: BenefitTabKey
  loading: boolean
}

/** Reports the layer, each tab and each tab's page once for each opening. */
export function useVisibleContentTracking(isOpen: boolean, seen: Seen, options?: EventOptions) {
  const reported = useRef(new Set<string>())
  // Runs after each render, as no dependencies are given, and so also catches tabs that come with
  // later data; the set keeps repeats out.
  useEffect(() => {
    if (!isOpen) reported.current.clear()
    // Nothing goes out while data is loading, not even the page event, which follows in the render
    // where loading ends.
    if (!isOpen || seen.loading) return
    function once(event: EventKey, tab?: BenefitTabKey) {
      // Event and tab make the key, as in 'TABclaim' and 'TAB_PAGEclaim', so a tab and its page
      // are counted apart.
      if (reported.current.has(event + tab)) return
      reported.current.add(event + tab)
      const eventType = tab ? 'onExposeEvent' : 'onPageEvent'
      commonComponentsTracker.onEvent(BENEFIT_TRACK_EVENT[event], {
        eventType,
        params: tab && tabParams(tab),
        options,
      })
    }
    once('PAGE')
    for (const tab of seen.tabs) once('TAB', tab)
    // With no visible tabs the active one is not among them, and only the page event is sent.
    if (seen.tabs.includes(seen.activeTab)) once('TAB_PAGE', seen.activeTab)
  })
}
