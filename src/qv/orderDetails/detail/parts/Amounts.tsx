import { useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { isIOS, rpx } from '@/common/base-core/metrics'
import { sumOf } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { TotalDiscountLayer } from '@/qv/common-components/advanced/TotalDiscountLayer'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { isUnpaid } from '@/qv/orderDetails/model/status/keys'
import { orderDetailTracker } from '@/qv/orderDetails/tracking'
import { separateLightPrice as yuan } from '@/qv/ordering-shared/priceCalculation'

const paidOf = ({ formattedItems }: ShownOrder) =>
  sumOf(formattedItems.payInfoArr, ({ realPrice, quantity }) => realPrice * quantity)

function totalLabel(order: ShownOrder): string {
  const { orderStatus, orderInfo, formattedItems } = order
  const { payInfoArr, totalFee } = formattedItems
  // An order may have ended before the rest of it was paid.
  const isPaidInPart = payInfoArr.length > 0 && paidOf(order) < totalFee
  if (isUnpaid(orderStatus.key)) return orderInfo.payment ? '合计' : '应付'
  return orderInfo.payment && !isPaidInPart ? '实付' : '合计'
}

/** Fees, amounts off, and the total. */
export function Amounts({ order }: { order: ShownOrder }) {
  const { feeArr, discountArr, totalDiscountInfo, totalFee } = order.formattedItems
  const discounts = useRef<SlideUpLayerHandle>(null)
  const saved = totalDiscountInfo.totalDiscountAmount
  const paid = paidOf(order)
  return (
    <View style={styles.amounts}>
      {feeArr.map(({ id, nameCN, price, realPrice, quantity }) => (
        <View key={id} style={styles.row}>
          <Text style={styles.name}>{nameCN}</Text>
          {price > realPrice && <Text style={styles.former}>¥{yuan(price * quantity)}</Text>}
          <Text style={styles.amount}>¥{yuan(realPrice * quantity)}</Text>
        </View>
      ))}
      {discountArr.map(({ id, nameCN, realPrice, quantity }) => (
        <View key={id} style={styles.row}>
          <Text style={styles.name}>{nameCN}</Text>
          <Text style={[styles.amount, styles.off]}>-¥{yuan(Math.abs(realPrice * quantity))}</Text>
        </View>
      ))}
      <View style={styles.total}>
        {saved ? (
          <Pressable role="button" onPress={() => discounts.current?.openAction()} style={styles.saved}>
            <Text style={styles.label}>
              已优惠 <Text style={styles.off}>¥{yuan(saved)}</Text>
            </Text>
            <QVIcon type="arrow-right" size={26} color={colors.textFaint} />
          </Pressable>
        ) : null}
        {totalFee !== undefined && (
          <>
            <Text style={styles.label}>{totalLabel(order)}</Text>
            <QVPrice price={yuan(totalFee)} size={40} priceStyle={styles.totalPrice} />
          </>
        )}
      </View>
      {isUnpaid(order.orderStatus.key) && paid > 0 && (
        <Text style={[styles.label, styles.rest]}>
          已支付 ¥{yuan(paid)}，还需支付 <Text style={styles.off}>¥{yuan(totalFee - paid)}</Text>
        </Text>
      )}
      <SlideUpLayer ref={discounts}>
        <TotalDiscountLayer
          pageType="orderdetails"
          report={orderDetailTracker.onEvent}
          brand="QV"
          totalDiscountInfo={totalDiscountInfo}
          bottomHeight={184}
          containerStyle={styles.sheet}
          appCouponTag={order.isFriendTake ? '' : order.cmsData.appCouponTag}
          closeAction={() => discounts.current?.closeAction()}
        />
      </SlideUpLayer>
    </View>
  )
}

const styles = StyleSheet.create({
  amounts: { gap: rpx(20) },
  row: { flexDirection: 'row', alignItems: 'baseline', gap: rpx(12) },
  name: { flex: 1, color: '#333333', fontSize: rpx(26) },
  amount: { color: colors.text, fontSize: rpx(28), fontWeight: '500' },
  former: { color: colors.textFaint, fontSize: rpx(22), textDecorationLine: 'line-through' },
  off: { color: colors.kitRed },
  total: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'flex-end',
    gap: rpx(8),
    paddingVertical: rpx(22),
    borderTopWidth: 0.5,
    borderColor: colors.line,
  },
  saved: { flexDirection: 'row', alignItems: 'center', marginRight: rpx(12) },
  label: { color: colors.textSoft, fontSize: rpx(26) },
  rest: { marginTop: rpx(-28), marginBottom: rpx(22), textAlign: 'right' },
  totalPrice: { color: '#111111' },
  sheet: { paddingBottom: rpx(isIOS ? 174 : 164) },
})
