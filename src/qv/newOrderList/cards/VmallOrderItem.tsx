/*
 * Draws the card of a V-gold mall order: time and status, one row for each line, the amount paid
 * and the buttons. Whether the order is unpaid decides both where a tap on the card leads and
 * whether a pay button appears. Price is shared by the lines and the total, so gold and money are
 * formatted alike. Orders with isCouponsToBuy show no amounts.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { orderStatusLists } from '@/qv/newOrderList/constants'
import vGold from '@/qv/newOrderList/img/vGold.svg'
import { Picture } from '@/qv/newOrderList/Picture'
import type { MallLine, MallListItem } from '@/qv/newOrderList/records/items'
import { formatTime } from '@/qv/newOrderList/times'
import type { ButtonRecord } from '@/qv/newOrderList/wire'
import { ButtonRow } from './parts/ButtonRow'
import { Card, useOpening } from './parts/Card'
import { StatusLine } from './parts/CardHeader'

const mall = 'qvapplinkurl://t1/QV_MUBE_VMALL'

const isUnpaid = ({ orderStatus }: MallListItem) => orderStatus === 'ORDER_CREATED'

/**
 * Only 'ordinaryOrder' is sent as 'cash'; any other orderType, a missing one included, is sent as
 * 'nocash'.
 */
const orderPage = (name: string, { orderId, orderType }: MallListItem) => ({
  url: `${mall}/@/qv/vmall/order/${name}`,
  body: { orderId, payType: orderType === 'ordinaryOrder' ? 'cash' : 'nocash' },
})

/**
 * The channel and order id are given twice, in the query and in the body, and the two must agree.
 */
const paymentPage = ({ orderId }: MallListItem) => ({
  url: `${mall}/publicPaymentHome?payChannel=mall&orderId=${orderId}`,
  body: { payChannel: 'mall', orderId },
})

/**
 * An unpaid order opens the payment page instead of its detail, the same page that the pay button
 * leads to.
 */
const openOrder = (order: MallListItem) =>
  nav.navigateWithAction(isUnpaid(order) ? paymentPage(order) : orderPage('Detail', order))

function buttonsOf(order: MallListItem): ButtonRecord[] {
  const invoices = { url: 'qvapplinkurl://t1/QV_Mube_Receipt/receiptMallOrderList' }
  // Conditions that fail leave a falsy entry, which flatMap replaces with an empty array, so the
  // buttons that remain keep this order.
  return [
    order.dispatchBill && { buttonDesc: '查看物流', buttonLink: orderPage('ExpressInfo', order) },
    order.showReceipt && { buttonDesc: '去开发票', buttonLink: invoices },
    isUnpaid(order) && { buttonDesc: '立即支付', buttonLink: paymentPage(order), isRed: 'true' },
  ].flatMap((button) => button || [])
}

/**
 * A paid coupon order reads as exchanged; other cases take their text from orderStatusLists, where
 * a missing status is looked up as ''.
 */
const statusOf = ({ isCouponsToBuy, orderStatus = '' }: MallListItem) =>
  isCouponsToBuy && orderStatus === 'ORDER_PAID_SUCCESS' ? '兑换成功' : orderStatusLists[orderStatus]

/** V-gold, money, or both. */
function Price({ gold, fen, style }: { gold?: number; fen?: number; style: StyleProp<TextStyle> }) {
  // Gold is tested against undefined, so 0 is still drawn, whereas money of 0 is left out. Gold
  // 100 with 1990 fen reads 100, the icon, then +¥19.90; without gold the plus sign goes too.
  const hasGold = gold !== undefined
  return (
    <View style={styles.price}>
      {hasGold && <Text style={style}>{gold}</Text>}
      {hasGold && <Picture uri={vGold} width={rpx(26)} label="V金" />}
      {fen ? <Text style={style}>{`${hasGold ? '+' : ''}¥${(fen / 100).toFixed(2)}`}</Text> : null}
    </View>
  )
}

function Line({ line, order }: { line: MallLine; order: MallListItem }) {
  // itemKgold defaults to 0, so in an order that has gold a line without any shows 0. When the
  // order has no gold, the line gets undefined and shows money alone.
  const { prodName, isProm, quantity, itemKgold = 0, totalPrice, productImgUrl } = line
  return (
    <View style={styles.line}>
      <NetworkImage src={productImgUrl} mode="aspectFill" lazyLoad style={styles.picture} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {isProm && <Text style={styles.red}>赠品 </Text>}
          {prodName}
        </Text>
        {quantity > 0 && <Text style={styles.faint}>x{quantity}</Text>}
      </View>
      <View style={order.isCouponsToBuy && styles.unseen}>
        <Price gold={order.kgold ? itemKgold : undefined} fen={totalPrice} style={styles.amount} />
      </View>
    </View>
  )
}

/** An order of the V-gold mall, whose own bundle has the pages that the card leads to. */
export function VmallOrderItem({ item }: { item: MallListItem }) {
  // The key joins the item's id with the product name, so lines that share an itemOrderId stay
  // apart as long as their names differ.
  return (
    <Card item={item} onOpen={useOpening(item, openOrder)}>
      <View style={styles.header}>
        <Text style={styles.faint}>{formatTime(item.orderTime, 'YYYY-MM-DD HH:mm')}</Text>
        <StatusLine style={styles.red}>{statusOf(item)}</StatusLine>
      </View>
      {item.orderItems.map((line) => (
        <Line key={`${line.itemOrderId} ${line.prodName}`} line={line} order={item} />
      ))}
      {!item.isCouponsToBuy && (
        <View style={styles.paid}>
          <Text style={styles.amount}>实付：</Text>
          <Price gold={item.kgold || undefined} fen={item.subTotal} style={styles.total} />
        </View>
      )}
      <ButtonRow
        buttons={buttonsOf(item)}
        onPress={({ buttonLink }) => buttonLink && nav.navigateWithAction(buttonLink)}
      />
    </Card>
  )
}

/**
 * unseen hides a price but keeps its space, so the words beside it have the same width as on other
 * cards.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  faint: { color: colors.textFaint, fontSize: rpx(24) },
  red: { color: colors.brand },
  line: { flexDirection: 'row', alignItems: 'center', gap: rpx(20) },
  picture: { width: ypx(63), height: ypx(63), borderRadius: rpx(12), backgroundColor: colors.page },
  words: { flex: 1, gap: rpx(8) },
  name: { color: colors.text, fontSize: rpx(28) },
  price: { flexDirection: 'row', alignItems: 'center', gap: rpx(4) },
  amount: { color: colors.text, fontSize: rpx(24) },
  unseen: { visibility: 'hidden' },
  paid: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  total: { color: colors.text, fontSize: rpx(32), fontWeight: 'bold' },
})
