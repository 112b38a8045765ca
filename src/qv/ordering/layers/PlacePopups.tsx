import '@/qv/address/core/popLoader'
import { Popup } from '@/qv/ordering-shared/popups/Popup'
import { type PopKind, popName } from '@/qv/ordering-shared/popups/popLayers'
import { StorePopup } from '@/qv/stores/popups/StorePopup'
import { StoreTimePopup } from '@/qv/stores/popups/StoreTimePopup'

/** The sheets in which an address, a store or a time is chosen. Each is fetched when it is first opened. */
export function PlacePopups({ scene }: { scene: 'menu' | 'settlement' }) {
  const of = (kind: PopKind) => ({ kind, name: popName(scene, kind) })
  return (
    <>
      <Popup {...of('address')} load={() => import('@/qv/address/popups/AddressPicker')} />
      <Popup {...of('address_time')} load={() => import('@/qv/address/popups/AddressTimePicker')} />
      <Popup {...of('address_self')} load={() => import('@/qv/address/store-popups/SelfStorePicker')} />
      <Popup
        {...of('address_store')}
        height={364}
        load={() => import('@/qv/address/store-popups/StoreTypePicker')}
      />
      <StorePopup scene={scene} />
      <StoreTimePopup scene={scene} />
    </>
  )
}
