import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { splitMergeRoundForSubmit } from '@/qv/product-detail/model/meal/mealChoices'
import type { Round } from '@/qv/product-detail/model/records'
import { isFixedRound, isSuperMeal } from '@/qv/product-detail/model/roundKinds'
import type { CardChoice, MealConfirmPayload } from '@/qv/product-detail/state/openParams'
import { isCouponMeal, type MealPrice, type Standing } from './price'

interface FinishedMeal extends Omit<Standing, 'params'> {
  fixedRoundList: Round[]
}

/** What the opener gets. */
export function mealResultOf(meal: FinishedMeal, price: MealPrice, card: CardChoice): MealConfirmPayload {
  const { detailInfo, superPromotion, fixedRoundList, selectedRoundList } = meal
  const promotionCode =
    superPromotion?.promotionCode ||
    superPromotion?.hitSuperCombo?.promotionCode ||
    detailInfo.superComboPromotion?.promotionCode
  const displayed = separatePrice(price.displayed).price
  const origin = separatePrice(price.origin)
  return {
    ...detailInfo,
    ...card,
    ...(isSuperMeal(detailInfo) && promotionCode && { promotionCode }),
    roundList: splitMergeRoundForSubmit([
      ...fixedRoundList,
      ...selectedRoundList.filter((round) => !isFixedRound(round)),
    ]),
    showPriceInfo: separatePrice(price.sale),
    showOriginPriceInfo: isCouponMeal(detailInfo) ? null : origin,
    displayedPrice: displayed,
    displayed_prices: displayed,
    displayed_org_prices: price.showDiscountView ? origin.price : null,
    isModified: true,
    isZun: Boolean(detailInfo.primeLabelName && detailInfo.primeLabelPrice),
  }
}

export const hasMemberOnlyDish = ({ roundList }: MealConfirmPayload) =>
  roundList.some(({ itemList }) => itemList.some(({ specialProductFlag }) => specialProductFlag === '4'))
