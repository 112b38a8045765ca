import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { navClose } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'
import { Headerhm } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/Header'

/** The restaurant, its table and the way out. */
export function MenuHeader() {
  const store = useAppSelector(({ orders }) => orders.order?.store)
  const title = [store?.storeName, store?.seatNum && `桌号${store.seatNum}`].filter(Boolean).join(' ')
  return <Headerhm title={title} onBack={navClose} />
}
