/*
 * Picks the card for an order by its renderType, which also narrows the record to the type that
 * card takes. memo compares item by reference, so a changed order must arrive as a new object.
 */
import { memo } from 'react'
import type { ListedOrder } from '@/qv/newOrderList/records/items'
import { NewRetailOrderItem } from './NewRetailOrderItem'
import { OrderItem } from './OrderItem'
import { ScanOrderItem } from './ScanOrderItem'
import { VmallOrderItem } from './VmallOrderItem'

/** An order's card; it is drawn again only when its own record changes. */
export const ListItem = memo(function ListItem({ item }: { item: ListedOrder }) {
  switch (item.renderType) {
    case 'order':
      return <OrderItem item={item} />
    case 'newRetail':
      return <NewRetailOrderItem item={item} />
    case 'scan':
      return <ScanOrderItem item={item} />
    case 'vmall':
      return <VmallOrderItem item={item} />
  }
})
