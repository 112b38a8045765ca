import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import { showToast } from '@/platform/feedback'
import { mountOverlay, type Overlay } from '@/platform/overlay'
import {
  type ConfirmParams,
  globalActions,
  tableGlobal,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/slice'
import { hideConfirm } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'

/** A toast without a time stays so long, in ms. */
const usualToast = 3000

let dialog: Overlay | undefined
let drawn: ConfirmParams | null = null

/** The dialog's script comes with the first dialog; by then another one may be asked for, or none. */
async function drawDialog() {
  const { TableDialog } = await import('./TableDialog')
  const { confirmVisible, confirmParams } = tableGlobal()
  const wanted = confirmVisible ? confirmParams : null
  if (wanted === drawn) return
  drawn = wanted
  dialog?.destroy()
  dialog = wanted ? mountOverlay(<TableDialog {...wanted} />) : undefined
}

/** Shows what the table's state says of dialogs, toasts and waiting. */
export function drawFeedback() {
  let hideLoading: (() => void) | undefined
  let toasted = tableGlobal().toastParams

  store.subscribe(() => {
    const { confirmVisible, confirmParams, toastFlag, toastParams, loadingCount } = tableGlobal()
    if ((confirmVisible ? confirmParams : null) !== drawn)
      drawDialog().catch((error) => {
        console.warn('The dialog could not be shown.', error)
        hideConfirm()
      })
    if (loadingCount > 0) hideLoading ??= layoutService.showLoading()
    else {
      hideLoading?.()
      hideLoading = undefined
    }
    if (toastFlag && toastParams && toastParams !== toasted) {
      toasted = toastParams
      const { duration = usualToast, icon = 'none', ...toast } = toastParams
      void showToast({ ...toast, icon, duration })
      setTimeout(() => {
        if (tableGlobal().toastParams === toastParams) store.dispatch(globalActions.hideToast())
      }, duration)
    }
  })
}
