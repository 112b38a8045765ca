import type { LevelTip } from '@table/wire/promotionCalls'
import { yuan } from '@/common/base-core/number'
import type { DiscountTip } from '@/qv/ordering/wire/cart'
import { COLLECT_TYPE } from '@/qv/ordering/wire/codes'
import type { Chain } from '../../model/chain'
import type { Diner } from '../../model/diners'
import { replacedBy } from '../../model/lostItems'
import { productIdOf } from '../../model/makeup'
import { reasonAgainst, walletOf } from '../../model/offers/coupons'
import { earnsGift, fullGift, giftsOnSale, isFullGift } from '../../model/offers/fullGift'
import { tierTips } from '../../model/offers/tiers'
import { earnsTradeUps, tradeUp, tradeUpPriceOf } from '../../model/offers/tradeUps'
import { menuAt } from '../../model/saleRules'
import type { Table } from '../../model/table'
import { checkChangeable } from './carts'
import { itemChangeOf } from './choices'
import { refused, tableFamily } from './family'
import { tell } from './news'
import { removedPromotions, tableOrder } from './orderRecord'

/** Who asks for the tips. */
const PANEL = 1

const worded = ({ tip, labelList }: DiscountTip) =>
  labelList.reduce((text, label, place) => text.replace(`{${place}}`, label), tip)

/** What is missing for the next amount off, in fen; nothing when the highest is reached. */
export const toNextReduction = ({ bill }: Pick<Table, 'bill'>) =>
  bill.tips.find(({ collectType }) => collectType === COLLECT_TYPE.MENU_FULL_REDUCE)?.differenceAmount ?? 0

/** The god coupon that is nearest to its threshold. */
export function nearestGodCoupon(chain: Chain, { bill }: Pick<Table, 'bill'>, { member }: Diner) {
  if (!member) return
  const missing = walletOf(chain, member)
    .filter(({ kind, from }) => kind === 'redPacket' && from > bill.foodTotal)
    .filter((coupon) => !reasonAgainst(chain, member, coupon))
    .map((coupon) => ({ coupon, missing: coupon.from - bill.foodTotal }))
  return missing.sort((one, other) => one.missing - other.missing)[0]
}

function levelTipOf(chain: Chain, { bill }: Pick<Table, 'bill'>, { member }: Diner): LevelTip {
  const [next] = tierTips(chain, member, bill.foodTotal)
  if (!next) return {}
  const { tip, labelList, differenceAmount } = next
  const levelRemind = '升级'
  const tab = differenceAmount
    ? { tabTip: '再买{0}元，即可{1}', tabLabelList: [yuan(differenceAmount), levelRemind] }
    : { tabTip: '支付后即可{0}', tabLabelList: [levelRemind] }
  return { tip, labelList, ...tab, levelRemind, differenceAmount }
}

/** The offers on the order that nobody brings: amounts off, trade-ups and the gift of a large order. */
export function tablePromotionsApi(chain: Chain) {
  const onSale = ({ cart }: Table) =>
    menuAt(chain, cart.store, chain.now()).products.filter(({ linkId }) => !cart.store.soldOut.has(linkId))

  return tableFamily(chain, {
    calculatePromotion: ({ table, diner, params }) => {
      table.recalculate(diner)
      return {
        order: tableOrder(chain, table, diner, params.frontPage === 1),
        removedUsedPromotion: removedPromotions(table, diner),
      }
    },

    getAiPromotions: ({ table }) => {
      if (!earnsTradeUps(table.bill.lines)) return { promotions: [] }
      const roundItems = onSale(table).flatMap((product) => {
        const realPrice = tradeUpPriceOf(product)
        return realPrice ? [{ linkId: product.linkId, price: product.price, realPrice, available: 1 }] : []
      })
      const round = { roundId: '1', minCount: 0, maxCount: tradeUp.most, roundItems }
      return { promotions: [{ code: tradeUp.code, name: tradeUp.name, type: '1', promotionItems: [round] }] }
    },

    changePromotion: ({ table, diner, params }) => {
      checkChangeable(chain, table)
      if (params.promotionCode !== fullGift.code) throw refused('活动已结束')
      const gifts = params.items.map((item) => itemChangeOf(chain, { ...item, isMenuItem: true }))
      if (!gifts.every(({ linkId }) => giftsOnSale(onSale(table)).some((gift) => gift.linkId === linkId)))
        throw refused('该赠品已送完，请选择其他赠品')
      // A deskmate may have taken something off meanwhile.
      if (!earnsGift(table.bill.lines)) throw refused(`餐品满${yuan(fullGift.from)}元才有赠品`)
      const former = table.cart.lines
        .filter((line) => isFullGift(line) && !line.placedAt)
        .map(({ id, made, quantity }) => ({ id, linkId: made.product.linkId, quantity: -quantity }))
      const added = gifts.map((gift) => ({ ...gift, quantity: 1, promotionCode: fullGift.code }))
      const chosen = chain.product(productIdOf(gifts[0]?.linkId))
      table.change(diner, [...former, ...added.slice(0, 1)], chosen && replacedBy(chosen.name))
      tell(chain, table, diner, 'added')
      return tableOrder(chain, table, diner)
    },

    exposurePromotion: () => ({}),

    queryOrderPromotionTips: ({ table, diner, params }) => ({
      promotionsTips: table
        .billFor(params.frontPage === 1)
        .tips.filter(({ collectType }) => collectType === COLLECT_TYPE.MENU_FULL_REDUCE)
        .map(worded)
        .join('|'),
      order: tableOrder(chain, table, diner, params.frontPage === 1),
    }),

    getGodCouponAndMakeUpOrderTips: ({ table, diner, params }) => {
      // What the panel of suggestions adds counts there, before it is placed.
      const measured = { bill: table.billFor(params.frontPage === 1 && params.frontEndModule !== PANEL) }
      const god = nearestGodCoupon(chain, measured, diner)
      const gap = toNextReduction(measured)
      return {
        greatTips: {
          available: Boolean(god),
          frontStatus: god ? 2 : 1,
          tips: god && `再买${yuan(god.missing)}元可用¥${yuan(god.coupon.value)}神券`,
          diffYuan: god && god.missing / 100,
        },
        makeUpTips: { available: gap > 0, diffYuan: gap / 100 },
        levelTip: levelTipOf(chain, measured, diner),
      }
    },
  })
}
