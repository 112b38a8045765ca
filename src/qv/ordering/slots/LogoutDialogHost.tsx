import { ModalTip, type ModalTipHandle } from '@/qv/common-components/common/modal-layer/ModalTip'
import { DataControl } from '@/qv/ordering/core/DataControl'

function publish(dialog: ModalTipHandle | null) {
  DataControl.setLayers({ logout_continer_modal_tip: dialog ?? undefined })
}

/** Holds the dialog that asks before signing out. */
export default function LogoutDialogHost() {
  return <ModalTip ref={publish} />
}
