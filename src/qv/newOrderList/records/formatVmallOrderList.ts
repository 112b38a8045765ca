import { itemStatusLists, orderStatusLists, TAB } from '@/qv/newOrderList/constants'
import { hostOf } from '@/qv/newOrderList/service/hosts'
import { isWithinThreeMonths } from '@/qv/newOrderList/times'
import type { MallEntry } from '@/qv/newOrderList/wire'
import { type MallListItem, ordersIn } from './items'

const FREIGHT = '运费'

const pictureOf = (id?: string) =>
  id ? `${hostOf('vmallimg')}vmall/ui/product/vmallimage/list/${id}/${id}_list.png` : ''

function formatOrder({ orderItems, remote, ...order }: MallEntry, renderItemIndex: number): MallListItem {
  const lines = (orderItems ?? []).map((line, position) => {
    const more = remote?.orderItems?.[position]
    const statusText = itemStatusLists[line?.orderStatus ?? '']
    return { ...more, ...line, statusText, channels: more?.productChannelType ?? '' }
  })
  const goods = lines.filter(({ prodName }) => prodName !== FREIGHT)
  const shown = goods.filter(({ channels, orderId }) => orderId && !channels.includes('5'))
  const isPaid = ['交易成功', '支付成功'].includes(orderStatusLists[order.orderStatus ?? ''] ?? '')
  return {
    ...order,
    renderType: 'vmall',
    renderItemIndex,
    tabType: TAB.MALL,
    dispatchBill: lines.some(({ statusText }) => statusText === '已发货'),
    commentBtn: goods.every(({ statusText }) => statusText === '已发货' || statusText === '交易成功'),
    isCouponsToBuy: lines.some(({ productPojo }) => productPojo?.couponType === 'CouponsToBuy'),
    showReceipt:
      isPaid && isWithinThreeMonths(order.orderTime) && shown.some(({ channels }) => /[48]/.test(channels)),
    orderItems: shown.map((line) => ({
      prodName: line.prodName,
      itemKgold: order.orderType === 'ordinaryOrder' ? line.kgold : line.prodPoint,
      totalPrice: line.totalPrice,
      isProm: line.isProm === 'Y',
      productImgUrl: pictureOf(line.productPojo?.productId),
      itemOrderId: line.orderId ?? '',
      quantity: Number.parseInt(line.quantity ?? '', 10) || 0,
    })),
  }
}

export const formatVmallOrderList = (orders: MallEntry[] | undefined, startIndex: number): MallListItem[] =>
  ordersIn(orders).map((entry, position) => formatOrder(entry, startIndex + position))
