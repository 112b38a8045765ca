import { Beans } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/Beans'
import { SinglePageHost } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/singlePage/SinglePageHost'
import { CartBar } from './cart/CartBar'

/** What may come to lie over the menu. Each layer is fetched when it is first needed. */
export function MenuLayers() {
  return (
    <>
      <CartBar />
      <SinglePageHost />
      <Beans />
    </>
  )
}
