import { fieldsOf } from '@/common/network/unpacked'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { WireCartLine } from '@/qv/ordering/wire/cart'
import { PRODUCT_TYPES, type ProductType } from '@/qv/ordering/wire/codes'
import { type PriceInfo, separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { getProductItemType } from '@/qv/product-detail/model/productType'
import type { ChosenItem, ItemChoices } from '@/qv/product-detail/wire'

/** A line of the cart as it is shown. */
export interface CartLine extends WireCartLine {
  keyIndex: string
  imgUrl: string
  base: { baseId?: string }
  size: { sizeId?: string }
  /** Of one piece. */
  showPriceInfo: PriceInfo
  showOriginPriceInfo: PriceInfo
  /** The choices in words; a set meal has a line for each of its dishes. */
  extendInfoStr: string
  productItemType?: ProductType
  /** A `PAYLOAD_TYPE_NO`. */
  promotionPayload?: string
  itemSelfCanPlus: boolean
  promotionCanChange: boolean
  selectInfo?: {
    condimentItemList?: ChosenItem[]
    modifyItemList?: ChosenItem[]
    mealDealDetailVoList?: ChosenItem[]
  }
}

export function promotionOf({ promotionExtraInfo }: { promotionExtraInfo?: string }) {
  const { payload, couponActivityId } = fieldsOf<{ payload: string | number; couponActivityId: string }>(
    promotionExtraInfo,
  )
  return { payload: payload?.toString(), couponActivityId }
}

/** A pizza's ingredients are named as on its sheet: by what was changed. */
function choiceText({ nameCN, quantity, defaultQty }: ChosenItem) {
  if (defaultQty !== undefined) {
    const change = quantity - defaultQty
    return change && `${change > 0 ? '多加' : '(去)'}${nameCN}*${Math.abs(change)}`
  }
  if (quantity === 0) return `不要${nameCN}`
  return quantity > 1 ? `${nameCN}×${quantity}` : nameCN
}

const choicesText = (choices: ChosenItem[] = []) =>
  choices
    .filter(({ nameCN }) => nameCN)
    .map(choiceText)
    .filter(Boolean)
    .join(',')

function specText({ sizeName, baseName, condimentItems, modifyItems }: ItemChoices): string {
  return [sizeName, baseName, choicesText(condimentItems), choicesText(modifyItems)].filter(Boolean).join('/')
}

function dishText({ quantity, nameCN = '' }: ChosenItem, spec: string): string {
  return `${quantity > 0 ? `×${quantity}` : ''} ${nameCN}${spec && `(${spec})`}`
}

function formatExtendInfoStr(line: WireCartLine): string {
  if (line.menuFlag === 'S') {
    const specOf = ({ sizeName, baseName, superComboItems }: ChosenItem) =>
      specText({ sizeName, baseName, condimentItems: superComboItems })
    return (line.superComboItems ?? []).map((dish) => dishText(dish, specOf(dish))).join('\r\n')
  }
  if (line.mealFlag) return (line.mealItems ?? []).map((dish) => dishText(dish, specText(dish))).join('\r\n')
  return specText(line)
}

function selectInfoOf({ condimentItems, modifyItems, mealItems }: WireCartLine, type?: ProductType) {
  if (condimentItems?.length || modifyItems?.length)
    return { condimentItemList: condimentItems ?? [], modifyItemList: modifyItems ?? [] }
  return mealItems?.length && type !== PRODUCT_TYPES.MEAL_FIXED
    ? { mealDealDetailVoList: mealItems }
    : undefined
}

/** A line need not say what is usual. */
export const completeLine = (line: WireCartLine): WireCartLine => ({
  ...line,
  lineKind: line.lineKind ?? 'food',
  quantity: line.quantity ?? 1,
  realPrice: line.realPrice ?? line.price,
})

export function formatCartItem(line: WireCartLine): CartLine {
  const productItemType = getProductItemType(line)
  // What came with another line, or with a coupon, is neither raised nor edited on its own.
  const isOwn = !line.couponCode && (!line.relationId || line.relationId === line.id)
  return {
    ...line,
    keyIndex: `${line.id}_${line.linkId}`,
    imgUrl: DataControl.combineImageUrl(line.imageName),
    base: { baseId: line.baseId },
    size: { sizeId: line.sizeId },
    showPriceInfo: separatePrice(line.realPrice),
    showOriginPriceInfo: separatePrice(line.price),
    extendInfoStr: formatExtendInfoStr(line),
    mealItems: line.mealItems?.map((dish) => ({ ...dish, extendInfoStr: specText(dish) })),
    productItemType,
    promotionPayload: promotionOf(line).payload,
    itemSelfCanPlus: isOwn,
    promotionCanChange: isOwn && !line.promotionCode,
    selectInfo: selectInfoOf(line, productItemType),
  }
}
