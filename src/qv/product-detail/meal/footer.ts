/*
 * Turns the current selection of a set meal into the footer's texts, button and formula lines.
 * footerOf prices the standing once and hands that same result to promotionFooter or plainFooter,
 * depending on isSuperMeal, so that price, button and bar agree with each other. Both branches
 * take their formula from priceFormula and differ in when they show it. countTextOf works from the
 * selection alone and needs no price, so it can be called apart from footerOf. Nothing is kept
 * between calls.
 */
import { PRIME_CARDS } from '@/qv/common-components/common/commonComponentsConstants'
import { separateLightPrice as yuan } from '@/qv/ordering-shared/priceCalculation'
import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import {
  calcSuperEntryCount,
  calculateSuperEnough,
  type FooterButtonState,
  getSuperFooterButtonState,
  handleSuperMealInit,
  isShort,
} from '@/qv/product-detail/model/meal/limits'
import {
  buildSuperYellowBarTitle,
  isSuperYellowBarPromotionMaxed,
} from '@/qv/product-detail/model/meal/promotion'
import { isSuperMeal } from '@/qv/product-detail/model/roundKinds'
import {
  getDiscountLevelData,
  getMcDiscountComboKind,
  mcDiscountTitle,
  shouldMcDiscountFormulaTakeover,
} from './levels'
import { calculatePriceAndCount, isCouponMeal, type MealPrice, type Standing } from './price'
import { isPricedByCount, type Selection } from './selection'

/** Everything that the page says about money. Prices are yuan as they are read. */
export interface FooterState {
  price: MealPrice
  shownPrice: string
  struckPrice?: string
  yellowTipText: string
  /** The membership card that can be bought along. */
  cardOffer?: { name: string; price: string }
  button: FooterButtonState
  yellowBarTitle: string
  /** Either the steps from the dishes' prices to the set meal's, or one line about the promotion. */
  plateFormula: string[]
  /**
   * For a plain set meal this stays filled while plateFormula is held back for an unfinished
   * choice; for a promotion both hold the same lines.
   */
  layerFormula: string[]
}

const cardNameOf = ({ detailInfo }: Selection) => detailInfo.primeBtnName || PRIME_CARDS.OLD
/**
 * A primePrice of 0 counts as no member price, so a card holder is not shown 0 because of it.
 */
const holdsCard = ({ primePrice, userHavePrime }: MealPrice) => primePrice > 0 && userHavePrime

/**
 * The steps must add up to the last entry. With origin 5000, displayed 4000 and primePrice 3500
 * they carry 5000, -1000, -500 and 3500; without a card in play they stop at 5000, -1000 and 4000.
 * The result is empty when there is no discount to show or the meal is priced by count.
 */
function priceFormula(standing: Standing, price: MealPrice): string[] {
  const { origin, displayed, primePrice } = price
  if (!price.showDiscountView || isPricedByCount(standing.detailInfo)) return []
  const card = cardNameOf(standing)
  return [
    `¥${yuan(origin)}单品价`,
    `-¥${yuan(origin - displayed)}套餐优惠`,
    ...(price.showPrimeLabelPrice || holdsCard(price)
      ? [`-¥${yuan(displayed - primePrice)}${card}优惠`, `¥${yuan(primePrice)}${card}价`]
      : [`¥${yuan(displayed)}套餐到手价`]),
  ]
}

/**
 * With levels at 3 and 5 and four dishes chosen, levelProducts is 5, so the button reads 再选1件 and
 * stays disabled between the levels. Without levels missing can be negative, and the button then
 * takes the cart name.
 */
function plainFooter(standing: Standing, price: MealPrice) {
  const { selectedCount, levelProducts, isComplete } = getDiscountLevelData(standing)
  const missing = levelProducts - selectedCount
  const disabled = standing.selectedRoundList.some(isShort) || !isComplete
  const btnName =
    missing > 0
      ? `${selectedCount > 0 ? '再选' : '选择'}${missing}件`
      : standing.params.cartName || '加入购物车'
  const formula = priceFormula(standing, price)
  return {
    button: { btnName, disabled, blockReason: null },
    yellowBarTitle: '',
    plateFormula: disabled ? [] : formula,
    layerFormula: formula,
  }
}

function promotionFooter(standing: Standing, price: MealPrice) {
  const { detailInfo, superPromotion, params } = standing
  // price.sale goes in as totalPrice, the same figure that footerOf holds against minAmount.
  const limits = { ...standing, config: handleSuperMealInit(detailInfo).config, totalPrice: price.sale }
  const enough = calculateSuperEnough(limits)

  /** There is nothing more to earn, so the bar shows how the price comes about. */
  function isSuperFormulaBarTakeover() {
    // This comes first, so an empty selection keeps the advertising title whatever the promotion's
    // kind.
    if (enough.selectCount === 0) return false
    if (detailInfo.superComboPromotionFlag)
      return enough.isSuperMax || isSuperYellowBarPromotionMaxed(superPromotion)
    if (getMcDiscountComboKind(detailInfo) !== 'none') return shouldMcDiscountFormulaTakeover(standing)
    return enough.isSuperMax || (detailInfo.priceMethod !== PRICE_METHOD.WHOLE && enough.allMeet)
  }

  const yellowBarTitle = superPromotion
    ? buildSuperYellowBarTitle({ superPromotion, ...enough })
    : mcDiscountTitle(standing)
  const formula = isSuperFormulaBarTakeover() ? priceFormula(standing, price) : []
  // The formula can be empty even after a takeover, because priceFormula has its own conditions;
  // the title then fills the bar, and without a title the bar is empty.
  const bar = formula.length > 0 || !yellowBarTitle ? formula : [yellowBarTitle]
  return {
    button: getSuperFooterButtonState({ ...limits, cartName: params.cartName }),
    yellowBarTitle,
    plateFormula: bar,
    layerFormula: bar,
  }
}

export function footerOf(standing: Standing): FooterState {
  const { detailInfo } = standing
  const price = calculatePriceAndCount(standing)
  const isPromotion = isSuperMeal(detailInfo)
  // While the card is merely offered for sale, or for a coupon meal, the price stays at displayed.
  const paysMemberPrice = holdsCard(price) && !price.showPrimeLabelPrice && !isCouponMeal(detailInfo)
  const paid = paysMemberPrice ? price.primePrice : price.displayed
  // A promotion whose sale is below its minimum shows the minimum: with minAmount 3000 and sale
  // 2500 it shows 3000, not paid.
  const minAmount = isPromotion ? (detailInfo.minAmount ?? 0) : 0
  return {
    price,
    shownPrice: yuan(price.sale < minAmount ? minAmount : paid),
    struckPrice: price.showDiscountView ? yuan(price.origin) : undefined,
    yellowTipText: price.showDiscountView ? `已优惠${yuan(price.origin - paid)}元` : '',
    cardOffer: price.showPrimeLabelPrice
      ? { name: cardNameOf(standing), price: yuan(price.primePrice) }
      : undefined,
    ...(isPromotion ? promotionFooter : plainFooter)(standing, price),
  }
}

/** "2/3"; empty for a set meal that only asks for an amount, as long as nothing is chosen. */
export function countTextOf(selection: Selection): string {
  if (!isSuperMeal(selection.detailInfo)) {
    const { selectedCount, levelProducts } = getDiscountLevelData(selection)
    return `${selectedCount}/${levelProducts}`
  }
  const limits = handleSuperMealInit(selection.detailInfo)
  const { X, Y } = calcSuperEntryCount({ ...selection, ...limits })
  return limits.configType === 'A' && X === 0 ? '' : `${X}/${Y}`
}
