/*
 * Turns taps in the discount centre into tracking events. `clickOn` is the common way out; the two
 * functions above it add the coupon and the place of its card, and send extra events depending on
 * mode and page.
 */
import { paysFirst } from '@table/state/orders/paysFirst'
import { tableOrder } from '@table/state/orders/slice'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { Tdsdk } from '@table/tracking/Tdsdk'
import type { ShownCoupon } from './couponCard'

export type CentrePlace = 'menu' | 'confirmOrder' | 'settlement'
/** A centre can be about one kind of coupon alone. */
export type CentreMode = 'bank' | 'god'

/** Where a card stands, for what is reported of it. */
export interface CardPlace {
  fromPageName: CentrePlace
  mode?: CentreMode
  /** The title of the tab. */
  tab: string
}

const pageTypes = { menu: 'menu', confirmOrder: 'confirmorder', settlement: 'settlement' }

/**
 * Without an id of its own, an event gets its name and the current time. Callers that pass a
 * coupon's code instead give repeated taps on that coupon the same id.
 */
export const clickOn = (name: string, params: Record<string, unknown> = {}, id = `${name}_${Date.now()}`) =>
  newOnEvent(name, params, 'onClickEvent', { id })

/**
 * One tap can send several events. For a bank centre on the menu these are the general one, the
 * bank one, the menu one and the Tdsdk one; a god centre at settlement leaves out the bank and
 * menu ones.
 */
export function trackRules({ fromPageName, mode, tab }: CardPlace, coupon: ShownCoupon) {
  const { realCouponCode: id, activityId: activityID } = coupon
  const pagetype = pageTypes[fromPageName]
  clickOn('discountcenter_rule', { tab, coupon: `${coupon.activityName}_${activityID}` })
  if (mode === 'god') clickOn('divinecouponfloating_userules', { id, activityID }, id)
  if (mode === 'bank') clickOn('banknotes_userules', { id, activityID }, id)
  if (fromPageName === 'menu') clickOn('discountcenter_userules', { id, pagetype, activityID }, id)
  Tdsdk.onEvent('discountcenter_usagerules_click', '', { pagetype: fromPageName })
}

/** "加号" uses a coupon once more. */
export function trackUse(place: CardPlace, coupon: ShownCoupon, type: '立即使用' | '加号' = '立即使用') {
  const { fromPageName, mode } = place
  const { realCouponCode: id, activityId: activityID, useProductName, activityName } = coupon
  const pagetype = pageTypes[fromPageName]
  // Reported for a first use alone: neither "加号" nor a coupon already on the order gets here.
  // Where the order is paid first, that replaces the page as `pagetype`.
  if (type === '立即使用' && !coupon.used)
    clickOn('discountcenter_immediateuse', {
      coupon: `${useProductName || activityName}_${id}`,
      pagetype: paysFirst(tableOrder()) ? 'payfirstsettlement' : pagetype,
    })
  if (mode === 'bank') clickOn('banknotes_button', { id, type, activityID }, id)
  clickOn('discountcenter_button', { id, type, pagetype, activityID }, id)
}
