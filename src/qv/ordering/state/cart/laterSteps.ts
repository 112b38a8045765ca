/** What the cart's actions hand on to the services. Those are built on the actions, so they are handed in. */
import type { PageType } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { OfferQueries } from '@/qv/ordering/services/cartOffers'
import type { WireCart } from '@/qv/ordering/wire/cart'
import { toastInMiddle } from '@/qv/ordering-shared/toast'

interface CartSteps {
  refreshOffers(queries: OfferQueries, loading: boolean): Promise<unknown>
  selectBookingTime(pageType?: PageType): Promise<unknown>
  /** Moves store, address and menu to those of a cart that the server has made. */
  applyAppendCart(cart: WireCart): Promise<unknown>
}

let steps: CartSteps | undefined

export function provideCartSteps(given: CartSteps) {
  steps = given
}

/** The cart stands whatever becomes of the step after it. */
async function take(step: (provided: CartSteps) => Promise<unknown>): Promise<void> {
  try {
    if (!steps) throw new Error("The bundle's set-up has not provided it.")
    await step(steps)
  } catch (error) {
    console.error('The step after a change of the cart failed.', error)
  }
}

export const refreshOffers = (queries: OfferQueries, { loading = true } = {}) =>
  take((provided) => provided.refreshOffers(queries, loading))

/** The menu offers what the server no longer sells. */
export const renewMenu = () =>
  void refreshOffers({ isGetCouponList: false, isRenewMenu: true }, { loading: false })

export const applyAppendCart = (cart: WireCart) => take((provided) => provided.applyAppendCart(cart))

/** Opens the choice of a time and does not wait for the customer. */
export const reselectBookingTime = (pageType?: PageType) =>
  void take((provided) => provided.selectBookingTime(pageType))

export function toastTimeUnavailable() {
  const [place, time] = DataControl.isDeliveryBrand() ? ['地址', '送达时间'] : ['餐厅', '可取餐时间']
  toastInMiddle(`抱歉，您所选的时间在该${place}不可预约，请重新选择${time}`)
}
