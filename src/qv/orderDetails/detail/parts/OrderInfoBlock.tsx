/*
 * Lists the facts of an order as rows of label and value. One function gathers all possible rows
 * in their fixed order and drops those without a value, and the block draws what is left.
 */
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { TitleWrapper } from '@/qv/orderDetails/components/TitleWrapper'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { hideDrActivityState } from '@/qv/orderDetails/model/status/keys'
import { dateOf } from '@/qv/orderDetails/model/times'
import { DataControl } from '@/qv/orderDetails/state/DataControl'

/** When the customer wants the food, or has got it; no time for an order that will not come. */
function timeOf({ orderItemsData: { bookingDate, completeTime }, orderStatus: { key = 0 } }: ShownOrder) {
  const type = DataControl.getCurrentType()
  // Returning nothing makes the whole time row disappear.
  if (type === ORDER_TYPE.TABLE || hideDrActivityState.includes(key)) return
  // The time of completion wins over the booked one.
  const time = completeTime || bookingDate
  // Without either time a delivery gets words instead, while a takeout gives false and loses the
  // row.
  return time ? dateOf(time) : type === ORDER_TYPE.DELIVERY && '尽快送达'
}

function rowsOf(order: ShownOrder) {
  const { orderInfo, orderItemsData } = order
  const type = DataControl.getCurrentType()
  // A single number has the general label. With two, named A and B, the labels are "A单号" and
  // "B单号", so they can be told apart.
  const numbers = orderInfo.orderNo.map(({ name, value }) => [
    orderInfo.orderNo.length > 1 ? `${name}单号` : '交易单号',
    value,
  ])
  // The filter at the end lets each row use false, an empty text or undefined for "not shown".
  return [
    ['订单编号', orderInfo.orderId],
    ['下单时间', orderInfo.orderDate],
    [type === ORDER_TYPE.DELIVERY ? '送达时间' : '取餐时间', timeOf(order)],
    ['取餐方式', type === ORDER_TYPE.TAKEOUT && orderInfo.packType],
    ['支付方式', orderInfo.payment],
    ...numbers,
    ['餐具', orderInfo.tableware],
    ['备注', orderInfo.remark],
    ['取消原因', orderItemsData.cancelReason],
  ].filter(([, value]) => value)
}

/**
 * The label "备注" is compared here to give remarks more width, so it must match the one in rowsOf.
 */
export function OrderInfoBlock({ order }: { order: ShownOrder }) {
  return (
    <TitleWrapper title="订单信息">
      {rowsOf(order).map(([label, value], place) => (
        <View key={place} style={styles.row}>
          <Text style={styles.label}>{label}</Text>
          <Text selectable style={[styles.value, label === '备注' && styles.remark]}>
            {value}
          </Text>
        </View>
      ))}
    </TitleWrapper>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: rpx(24), marginBottom: rpx(24) },
  label: { color: '#333333', fontSize: rpx(28) },
  value: { flexShrink: 1, maxWidth: '75%', color: '#333333', fontSize: rpx(28), textAlign: 'right' },
  remark: { maxWidth: '80%' },
})
