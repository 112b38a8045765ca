import { type ConfirmParams, globalActions, tableGlobal } from '@table/state/global/slice'
import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import { showToast } from '@/platform/feedback'
import { mountOverlay, type Overlay } from '@/platform/overlay'
import { TableDialog } from './TableDialog'

/** A toast without a time stays so long, in ms. */
const usualToast = 3000

/** After a dialog has closed the next one waits so long, in ms: a second tap is not meant for it. */
const betweenDialogs = 300

let dialog: Overlay | undefined
let drawn: ConfirmParams | undefined

function drawDialog() {
  const [wanted] = tableGlobal().confirms
  if (wanted === drawn) return
  const isFirst = !drawn
  drawn = wanted
  dialog?.destroy()
  dialog = undefined
  if (!wanted) return
  const draw = () => {
    if (drawn !== wanted) return
    dialog = mountOverlay(<TableDialog {...wanted} />, () => {
      store.dispatch(globalActions.hideConfirm(wanted))
      wanted.onBroken?.()
    })
  }
  if (isFirst) draw()
  else setTimeout(draw, betweenDialogs)
}

/** Shows what the table's state says of dialogs, toasts and waiting. */
export function drawFeedback() {
  let hideLoading: (() => void) | undefined
  let toasted = tableGlobal().toastParams

  store.subscribe(() => {
    const { toastFlag, toastParams, loadingCount } = tableGlobal()
    drawDialog()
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
