import type { WireCartLine } from '@/qv/ordering/wire/cart'
import { ACTIVITY_TYPE, PAYLOAD_TYPE_NO } from '@/qv/ordering/wire/codes'
import { getProductItemType } from '@/qv/product-detail/model/productType'

type Line = Pick<
  WireCartLine,
  | 'id'
  | 'linkId'
  | 'productGroupId'
  | 'relationId'
  | 'promotionCode'
  | 'activityType'
  | 'menuFlag'
  | 'menuFlagType'
> & {
  promotionPayload?: string
  belongPrimeMenu?: boolean
}

export interface Relations<Own> {
  /** Its place in the reply. */
  sortNum: number
  myTicketType: 'common' | 'master' | 'sub'
  /** The lines that came with it. */
  freeItems: (Own & Relations<Own>)[]
  parentLinkId?: string
  giftType?: 'mealGift' | 'mealPromotion' | 'addOne'
  _newCouponUpd_: 'AB-A' | 'common' | ''
}

export const isTradeUpLine = (line: Pick<Line, 'promotionCode' | 'promotionPayload'>) =>
  Boolean(line.promotionCode) && line.promotionPayload === PAYLOAD_TYPE_NO.TRADE_UP_PROMOTION

/** The cart line that stands for a product: one that was ordered for its own sake, where there is a choice. */
export function findOrderItemOfProduct<Own extends Line>({
  product,
  orderItems,
}: {
  product: { id?: string; linkId: string; productGroupId?: string }
  orderItems: Own[]
}): Own {
  const idOf = ({ productGroupId, linkId }: typeof product) => productGroupId || linkId
  const without = (lines: Own[], unwanted: (line: Own) => unknown) =>
    lines.every(unwanted) ? lines : lines.filter((line) => !unwanted(line))
  const candidates = orderItems.filter(
    (line) => idOf(line) === idOf(product) && (!product.id || line.id === product.id),
  )
  const [found] = without(
    without(candidates, (line) => line.belongPrimeMenu),
    (line) => line.relationId,
  )
  if (!found) throw new Error('未找到对应的商品')
  return found
}

function giftTypeOf({ promotionPayload, activityType }: Line): Relations<Line>['giftType'] {
  if (promotionPayload === PAYLOAD_TYPE_NO.COUPON_PROMOTION) return 'addOne'
  if (
    promotionPayload !== PAYLOAD_TYPE_NO.P_SUPER_MEAL &&
    promotionPayload !== PAYLOAD_TYPE_NO.COUPON_P_SUPER_MEAL
  )
    return
  if (activityType === ACTIVITY_TYPE.MEAL_GIFT) return 'mealGift'
  if (activityType === ACTIVITY_TYPE.MEAL_PROMOTION) return 'mealPromotion'
}

/** How a set meal that came with a coupon can be changed. */
function getNewCouponUpdateType(line: Line, firstFree?: Line): Relations<Line>['_newCouponUpd_'] {
  if (getProductItemType(line) !== 'MEAL_UNFIXED') return ''
  if (firstFree?.promotionCode?.startsWith('H')) return 'AB-A'
  return line.promotionCode?.startsWith('H') && ['20', '25'].includes(line.promotionPayload ?? '')
    ? 'common'
    : ''
}

/** The lines in the order of the cart's list: each followed by those that came with it, its gifts last. */
export function sortCartItemsByRelation<Own extends Line>(lines: Own[]): (Own & Relations<Own>)[] {
  const masterOf = (line: Own) =>
    line.relationId === line.id ? undefined : lines.find(({ id }) => id === line.relationId)
  const related = (line: Own, relations: Partial<Relations<Own>>): Own & Relations<Own> => ({
    ...line,
    sortNum: lines.indexOf(line),
    myTicketType: 'common',
    freeItems: [],
    _newCouponUpd_: getNewCouponUpdateType(line, relations.freeItems?.[0]),
    ...relations,
  })
  const mainOf = (line: Own, depth = 0): Own => {
    const master = masterOf(line)
    // Lines that name each other in a circle have no master, and none of them may vanish from the list.
    return master && depth < lines.length ? mainOf(master, depth + 1) : line
  }
  const isMain = (line: Own) => !masterOf(line) || masterOf(mainOf(line)) !== undefined
  return lines.filter(isMain).flatMap((main) => {
    const freeItems = lines
      .filter((line) => !isMain(line) && mainOf(line) === main)
      .map((line) =>
        related(line, { myTicketType: 'sub', parentLinkId: main.linkId, giftType: giftTypeOf(line) }),
      )
      .sort((one, other) => Number(one.giftType === 'mealGift') - Number(other.giftType === 'mealGift'))
    if (freeItems.length === 0) return [related(main, {})]
    const giftType = freeItems.some((line) => line.giftType === 'addOne') ? 'addOne' : undefined
    return [related(main, { myTicketType: 'master', freeItems, giftType }), ...freeItems]
  })
}
