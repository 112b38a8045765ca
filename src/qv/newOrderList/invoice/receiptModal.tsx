import { whenPageChanges } from '@/platform/navigation/container'
import { mountOverlay } from '@/platform/overlay'
import { ReceiptDialog, type ReceiptDialogTexts } from './ReceiptDialog'

interface Answer {
  confirm: boolean
  cancel: boolean
}

let isOpen = false

export const receiptModal = {
  /** Answers when the dialog has gone, which it does with its page; with nothing when another one is open. */
  async showModal(texts: ReceiptDialogTexts): Promise<Answer | undefined> {
    if (isOpen) return
    isOpen = true
    return new Promise((resolve) => {
      const leaving = (by?: keyof Answer) => () => {
        stopWatching()
        overlay.destroy()
        isOpen = false
        resolve({ confirm: by === 'confirm', cancel: by === 'cancel' })
      }
      const overlay = mountOverlay(
        <ReceiptDialog
          {...texts}
          onConfirm={leaving('confirm')}
          onCancel={leaving('cancel')}
          onClose={leaving()}
        />,
      )
      // The phone's tabs stay in reach below it.
      const stopWatching = whenPageChanges(leaving())
    })
  },
}
