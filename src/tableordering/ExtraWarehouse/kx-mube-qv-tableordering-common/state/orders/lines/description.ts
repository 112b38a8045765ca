import { PROMOTION_MARKER } from '@table/wire/codes'
import type { StorePromotion } from '@table/wire/miscCalls'
import type { Condiment, FrontExtend, SpecialRequirements, TableOrderItem } from '@table/wire/order'
import { fieldsOf } from '@/common/network/unpacked'
import { promotionOf } from './pairs'

/** The id of a base or size that is none. */
const NONE = '000'

const repeated = (text: string, times: number): string[] =>
  Array.from({ length: Math.max(0, times) }, () => text)

const cardNote = ({ primeCardMessage }: Condiment) => (primeCardMessage ? `(${primeCardMessage})` : '')

/** Offers that are named under the dish they give: trade-ups, and gifts for an amount. */
const namesPromotion = (line: Partial<TableOrderItem>) => {
  const { promotionMarkers = [], productDiscount } = promotionOf(line.discountGuid) ?? {}
  return Boolean(productDiscount && promotionMarkers.includes(PROMOTION_MARKER.AUTO))
}

function wishes(requirement: SpecialRequirements | undefined): string[] {
  if (Array.isArray(requirement)) return requirement.map(({ keyName }) => keyName)
  return (requirement ?? '').split(',').flatMap((pair) => pair.split(':')[1] ?? [])
}

/** What was chosen of each kind: crust, size. */
export function specParts({ specifications, base, size }: Partial<TableOrderItem>): string[] {
  if (specifications) return specifications.split(',').map((entry) => entry.split('|||')[1] ?? '')
  return [
    ...(base?.baseId && base.baseId !== NONE ? [base.descCn] : []),
    ...(size?.sizeId && size.sizeId !== NONE ? [size.descCn] : []),
  ]
}

/** What a line of the cart says below its name. */
export function getCartItemDescription(line: Partial<TableOrderItem>): string {
  const { toppingItems = [], mealItems = [], condimentItems = [] } = line
  const specs = specParts(line).join('·')

  let segments: string[] = specs ? [specs] : []
  if (line.discountGuid && line.promotionDescCN && (line.couponCode || namesPromotion(line)))
    segments = [line.promotionDescCN + (specs && `(${specs})`)]
  const append = (text: string) => {
    const last = segments.pop()
    segments.push(last === undefined ? text : `${last}·${text}`)
  }

  const toppings = toppingItems.flatMap(({ nameCn, quantity }) => repeated(nameCn, quantity)).join('·')
  if (toppings && segments.length > 0) append(toppings)
  if (mealItems.length > 0) segments = [line.visible ? '收起' : '详情']

  const isDiy = Boolean(Number(fieldsOf<FrontExtend>(line.frontExtend).judgeDiy))
  condimentItems.forEach((condiment, place) => {
    const { nameCn = '', quantity } = condiment
    const name = nameCn + cardNote(condiment)
    const texts = isDiy
      ? [`${quantity > 0 ? '多加' : '(去)'}${name}*${Math.abs(quantity)}`]
      : repeated(name, quantity)
    const [first, ...more] = texts
    if (first === undefined) return
    if (place === 0) append(first)
    else segments.push(first)
    segments.push(...more)
  })
  return [...segments, ...wishes(line.specialRequirement)].join('/')
}

/** Kinds of promotions that only hold for whoever has a coupon of their activity. */
const ofActivities = ['15', '7']

export function filterRelativePromotions<
  Promotion extends Pick<StorePromotion, 'relativeType' | 'relativeValue'>,
>(activities: { activityId?: string }[] | null | undefined, promotions: Promotion[]): Promotion[] {
  const owned = new Set((activities ?? []).map(({ activityId }) => activityId))
  return promotions.filter(
    ({ relativeType, relativeValue = '' }) =>
      !ofActivities.includes(String(relativeType)) ||
      String(relativeValue)
        .split(/[,，]/)
        .some((id) => owned.has(id)),
  )
}
