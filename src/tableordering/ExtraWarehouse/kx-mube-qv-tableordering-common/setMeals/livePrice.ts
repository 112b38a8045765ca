import { orderedProduct } from '@table/menu/menuData'
import type { PriceTip, ServerAttachPromotion } from '@table/wire/mealPromotion'
import type { PricedItem, PriceOfMeal } from '@table/wire/menuCalls'
import type { ChosenItem, Promotion, PromotionTip, RealTimePrice } from '@/qv/product-detail/wire'
import { buildSuperComboPromotionFromSplit, enrichPromotionItem } from './attachPromos'
import { defaultCondimentsOf } from './condimentDefaults'

/** The price of a promotion set meal while it is put together. */

/**
 * The chosen dishes as the server prices them. Of a pizza's ingredients it is told only what differs from the recipe,
 * and of a dish without choices what it comes with.
 */
export function prepareSuperComboPriceItems(items: ChosenItem[]): PricedItem[] {
  return items.map(({ linkId, quantity, mealdealId, condimentItems = [], modifyItems = [] }) => {
    const product = orderedProduct(linkId)
    const chosen = [...condimentItems, ...modifyItems].map((item) => ({
      linkId: item.linkId,
      quantity: item.quantity,
      mealdealId: String(item.roundId ?? 0),
    }))
    const ingredients = product?.tdProductQvDiyInfos?.diyInfoItems
    const usual = (id: string) => ingredients?.find((item) => item.linkId === id)?.defaultCount ?? 0
    const told = ingredients
      ? chosen
          .map((item) => ({ ...item, quantity: item.quantity - usual(item.linkId) }))
          .filter((item) => item.quantity !== 0)
      : chosen
    const defaults = product && !ingredients && chosen.length === 0 ? defaultCondimentsOf(product) : []
    const superComboItems = [
      ...told,
      ...defaults.map((item) => ({
        linkId: item.linkId,
        quantity: item.quantity,
        mealdealId: String(item.roundId),
      })),
    ]
    return { linkId, quantity, mealdealId, ...(superComboItems.length > 0 && { superComboItems }) }
  })
}

const KINDS: Record<string, PromotionTip['executePromo'] | undefined> = {
  '12': 'ATTACH_INCREASE_PRICE',
  '13': 'ATTACH_FULL_GIFT',
}

const textOf = (value?: number | string) =>
  value === undefined ? undefined : String(Math.abs(Number(value)))

const tipOf = ({
  operatorType = '',
  operatorValue = '0',
  conditionNum,
  conditionMoney,
  diffNum,
  diffAmount,
}: PriceTip): PromotionTip => ({
  executePromo: KINDS[operatorType] ?? 'CORE_DISCOUNT',
  operatorValue,
  conditionNum: textOf(conditionNum),
  conditionMoney: textOf(conditionMoney),
  diffNum: textOf(diffNum),
  diffAmount: textOf(diffAmount),
})

const isReached = ({ status }: ServerAttachPromotion) => status === 0 || status === -1

function giftTip({
  promotionItems = [],
  cateAmount = 0,
  diffAmount = 0,
}: ServerAttachPromotion): PromotionTip[] {
  const giftProducts = promotionItems
    .flatMap(({ roundItems = [] }) => roundItems)
    .filter((item) => enrichPromotionItem(item).disabledStatus !== '1')
    .map(({ linkId, name = '', max, min }) => ({ linkId, name, giftNum: max || min || 1 }))
  if (giftProducts.length === 0) return []
  return [
    {
      executePromo: 'ATTACH_FULL_GIFT',
      giftProducts,
      conditionMoney: String(cateAmount),
      ...(diffAmount > 0 && { diffAmount: String(diffAmount) }),
    },
  ]
}

/** What has been earned with the dishes so far, and what could be. */
export function buildSuperComboYellowTips(price: PriceOfMeal) {
  const { meetTips, notMeetTips, giftAttachPromos = [] } = price
  return {
    meetTips: [
      ...(meetTips ? [tipOf(meetTips)] : []),
      ...giftAttachPromos.filter(isReached).flatMap(giftTip),
    ],
    notMeetTips: [
      ...(notMeetTips ? [tipOf(notMeetTips)] : []),
      ...giftAttachPromos.filter((promotion) => !isReached(promotion)).flatMap(giftTip),
    ],
  }
}

const saysAnything = ({ giftAttachPromos, attachPromotion, ...price }: PriceOfMeal) =>
  Boolean(
    Number(price.unitPrice) ||
      price.corePromotionCode ||
      price.meetTips ||
      price.notMeetTips ||
      giftAttachPromos?.length ||
      attachPromotion?.length,
  )

/** The flag is "Y" for a set meal that takes part in the promotion. A reply without a price never makes it free. */
export function parseSuperComboPriceReply(price: PriceOfMeal | undefined, flag?: string): RealTimePrice {
  if (!price || !saysAnything(price)) return { superComboPromotionFlag: false }
  const { corePromotionCode, meetTips, notMeetTips, unitNetPrimePrice } = price
  const [listPrice, priceTotal] = [Number(price.unitPrice) || 0, Number(price.unitNetPrice) || 0]
  const superComboPromotion: Promotion = {
    priceTotal,
    interfaceUnitPrice: corePromotionCode ? listPrice : 0,
    promotionCode: corePromotionCode || meetTips?.promotionCode || notMeetTips?.promotionCode || '',
    ...(unitNetPrimePrice !== undefined && { primePriceTotal: Number(unitNetPrimePrice) }),
    ...buildSuperComboPromotionFromSplit(price.giftAttachPromos, price.attachPromotion),
    yellowTips: buildSuperComboYellowTips(price),
  }
  return { superComboPromotionFlag: flag === 'Y', superComboPromotion, totalPrice: priceTotal }
}
