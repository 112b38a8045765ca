import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { TitleWrapper } from '@/qv/orderDetails/components/TitleWrapper'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { formatStampToDate } from '@/qv/orderDetails/model/times'
import { DataControl } from '@/qv/orderDetails/state/DataControl'

function rowsOf({ orderInfo, orderItemsData: { bookingDate, cancelReason } }: ShownOrder) {
  const type = DataControl.getCurrentType()
  const wanted = bookingDate ? formatStampToDate(bookingDate) : type === '0' && '尽快送达'
  const numbers = orderInfo.orderNo.map(({ name, value }) => [
    orderInfo.orderNo.length > 1 ? `${name}单号` : '交易单号',
    value,
  ])
  return [
    ['订单编号', orderInfo.orderId],
    ['下单时间', orderInfo.orderDate],
    [type === '0' ? '送达时间' : '取餐时间', wanted],
    ['取餐方式', type === '1' && orderInfo.packType],
    ['支付方式', orderInfo.payment],
    ...numbers,
    ['餐具', orderInfo.tableware],
    ['备注', orderInfo.remark],
    ['取消原因', cancelReason],
  ].filter(([, value]) => value)
}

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
  label: { color: '#888888', fontSize: rpx(28) },
  value: { flexShrink: 1, maxWidth: '75%', color: '#333333', fontSize: rpx(28), textAlign: 'right' },
  remark: { maxWidth: '80%' },
})
