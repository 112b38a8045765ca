import { menuActions, type SelectedFood } from '@table/state/menu/slice'
import type { FrontExtend, TableOrder, TableOrderItem } from '@table/wire/order'
import { store } from '@/common/base-core/store/store'
import { fieldsOf } from '@/common/network/unpacked'
import { getDiscountType } from './discountType'
import { ordersState, tableOrder } from './slice'

function unitsOf(line: TableOrderItem, inPanel: boolean): SelectedFood[] {
  const { groupId = '', makeUpFlag = '', currentPopMakeUpFlag = '' } = fieldsOf<FrontExtend>(line.frontExtend)
  const unit: SelectedFood = {
    childrenClassId: line.childrenClassId,
    classId: line.classId,
    linkId: String(line.linkId),
    price: line.price,
    discountPrice: line.realPrice,
    groupId: inPanel ? groupId : line.groupId,
    isPlacedItem: line.isPlacedItem,
    systemId: line.systemId,
    discountType: getDiscountType(line),
    isMenuDiscount: line.isMenuDiscount,
    promotionCode: line.promotionCode,
    makeUpFlag,
    currentPopMakeUpFlag,
    userInfoUserCode: line.userInfo?.userCode ?? '',
    dinerId: line.userInfo?.id,
    // A level of spiciness costs nothing anyway.
    isOffered: Boolean(line.couponCode) || (line.realPrice === 0 && line.price > 0),
    itemId: line.itemId,
  }
  return Array.from({ length: line.quantity }, () => ({ ...unit }))
}

/** What the menu shows as chosen: one record for each piece of the order. */
export function converOrderToMenuMap(order: Partial<TableOrder> | null = tableOrder()) {
  if (!order?.orderId) return
  const { selectOrderVisible } = ordersState()
  const units = (order.items ?? []).flatMap((line) => unitsOf(line, selectOrderVisible))
  for (const { orderDiscount, productDiscount, discountAmount = 0 } of order.usedPromotions ?? [])
    if (orderDiscount && !productDiscount && units[0]) units[0].discountPrice -= discountAmount
  store.dispatch(menuActions.updateSelectedFoodList(units))
}
