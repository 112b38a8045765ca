import type { ReactNode } from 'react'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import type { ComboParams } from '@/qv/product-detail/state/openParams'
import { ComboView } from './ComboView'
import { type ComboState, formatData } from './comboState'
import { canConfirm, getterDisplayedPrices, payloadOf } from './confirm'

let openings = 0

/** Unasked, a set meal takes the customer's favourite only where it costs no more than the dish as its card names it. */
function takenUnasked(start: ComboState): ComboState {
  if (start.params.updateInfo?.data?.length) return start
  const usual = { ...start, portions: [start.recommended] }
  const costOf = (state: ComboState) => getterDisplayedPrices(state).main?.amount ?? 0
  return costOf(start) > costOf(usual) ? usual : start
}

/** The popup for a product; nothing when a set meal could take the dish as it comes, without asking. */
export function openCombo(params: ComboParams, detail: ProductDetail, onClose: () => void): ReactNode {
  const start = { ...formatData(params, detail), ...params.comboState }
  if (start.portions.some(({ lines }) => lines.length === 0))
    throw new Error(`The product ${detail.linkId} has nothing to choose from`)

  const isAutomatic = Boolean(params.isSetMeal) && params.updateInfo?.type !== '2'
  if (isAutomatic && start.portions[0].hasDefaults && !start.isFavouriteStale && canConfirm(start)) {
    // No sheet has to leave first, and the tap is to show at once.
    params.onConfirm?.(payloadOf(takenUnasked(start)))
    return
  }
  return <ComboView key={++openings} start={{ ...start, stopAddToCart: isAutomatic }} onClose={onClose} />
}
