import { Api } from '@table/config/api'
import { isOnPage, pageFlag } from '@table/config/pages'
import { tableRequest } from '@table/request/tableRequest'
import { diner } from '@table/state/global/slice'
import { showToast } from '@table/utils/dialogs'
import type { ParamsOf } from '@table/wire/calls'
import { TABLE_CARD_TYPE } from '@table/wire/codes'
import type { CardOffer, OrderChange, TableOrder } from '@table/wire/order'
import type { TableReply } from '@table/wire/reply'
import { store } from '@/common/base-core/store/store'
import { changeOrder } from './changeOrder'
import { offerSlots } from './offerSlots'
import { tableCardOf } from './ownOffer'
import { orderActions, orderId, ordersState, tableOrder } from './slice'
import { getGodCouponAndMakeUpOrderTips } from './tips'

/** The membership card that is bought with the order: each diner is offered their own. */

interface Telling {
  /** The caller tells a refusal itself. */
  quiet?: boolean
}

export function takeOffers(primeInfos?: CardOffer[]) {
  if (primeInfos?.length) store.dispatch(orderActions.updateOnSalePrime(tableCardOf(primeInfos)))
}

/** The cards on offer to this diner. Guests are not asked about, and have no reply. */
export async function queryPrime({ showLoading = true } = {}) {
  const { token } = diner()
  const order = tableOrder()
  if (!token || !order) return
  try {
    const reply = await tableRequest({
      url: Api.queryPrime,
      param: { orderAmount: order.totalAmount, orderId: order.orderId, token },
      showLoading,
    })
    if (reply.code === 0) takeOffers(reply.data?.primeInfos)
    return reply
  } catch (error) {
    console.warn('queryPrime', error)
    return false
  }
}

/** The coupons for the order as it is now. */
function refreshCoupons({ orderId: id, store: place }: TableOrder, type: 1 | -1) {
  const { token, userCode } = diner()
  offerSlots.getCouponList?.({
    offset: 0,
    pageSize: 0,
    orderId: id,
    storeTypeCode: place?.storeTypeCode,
    token,
    userCode,
    frontPage: pageFlag(),
    promotionsCouponType: type,
  })
}

function refreshOffers({ code, data }: TableReply<OrderChange>, { withTips = false } = {}) {
  if (code !== 0 || !data?.order) return
  offerSlots.checkQueryAvailable?.()
  if (!isOnPage('settlement')) return
  refreshCoupons(data.order, -1)
  if (withTips) void getGodCouponAndMakeUpOrderTips(0)
}

/** Puts the card on the order with what it gives, or takes it off. */
export async function purchasePrimeCard(param: ParamsOf<'purchasePrimeCard'>, options?: Telling) {
  const reply = await changeOrder(Api.purchasePrimeCard, { ...param, frontPage: pageFlag() }, options)
  const { userCode } = diner()
  const own = reply.data?.order?.buyPrimeCards?.find((card) => card.userCode === userCode)
  if (reply.code === 0 && Number(param.value) === 1 && own?.cardDisAmount) showToast('尊享权益已享受')
  refreshOffers(reply)
  return reply
}

export const purchasePrimeCardByUser = (value: 0 | 1) =>
  purchasePrimeCard({ value, primeCardActivityId: ordersState().onSalePrime?.primeCardActivityId })

/** Cards of the sub-brand among what the order offers. */
export const getZapCardInfo = (): CardOffer[] =>
  (tableOrder()?.onSalePrimes ?? []).filter(({ primeMemberTypeId }) => primeMemberTypeId !== TABLE_CARD_TYPE)

export function purchaseZapCard(buys: boolean) {
  const param = {
    operateType: 2,
    value: buys ? 1 : 0,
    primeCardActivityId: getZapCardInfo()[0]?.primeCardActivityId ?? '',
    frontPage: pageFlag(),
  } as const
  return changeOrder(Api.purchasePrimeCard, param, { quiet: true })
}

/** Buys the card and nothing else. */
export const onlyBuyPrimeCard = (param: ParamsOf<'onlyBuyPrimeCard'> = {}) =>
  tableRequest({
    url: Api.onlyBuyPrimeCard,
    param: {
      ...param,
      frontPage: pageFlag(),
      primeCardActivityId: ordersState().onSalePrime?.primeCardActivityId,
      filterUnAgreement: 0,
      orderId: orderId(),
    },
  })

export async function consentAgreement({ value }: { value: '0' | '1' }, options?: Telling) {
  const param = {
    value,
    frontPage: pageFlag(),
    primeCardActivityId: ordersState().onSalePrime?.primeCardActivityId,
    filterUnAgreement: 0,
  } as const
  const reply = await changeOrder(Api.consentAgreement, param, options)
  if (reply.code === 0) store.dispatch(orderActions.updateAgreementSelect(value === '1'))
  if (value === '0') refreshOffers(reply, { withTips: true })
  return reply
}

interface CardAndAgreement {
  value: '0' | '1'
  consentAgreement?: 0 | 1
  cardActivityId?: string
}

/** Ticks or unticks the card and its agreement at once. */
export async function validateBuyPrimeCard(
  { value, consentAgreement: agrees = 0, cardActivityId }: CardAndAgreement,
  options?: Telling,
) {
  const param = {
    value,
    consentAgreement: agrees,
    frontPage: pageFlag(),
    primeCardActivityId: ordersState().onSalePrime?.primeCardActivityId ?? cardActivityId,
  } as const
  const reply = await changeOrder(Api.validateBuyPrimeCard, param, options)
  if (reply.code !== 0) return reply
  store.dispatch(orderActions.updateOnlyBuyPrimeState(value === '1'))
  store.dispatch(orderActions.updateAgreementSelect(agrees === 1))
  refreshOffers(reply, { withTips: true })
  if (reply.data?.order && isOnPage('confirmOrder')) refreshCoupons(reply.data.order, 1)
  return reply
}

/** The card was shown. Nobody waits for it. */
export const exposurePrimeCard = (param: ParamsOf<'exposurePrimeCard'>) =>
  tableRequest({
    url: Api.exposurePrimeCard,
    param: { orderId: orderId(), ...param },
    showLoading: false,
    confirm: false,
  }).catch((error) => void console.warn('exposurePrimeCard', error))
