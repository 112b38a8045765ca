/** What the customer has chosen for a product coupon. Prices are yuan. */
import { toFen, yuan } from '@/common/base-core/number'
import { COUPON_OPERATION, type CouponTerms } from '@/qv/ordering-shared/couponPrice'

/** A round with this key takes `maxQuantity` products; any other takes one. */
export const CUSTOM_ROUND = 'custom'

/** Tells that a product has run out: `productDType` is 1 for a main product, 2 for one of a round. */
export const COUPON_HANDLE_PRODUCT = 'COUPON_HANDLE_PRODUCT'

export interface CouponLayerProduct extends CouponTerms {
  linkId: string
  productGroupId?: string
  multiResRound?: string
  maxQty?: number
  isSoldOut?: boolean
  /** It chooses itself when it is first shown. */
  defaultSelectCount?: number
  productItemType?: string
  /** Of a product that has nothing to choose; the others have the displayed prices once they are made. */
  showRealPriceInfo?: { price: string }
  showOriginPriceInfo?: { price: string }
  displayed_prices?: number
  displayed_org_prices?: number
  imgUrlS?: string
  nameCn?: string
  showNameCn?: string
  specsInfo?: string
  baseName?: string
  hotLevel?: string
  productLabel?: string
  productLabel2?: string
  lightningTake?: string
  menuFlag?: string
  menuFlagType?: string
  priceStartFlag?: string
  /** Of a chosen one. */
  count?: number
  mainProduct?: boolean
}

export interface CouponProductInfo<Product = CouponLayerProduct> {
  /** "1": it was paid for beforehand, so there is no saving to tell of. */
  couponFlag?: string
  couponName?: string
  isConditionItemsEmpty?: boolean
  groupAList: Product[]
  aNum: number
  resultItemsRounds: { roundKey: string; list: Product[] }[]
  maxQuantity?: number
}

type Entries = CouponLayerProduct[]

export const unitsOf = (entries: Entries) => entries.reduce((sum, { count = 1 }) => sum + count, 0)

export const isEntryOf = (product: CouponLayerProduct) => (entry: CouponLayerProduct) =>
  (entry.productGroupId ?? entry.linkId) === product.linkId

/** The entries of a round; without a key, those of the main products. */
export function entriesIn<Entry extends CouponLayerProduct>(selected: Entry[], roundKey?: string): Entry[] {
  if (roundKey === undefined) return selected.filter(({ mainProduct }) => mainProduct)
  return selected.filter(
    ({ mainProduct, multiResRound = roundKey }) =>
      !mainProduct && (roundKey === CUSTOM_ROUND || multiResRound === roundKey),
  )
}

export const lacksMain = ({ groupAList, aNum }: CouponProductInfo, selected: Entries) =>
  groupAList.length > 0 && unitsOf(entriesIn(selected)) < aNum

export const isComplete = (info: CouponProductInfo, selected: Entries) =>
  !lacksMain(info, selected) &&
  unitsOf(entriesIn(selected, CUSTOM_ROUND)) >= Math.max(1, info.resultItemsRounds.length)

export function roundTitleOf({ itemOperateType, itemPromotionValue: value = 0 }: CouponTerms): string {
  if (itemOperateType === COUPON_OPERATION.ADD_FOR) return `+${yuan(value)}元可再任选1项`
  if (itemOperateType === COUPON_OPERATION.PERCENT) return `可再任选1件享${value / 10}折`
  return itemOperateType === COUPON_OPERATION.REDUCE ? `可再任选1件减${yuan(value)}元` : ''
}

const FIXED_TYPES = ['SINGLE', 'MEAL_FIXED', 'CONDIMENT_FIXED']

function fenOf(entry: CouponLayerProduct) {
  const isFixed = FIXED_TYPES.includes(entry.productItemType ?? '') && !entry.productGroupId
  const [price, origin] = (
    isFixed
      ? [entry.showRealPriceInfo?.price, entry.showOriginPriceInfo?.price]
      : [entry.displayed_prices, entry.displayed_org_prices]
  ).map((yuan) => toFen(yuan ?? 0) * (entry.count ?? 1))
  return { price, origin: Math.max(price, origin) }
}

export function totalsOf(info: CouponProductInfo, selected: Entries) {
  const prices = selected.map(fenOf)
  const total = prices.reduce((sum, { price }) => sum + price, 0)
  const origin = prices.reduce((sum, each) => sum + each.origin, 0)
  const { itemOperateType, itemPromotionValue = 0 } =
    selected.findLast((entry) => entry.itemOperateType) ?? {}
  const fallsShort = itemOperateType === COUPON_OPERATION.REDUCE && itemPromotionValue > origin - total
  const tellsSaving = isComplete(info, selected) && info.couponFlag !== '1' && !fallsShort
  return { total: total / 100, origin: origin / 100, saving: tellsSaving ? (origin - total) / 100 : 0 }
}

const TITLE_BLOCK = 48
const ROW = 169

/** Where the list is to stand after an addition, in layout units: at what is still to be chosen, if anything. */
export function nextOffset(info: CouponProductInfo, selected: Entries, wasMain: boolean): number | undefined {
  if (!wasMain && lacksMain(info, selected)) return 0
  const heightOf = ({ length }: Entries) => length && TITLE_BLOCK + Math.ceil(length / 3) * ROW
  const rounds = info.resultItemsRounds
  const open = rounds.findLastIndex(({ roundKey }) => entriesIn(selected, roundKey).length === 0)
  if (open < 0) return undefined
  return rounds.slice(0, open).reduce((sum, { list }) => sum + heightOf(list), heightOf(info.groupAList))
}
