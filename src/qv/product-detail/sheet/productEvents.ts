import { env } from '@/common/base-core/env'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { calculate_base_params } from '@/qv/common-components/common/tracker/tracker'
import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import type { ProductDetail } from '@/qv/product-detail/model/records'

type Params = Record<string, unknown>

/** The two parts of a product's sheet. */
export const TAB_LABELS = ['我的定制', '商品详情'] as const

export const trackClick = (name: string, params: Params, id?: string) =>
  commonComponentsTracker.onEvent(name, { eventType: 'onClickEvent', params, options: { id } })

export const trackPage = (name: string, params: Params) =>
  commonComponentsTracker.onEvent(name, { eventType: 'onPageEvent', params })

export const trackExposure = (name: string, params: Params) =>
  commonComponentsTracker.onEvent(name, { eventType: 'onExposeEvent', params })

/** What an exposure view reports. */
export const exposureOf = (eventId: string, params: Params, id = 'default') =>
  calculate_base_params({
    scene: 'view',
    original_params: { eventId, params, options: { id, bl: env.configs.bl } },
  })

export type Exposure = ReturnType<typeof exposureOf>

export const labelOf = ({ nameCn = '', linkId = '' }: { nameCn?: string; linkId?: string }) =>
  `${nameCn}_${linkId}`

function kindOf({ priceMethod, menuFlag }: ProductDetail, inMeal: boolean) {
  if (inMeal) return priceMethod === PRICE_METHOD.BY_COUNT ? 'N件N折' : '套餐内单品'
  if (menuFlag === 'P') return '单品'
  return menuFlag.includes('M') ? '套餐' : '多规格'
}

export const getTDParams = (product: ProductDetail, inMeal = false) => ({
  type: kindOf(product, inMeal),
  product: labelOf(product),
})
