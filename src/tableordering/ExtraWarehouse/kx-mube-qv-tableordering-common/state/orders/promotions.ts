import { Api } from '@table/config/api'
import { pageFlag } from '@table/config/pages'
import { getCurrUserPrimeAllInfo } from '@table/menu/primeOffers'
import type { ParamsOf } from '@table/wire/calls'
import type { TableOrder } from '@table/wire/order'
import { sumOf } from '@/common/base-core/number'
import { store } from '@/common/base-core/store/store'
import { STORE_TYPE } from '@/qv/stores/core/constants'
import { changeOrder } from './changeOrder'
import { orderActions, tableOrder } from './slice'

/** Has the server work out the order's offers anew. Of what is known already it only notes whether cards are involved. */
export async function calculatePromotion({
  firstFromUserData = false,
  ...param
}: ParamsOf<'calculatePromotion'> & { firstFromUserData?: boolean } = {}) {
  if (firstFromUserData) {
    const { currUserAllActivityIds } = getCurrUserPrimeAllInfo()
    store.dispatch(orderActions.updatePrimeActivity(currUserAllActivityIds.length > 0))
    return
  }
  try {
    const fields = { ...param, ...(pageFlag() && { frontPage: 1 as const }) }
    return await changeOrder(Api.calculatePromotion, fields, { quiet: true })
  } catch (error) {
    console.warn('calculatePromotion', error)
  }
}

/** Whether the card of the sub-brand still holds for this order. */
export async function checkZapCard() {
  const zapStoreFlag = tableOrder()?.store?.storeTypeCode === STORE_TYPE.ZAP_STORE
  try {
    return await changeOrder(Api.checkZapCard, { validRule: 1, zapStoreFlag }, { quiet: true })
  } catch (error) {
    console.warn('checkZapCard', error)
  }
}

/** What is left to pay once V-gold is taken off, in fen. */
export const amountDue = ({ payMoney = 0, ruleVo }: Partial<TableOrder>) =>
  payMoney - Math.trunc(Number(ruleVo?.deductionAmount ?? 0))

/** Fen that a diner has paid already: who pays with stored value may leave the rest to others. */
export const paidPart = ({ tenderInfos = [] }: Pick<TableOrder, 'tenderInfos'>) =>
  sumOf(tenderInfos, ({ discountAmount = 0 }) => discountAmount)

export const isOrderPayAmountChanged = (order: Partial<TableOrder>) =>
  amountDue(order) !== amountDue(tableOrder() ?? {})
