import { Popup } from '@/qv/ordering-shared/popups/Popup'
import { popName } from '@/qv/ordering-shared/popups/popLayers'
import '@/qv/stores/core/popLoader'

/** The pick-up time popup of a page on which a store is chosen. */
export function StoreTimePopup({ scene }: { scene: string }) {
  return (
    <Popup name={popName(scene, 'store_time')} kind="store_time" load={() => import('./StoreTimePicker')} />
  )
}
