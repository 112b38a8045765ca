import {
  convertCakeBaseSizeOrder,
  type FormattedProduct,
  formatRoundList,
  type OptionNode,
} from '@/qv/product-detail/model/optionTree'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import type { ComboParams } from '@/qv/product-detail/state/openParams'
import { buildPortion, type Portion } from './buildPortion'
import { compareCanCollect, favouriteKey, leadsToFavourite, readFavourite } from './favourite'
import {
  afterTap,
  getFirstAiRecommendedItem,
  mainChoicesOf,
  type Row,
  type SelectMap,
  type SelectType,
  selectionOfEntry,
} from './selection'

/** All that one opening of the popup knows. */
export interface ComboState {
  params: ComboParams
  product: FormattedProduct
  /** Several only when a set meal has the copies of a dish edited. */
  portions: Portion[]
  shownIndex: number
  comboCount: number
  /** As it is stored. */
  favourite?: SelectMap
  /** What the restaurant would make of it, whatever the customer's favourite. */
  recommended: Portion
  /** It opened on a favourite of which something is no longer to be had. */
  isFavouriteStale: boolean
  /** It is shown because a set meal could not take the defaults unasked. */
  stopAddToCart: boolean
}

export interface Tap {
  row: Row
  item: OptionNode
  type?: SelectType
  /** The row is the one with pictures: the crusts of a pizza. */
  isCakeBase?: boolean
}

export const shownPortion = ({ portions, shownIndex }: ComboState) => portions[shownIndex]

export const isFavourite = (state: ComboState) =>
  compareCanCollect(shownPortion(state).selectMap, state.favourite)

/** The customer has changed what this size and crust usually come with. */
export function hasOwnChoices(state: ComboState): boolean {
  const { selectMap } = shownPortion(state)
  const { isBuyTicket } = state.params
  const usual = buildPortion(state.product, mainChoicesOf(selectMap), { isBuyTicket })
  return !compareCanCollect(selectMap, usual.selectMap)
}

export const isEdit = ({ updateInfo }: ComboParams) => Boolean(updateInfo?.type)

export const isSizeFirst = (product: ProductDetail, { cakeBaseSizeOrder }: ComboParams) =>
  Boolean(cakeBaseSizeOrder) && product.categoryType === 'jcbisa' && product.menuFlag === 'G'

/** A minimum purchase holds until the product is in the cart. */
export function getMinQuantityBySelectProduct({ isMinPlus, isNotAdd }: ComboParams, variant?: ProductDetail) {
  const minQty = variant?.minQty ?? 1
  return variant && isMinPlus && minQty > 1 && isNotAdd?.(variant.linkId) ? minQty : 1
}

/** The favourite gives way to a variant that the menu put forward, and to a filter that asks for something else. */
function opensOn(favourite: SelectMap, product: FormattedProduct, preset: SelectMap): boolean {
  const filtered = Object.keys(preset).at(-1)
  if (filtered) return !favourite[filtered] || favourite[filtered][0]?.id === preset[filtered]?.[0].id
  const isPutForward = (item: ProductDetail) =>
    item.uniqueId && item.defaultSelected === '1' && !item.isSoldOut
  return !(product.menuFlag === 'G' && product.roundList[0]?.itemList.some(isPutForward))
}

/** How the popup starts: from the portions to edit, else the recommendation, the favourite or the defaults. */
export function formatData(params: ComboParams, detail: ProductDetail): ComboState {
  const { isSetMeal, isBuyTicket, updateInfo, defaultSelectInfo = {} } = params
  const ordered = isSizeFirst(detail, params) ? convertCakeBaseSizeOrder(detail, true) : detail
  const product = formatRoundList(ordered, isSetMeal)
  const exactly = (wanted: SelectMap) => buildPortion(product, wanted, { isExact: true, isBuyTicket })

  const preset: SelectMap = Object.fromEntries(
    Object.entries(defaultSelectInfo).map(([key, { id }]) => [key, [{ id: String(id), count: 1 }]]),
  )
  const advised = getFirstAiRecommendedItem(product)
  const recommended = buildPortion(product, Object.keys(preset).length > 0 ? preset : (advised ?? {}), {
    isBuyTicket,
  })
  const favourite = readFavourite(favouriteKey(product.linkId, params.brand))
  const edited = (updateInfo?.data ?? []).map((entry) => exactly(selectionOfEntry(entry)))
  const liked =
    edited.length === 0 && favourite && !advised && opensOn(favourite, product, preset)
      ? exactly(favourite)
      : undefined
  const portions = edited.length > 0 ? edited : [liked ?? recommended]
  return {
    params,
    product,
    portions,
    shownIndex: Math.max(0, Math.min(updateInfo?.curIndex ?? 0, portions.length - 1)),
    comboCount: edited.length > 0 ? 1 : getMinQuantityBySelectProduct(params, portions[0].lines[0]),
    favourite,
    recommended,
    isFavouriteStale: Boolean(liked && !compareCanCollect(liked.selectMap, favourite)),
    stopAddToCart: false,
  }
}

/** Only the portion in view is built anew, and the number of copies starts again. */
export function withTap(state: ComboState, tap: Tap): ComboState {
  const { params, product, favourite, portions, shownIndex } = state
  const { row, item, type = 'SELECT' } = tap
  const { isBuyTicket } = params
  const tapped = afterTap(shownPortion(state).selectMap, row, item, type)
  const liked =
    favourite && leadsToFavourite(tapped, favourite, row)
      ? buildPortion(product, favourite, { isExact: true, isBuyTicket })
      : undefined
  // A favourite that is partly gone would lead away from what was tapped.
  const portion =
    liked?.selectMap[row.id]?.[0].id === item.id
      ? liked
      : buildPortion(product, tapped, {
          isExact: row.isCondiment,
          soldOutClassId: row.id,
          isBuyTicket,
        })
  return {
    ...state,
    portions: portions.with(shownIndex, portion),
    comboCount: getMinQuantityBySelectProduct(params, portion.lines[0]),
  }
}
