import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { throttle } from '@/platform/callLimits'
import { calculate_appearance_config } from '@/qv/common-components/common/appearanceConfig'
import type { ComboParams, DoublePizzaParams, MealParams, SingleParams } from './openParams'
import {
  componentsData,
  updateComboParams,
  updateDoublePizzaParams,
  updateMealParams,
  updateMealSingleParams,
  updateSingleParams,
} from './slice'

/** The four ways into the product pages: each leaves the parameters in the store and shows the page or layer. */

export interface ComboViewHandle {
  openAction(options: { nameCn: string }): void
}

export interface SingleLayerHandle {
  /** It is shown or loading. */
  readonly isRender: boolean
  openAction(options: { pageFrom?: 'meal' | 'TRADEUP' }): void
}

const nameOf = ({ preDetailInfo: known, detailInfo }: Pick<MealParams, 'preDetailInfo' | 'detailInfo'>) =>
  known?.remarkNN || known?.nameCn || known?.nameCN || detailInfo?.nameCn || ''

/** The service's codes for a product that is sold out or off the menu. */
const isUnavailable = (code: unknown) => /^33\d*535[58]$/.test(String(code))

const firstOfBurst = { trailing: false }

/** The customisation popup, without parameters as it was last. `jumpComboView.cancel()` lets the next call through at once. */
export const jumpComboView = throttle(
  ({ combo_view_ref, ...given }: ComboParams & { combo_view_ref?: ComboViewHandle | null }) => {
    const params = Object.keys(given).length > 0 ? given : (componentsData().combo ?? {})
    store.dispatch(updateComboParams(params))
    const { isSetMeal, detailInfo } = params
    if ((detailInfo?.isSoldOut && !isSetMeal) || isUnavailable(detailInfo?.response_code)) return
    combo_view_ref?.openAction({ nameCn: nameOf(params) })
  },
  400,
  firstOfBurst,
)

export const jumpSinglePop = throttle(
  ({
    single_ref,
    _pageFrom,
    ...params
  }: SingleParams & { single_ref?: SingleLayerHandle | null; _pageFrom?: 'meal' | 'TRADEUP' }) => {
    if (!single_ref || single_ref.isRender) return
    store.dispatch((_pageFrom === 'meal' ? updateMealSingleParams : updateSingleParams)(params))
    single_ref.openAction({ pageFrom: _pageFrom })
  },
  500,
  firstOfBurst,
)

export function jumpMealView(params: MealParams) {
  const skin_plus = params.skin_plus ?? calculate_appearance_config({ ids: [{ id: 'skin_plus' }] })[0]
  store.dispatch(updateMealParams({ ...params, skin_plus }))
  return nav.navigateTo('@/qv/product-detail/pages/meal', { name: nameOf(params) })
}

export function jumpDoublePizzaView(params: DoublePizzaParams) {
  store.dispatch(updateDoublePizzaParams(params))
  return nav.navigateTo('@/qv/product-detail/pages/doublePizza', { name: nameOf(params) })
}
