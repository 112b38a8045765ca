import type { CouponPromotion, CouponRoundLine, UseCouponParams } from '@table/wire/couponCalls'
import type { CouponLine } from './couponFoods'
import type { CouponView } from './couponView'
import { couponPage } from './served'

export interface ChosenForCoupon {
  coupon: Pick<CouponView, 'couponCode' | 'realCouponCode' | 'needBookCoupon'> & {
    promotion?: Pick<CouponPromotion, 'promotionMarkers'>
  }
  item: CouponLine[]
  conditionItem: CouponLine[]
}

/** 5 for a god coupon, 4 for a bank's. */
export type CouponKind = UseCouponParams['useType']

const isSuperMeal = ({ tdKeyExtAttributeValues: attributes, hasSuperPromotion }: CouponLine) =>
  attributes?.menuFlag === 'S' || Boolean(hasSuperPromotion)

const roundLines = (lines: CouponLine[]): CouponRoundLine[] =>
  lines
    .filter(({ tdKeyExtAttributeValues: attributes }) => attributes?.menuFlag === 'S')
    .map(
      ({
        linkId,
        quantity = 1,
        roundId = null,
        specialRequirement = null,
        mealItems = [],
        additionalSelect = null,
      }) => ({
        linkId,
        quantity,
        roundId,
        specialRequirement,
        additionalSelect,
        mealItems: mealItems.map((item) => ({
          linkId: item.linkId,
          quantity: item.quantity,
          roundId: item.roundId,
          specialRequirement: item.specialRequirement ?? null,
          condimentItems: (item.condimentItems ?? []).map((condiment) => ({
            linkId: condiment.linkId,
            quantity: condiment.quantity,
            roundId: condiment.roundId,
            frontExtend: condiment.frontExtend ?? null,
          })),
        })),
      }),
    )

export function couponRequest(
  { coupon, item, conditionItem }: ChosenForCoupon,
  useType: CouponKind = 1,
  frontPage = couponPage(),
): UseCouponParams {
  return {
    conditionItems: conditionItem,
    items: item,
    promotionCode: coupon.realCouponCode,
    useCount: 1,
    useType,
    frontPage,
    validPromotionType: 0,
    couponCode: coupon.couponCode,
    needBookCoupon: coupon.needBookCoupon === 1 ? 1 : 0,
    promotionMarkers: coupon.promotion?.promotionMarkers,
    ...([...item, ...conditionItem].some(isSuperMeal) && {
      menuFlag: 'S',
      promotionItemsRound: roundLines(item),
      conditionItemsRound: roundLines(conditionItem),
    }),
  }
}
