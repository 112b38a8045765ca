import { tdEvent } from '@/qv/ordering/core/BaseSdk'
import { DataControl } from '@/qv/ordering/core/DataControl'
import RedirectPage from './redirect'

function noteOldLink() {
  tdEvent('oldwx_adapt')
  DataControl.setValues('isFromOldMenu', true)
}

/** The menu's former address, whose visitors are counted. */
export default function OldMenuPage() {
  return <RedirectPage before={noteOldLink} />
}
