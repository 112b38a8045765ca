import { View } from 'react-native'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { DiscountCenterHost } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/coupon/DiscountCenterHost'
import { SinglePageHost } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/singlePage/SinglePageHost'
import { MateToasts } from '@/tableordering/ExtraWarehouse/TableorderingMain/layers/MateToasts'
import { SettlementOrderContent } from './bill/SettlementOrderContent'
import { EmptyOrder } from './frame/EmptyOrder'
import { OrderPageFrame } from './frame/OrderPageFrame'
import { PayBar } from './frame/PayBar'
import { StoreTableInfo } from './frame/StoreTableInfo'
import { paysFirst } from './paysFirst'
import { CookingStatus } from './settlement/CookingStatus'
import { useSettlement } from './settlement/useSettlement'

/** Where the table's order is paid: before the kitchen starts, or when all have eaten. */
export default function TableSettlementPage() {
  const { pay, hasLoaded } = useSettlement()
  const order = useAppSelector(({ orders }) => orders.order)
  const hasLines = Boolean(order?.items.length)
  const isPlaced = order && !paysFirst(order)
  return (
    <OrderPageFrame
      title="确认订单"
      onBack={() => nav.navigateBack()}
      renderFooter={order && hasLines && <PayBar order={order} title="去支付" onPress={pay.pay} />}
      renderOutside={
        <>
          <DiscountCenterHost fromPageName="settlement" />
          <SinglePageHost />
          <MateToasts place="settlement" />
        </>
      }
    >
      {order && hasLines && (
        <View>
          <StoreTableInfo order={order}>{isPlaced && <CookingStatus />}</StoreTableInfo>
          <SettlementOrderContent order={order} distinguishOrdered={false} />
        </View>
      )}
      {hasLoaded && !hasLines && <EmptyOrder />}
    </OrderPageFrame>
  )
}
