import type { ReactNode } from 'react'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import type { ComboParams } from '@/qv/product-detail/state/openParams'
import { ComboView } from './ComboView'
import { formatData } from './comboState'
import { canConfirm, payloadOf } from './confirm'

let openings = 0

/** The popup for a product; nothing when a set meal could take the dish as it comes, without asking. */
export function openCombo(params: ComboParams, detail: ProductDetail, onClose: () => void): ReactNode {
  const start = formatData(params, detail)
  if (start.portions.some(({ lines }) => lines.length === 0))
    throw new Error(`The product ${detail.linkId} has nothing to choose from`)

  const isAutomatic = Boolean(params.isSetMeal) && params.updateInfo?.type !== '2'
  if (isAutomatic && start.portions[0].hasDefaults && !start.isFavouriteStale && canConfirm(start)) {
    // No sheet has to leave first, and the tap is to show at once.
    params.onConfirm?.(payloadOf(start))
    return
  }
  return <ComboView key={++openings} start={{ ...start, stopAddToCart: isAutomatic }} onClose={onClose} />
}
