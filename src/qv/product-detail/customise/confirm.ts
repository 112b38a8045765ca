import { store } from '@/common/base-core/store/store'
import { buildSpecsInfo } from '@/qv/product-detail/model/portion'
import type { CardChoice, ComboConfirmPayload } from '@/qv/product-detail/state/openParams'
import { componentsData, updateComboParams } from '@/qv/product-detail/state/slice'
import { checkCanConfirm } from './buildPortion'
import { type ComboState, isEdit, shownPortion } from './comboState'
import { computeDisplayedPrices, copiesLeft } from './prices'

export const getterDisplayedPrices = (state: ComboState) =>
  computeDisplayedPrices({
    ...state,
    lines: shownPortion(state).lines,
    promotion: componentsData().superMeal.superPromotion,
  })

export const canConfirm = ({ params, product, portions }: ComboState) =>
  portions.every(checkCanConfirm) &&
  !(params.isSetMeal && product.isSoldOut) &&
  (isEdit(params) || copiesLeft(params, product) >= 1)

export function payloadOf(state: ComboState, card: CardChoice = {}): ComboConfirmPayload {
  const { main } = getterDisplayedPrices(state)
  const prices = { displayed_prices: main?.amount, displayed_org_prices: main?.struck ?? 0 }
  const lists = state.portions.map(({ lines }) => lines.with(0, { ...lines[0], ...prices }))
  return {
    selectProductItemArrayList: lists,
    selectProductItemArr: lists[0],
    specsArr: buildSpecsInfo(shownPortion(state).lines),
    comboCount: state.comboCount,
    productDetail: state.product,
    stopAddToCart: state.stopAddToCart,
    ...card,
  }
}

/** Gives the result to whoever opened the popup. Answers false when they have not taken it. */
export async function handBack(state: ComboState, card: CardChoice): Promise<boolean> {
  const { onConfirm, isSetMeal, saveCombo = true } = state.params
  const payload = payloadOf(state, card)
  if (saveCombo)
    store.dispatch(updateComboParams({ ...state.params, comboState: { portions: state.portions } }))
  if (!isSetMeal) return (await onConfirm?.(payload)) !== false
  // A set meal takes every dish, and shows it once the popup is on its way out.
  setTimeout(() => onConfirm?.(payload), 100)
  return true
}
