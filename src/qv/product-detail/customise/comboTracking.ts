/** What the popup reports. None of it changes what the popup does. */

import { tdTracker } from '@/common/tracking/tdTracker'
import type { ReminderViewModel } from '@/qv/ordering-shared/arrival-reminder/viewModel'
import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import type { OptionNode } from '@/qv/product-detail/model/optionTree'
import { buildSpecsInfo } from '@/qv/product-detail/model/portion'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import {
  exposureOf,
  getTDParams,
  labelOf,
  TAB_LABELS,
  trackClick,
  trackExposure,
  trackPage,
} from '@/qv/product-detail/sheet/productEvents'
import { componentsData } from '@/qv/product-detail/state/slice'
import type { Portion } from './buildPortion'
import { type ComboState, isFavourite, shownPortion, type Tap } from './comboState'
import { compareCanCollect } from './favourite'
import type { SelectEntry } from './selection'

const RECOMMENDED_TAB = 'Torva推荐'

export function getType({ params, product }: ComboState): string {
  const isDiy = product.diyFlag === 'Y'
  if (!params.isSetMeal) return isDiy ? 'DIY' : '套餐外'
  if (product.priceMethod === PRICE_METHOD.BY_COUNT) return 'N件N折'
  return isDiy ? '套餐内DIY' : '套餐内'
}

export const productParams = (state: ComboState) => ({
  type: getType(state),
  product: labelOf(state.product),
})

/** Of the recommendation that the set meal being filled was opened from. */
export function mealUniqueId(): string {
  const { meal, aiMealMap } = componentsData()
  return aiMealMap[meal?.preDetailInfo?.linkId ?? '']?.uniqueId ?? ''
}

/** What is chosen in the variant's first class: the crust of a pizza. */
function baseOf({ lines: [variant], selectMap }: Portion): string | undefined {
  const base = selectMap[variant.viewOptionValues?.[0]?.optionClassId ?? '']?.[0]
  return base && `${base.name || variant.specsInfo}_${base.id}`
}

const isPizza = ({ categoryType }: ProductDetail) => categoryType === 'jcbisa'

function getCommonEventParams(state: ComboState, { subProduct = false } = {}) {
  const { product } = state
  const portion = shownPortion(state)
  const [variant] = portion.lines
  const meal = componentsData().meal?.preDetailInfo
  return {
    ...productParams(state),
    uniqueid: mealUniqueId() || product.uniqueId || variant.uniqueId || '',
    ispizza: isPizza(product) ? 'Y' : 'N',
    combo: labelOf({ nameCn: meal?.nameCn ?? meal?.nameCN, linkId: meal?.linkId }),
    ...(subProduct && {
      subproduct: labelOf({ ...variant, nameCn: variant.originNameCn || variant.nameCn }),
    }),
    ...(isPizza(product) && { pizzabase: baseOf(portion) }),
  }
}

/** "芝士20g（加料+¥6）" */
export function dosageTitle({ name, productItem: item }: OptionNode): string {
  const grams = item?.perGrammage ? `${item.perGrammage}g` : ''
  return `${name}${grams}${item ? `（加料+¥${item.showPriceInfo.price}）` : ''}`
}

export const condimentParams = (state: ComboState, option: OptionNode) => ({
  ...getCommonEventParams(state, { subProduct: true }),
  condiment: `${dosageTitle(option)}_${option.productItem?.linkId}`,
  condimenttype: option.productItem?.diyType === 'B' ? 'base' : 'extra',
})

export function trackShown(state: ComboState) {
  trackPage('foodnorms_page', getCommonEventParams(state))
  trackExposure('foodnorms_defaultpizzabase', getCommonEventParams(state, { subProduct: true }))
}

export function trackTap(state: ComboState, { row, item, type = 'SELECT', isCakeBase }: Tap) {
  const id = labelOf(state.product)
  if (type !== 'SELECT')
    return trackClick(
      `foodnorms_condiment${type === 'PLUS' ? 'plus' : 'reduce'}`,
      condimentParams(state, item),
      id,
    )
  const kind = isCakeBase ? 'pizzabase' : row.isCondiment ? 'sauce' : 'size'
  const common = getCommonEventParams(state, { subProduct: isCakeBase })
  trackClick(`foodnorms_${kind}`, { ...common, [kind]: `${item.name}_${item.id}` }, id)
}

