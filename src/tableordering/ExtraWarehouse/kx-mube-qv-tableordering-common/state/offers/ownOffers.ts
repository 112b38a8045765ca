import { Api } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/api'
import { pageFlag } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/pages'
import { diner } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/slice'
import { changeOrder } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/changeOrder'
import { ownCards } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/ownOffer'
import { tableOrder } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'

interface OwnOffer {
  name: string
  withdraw(): Promise<unknown>
}

const quiet = { quiet: true, confirm: false }

/** What the diner has brought to the table's order, and takes along to another table. */
export function ownOffers(): OwnOffer[] {
  const order = tableOrder()
  const { userCode } = diner()
  if (!order || !userCode) return []
  const { usedPromotions = [], ruleVo, buyPrimeCards = [] } = order
  const asked = { frontPage: pageFlag() } as const
  const coupons = usedPromotions.flatMap(({ couponCode, promotionName = '', useCouponInfo }): OwnOffer[] =>
    couponCode && useCouponInfo?.userCode === userCode
      ? [
          {
            name: promotionName,
            withdraw: () => changeOrder(Api.cancelPromotion, { couponCode, ...asked }, quiet),
          },
        ]
      : [],
  )
  const cards = ownCards(buyPrimeCards, order).map(({ cardName = '', cardActivityId }) => ({
    name: cardName,
    withdraw: () =>
      changeOrder(Api.purchasePrimeCard, { value: 0, primeCardActivityId: cardActivityId, ...asked }, quiet),
  }))
  const isOwnVGold = ruleVo?.code && ruleVo.userCode === userCode
  const vGold = { name: 'V金', withdraw: () => changeOrder(Api.unUseVjin, asked, quiet) }
  return [...coupons, ...cards, ...(isOwnVGold ? [vGold] : [])]
}
