/*
 * Handles a tap on a pay type: it either explains a refusal in a toast or writes the new selection
 * to the visit. Taps are ignored while loading, during a payment and after it.
 */
import { layoutService } from '@/common/base-core/layoutService'
import type { CashierVisit } from '@/common/cashier/CashierVisit'
import { cashierTdsdk, TDPAYTYPESKEYS } from '@/common/cashier/tracking'
import type { PayType } from './records'
import { refusalOfTap, selectionAfterTap, TOO_MANY, withSelection } from './selection'

export function payTypeItemClick(visit: CashierVisit, payType: PayType) {
  const { state } = visit
  if (!state.ready || state.payLock || state.payFinished) return
  const refusal = refusalOfTap(state, payType)
  const key = TDPAYTYPESKEYS[payType.code]
  // A tap refused for being one method too many is still counted as interest in that channel;
  // other refusals are not.
  if (key && (refusal === undefined || refusal === TOO_MANY)) cashierTdsdk.onEvent(`cashier_${key}_click`)
  if (refusal !== undefined) return void layoutService.toast(refusal)
  visit.set(withSelection(state, selectionAfterTap(state, payType.code)))
}