export function trackConfirmSpecs(state: ComboState, { row }: Tap) {
  const { selectMap, rows } = shownPortion(state)
  const namesOf = (wanted: (entry: SelectEntry, rowId: string) => unknown) =>
    Object.entries(selectMap)
      .flatMap(([rowId, entries = []]) => entries.filter((entry) => entry.name && wanted(entry, rowId)))
      .map(({ name }) => name)
      .join('/')
  const prefix = `app_${state.params.brand || 'qvpd'}_`
  if (row.isModify) {
    const massage = namesOf((_entry, rowId) => rows.some(({ id, isModify }) => isModify && id === rowId))
    return tdTracker.onEvent('foodspecifications_specialneeds_click', '点击特殊需求', { massage }, prefix)
  }
  const params = { massage: namesOf(() => true), pizzabase: namesOf((entry) => !entry.isCondiment) }
  tdTracker.onEvent('foodspecifications_norms_click', '点击选规格', params, prefix)
}

const withDiyTab = (state: ComboState) => ({
  ...productParams(state),
  ...(state.product.diyFlag === 'Y' && { tab: RECOMMENDED_TAB }),
})

export function trackCollection(state: ComboState) {
  const switched = isFavourite(state) ? 'no' : 'yes'
  trackClick('foodnorms_collection', { ...withDiyTab(state), switch: switched }, switched)
}

export const trackBack = (state: ComboState) =>
  trackClick('foodnorms_back', withDiyTab(state), labelOf(state.product))

export function trackConfirmAction(state: ComboState, tabIndex: number) {
  const params = {
    ...getCommonEventParams(state, { subProduct: true }),
    tab: TAB_LABELS[tabIndex],
    tick: isFavourite(state) ? 'yes' : 'no',
    message: buildSpecsInfo(shownPortion(state).lines).replaceAll('/', '_'),
  }
  trackClick(state.params.isSetMeal ? 'foodnorms_ok' : 'foodnorms_addtocart', params, params.product)
}

export function pictureExposures(state: ComboState, tabIndex: number) {
  const { product, type, uniqueid } = getCommonEventParams(state)
  const [variant, ...items] = state.portions[0].lines
  const options = variant.viewOptionValues?.map(({ optionId }) => optionId) ?? []
  const message = `${options.join('_')}_${items.flatMap(({ count, linkId }) => (count ? linkId : [])).join('_')}`
  const tab = TAB_LABELS[tabIndex]
  return {
    area: exposureOf('foodnorms_tabpage', { product, type, tab }, `foodnorms_tabpage_${product}_${tab}`),
    picture: exposureOf(
      'foodnorms_product',
      { product, type, uniqueid, message },
      `foodnorms_product_${tabIndex}`,
    ),
  }
}

export const longPicloggerParams = ({ product }: ComboState, index: number, count: number) =>
  exposureOf('foodnorms_belowlongpicture', {
    ...getTDParams(product),
    num: `${index + 1}_${count}`,
    uniqueid: mealUniqueId(),
  })

/** "name_id", with "NULL" for a half that is missing. */
function normalised(value = ''): string {
  const cut = value.includes('_') ? value.lastIndexOf('_') : value.length
  return [value.slice(0, cut), value.slice(cut + 1)]
    .map((half) => (['', 'undefined', 'null'].includes(half) ? 'NULL' : half))
    .join('_')
}

export function buildArrivalReminderTrackingInfo(state: ComboState, { subscribed }: ReminderViewModel) {
  const portion = shownPortion(state)
  const { lines, selectMap } = portion
  const { product, combo, pizzabase, subproduct } = getCommonEventParams(state, { subProduct: true })
  const eventId = subscribed ? 'foodnorms_setupreminders' : 'foodnorms_arrivalnotice'
  const params = {
    product: normalised(product),
    combo: normalised(combo),
    pizzabase: normalised(pizzabase ?? (isPizza(lines[0]) ? baseOf(portion) : undefined)),
    subproduct: normalised(subproduct),
    type: state.params.isSetMeal ? '套餐内' : '套餐外',
    tab: compareCanCollect(selectMap, state.recommended.selectMap) ? RECOMMENDED_TAB : '我的喜好',
  }
  return [eventId, params, `${eventId}_${state.product.linkId}_${lines[0].linkId}`] as const
}
