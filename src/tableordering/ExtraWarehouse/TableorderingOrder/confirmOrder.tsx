/*
 * Lays out the confirm page from the order in the store: table, dishes and extra offers in the
 * body, hints and the pay bar in the footer, sheets and toasts outside both. The hook supplies the
 * controller, which gets hold of the hot level layer through its ref and answers the main button.
 * Whether the order has dishes, is fully placed or is partly paid decides which of these pieces
 * appear.
 */
import { paysFirst } from '@table/state/orders/paysFirst'
import { paidPart } from '@table/state/orders/promotions'
import { DiscountCenterHost } from '@tableKit/coupon/DiscountCenterHost'
import { Beans } from '@tableKit/kit/Beans'
import { SinglePageHost } from '@tableKit/singlePage/SinglePageHost'
import { useRef, useState } from 'react'
import { View } from 'react-native'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { MateToasts } from '@/tableordering/ExtraWarehouse/TableorderingMain/layers/MateToasts'
import { FloatingTip, type RowPlaces } from './bill/FloatingTip'
import { ConfirmPrimeCard } from './bill/prime/ConfirmPrimeCard'
import { SettlementOrderContent } from './bill/SettlementOrderContent'
import { SettlementTradeUp } from './bill/tradeUp/SettlementTradeUp'
import { CardNotice } from './confirm/CardNotice'
import { OrderGuide } from './confirm/OrderGuide'
import { isAllPlaced } from './confirm/TableConfirm'
import { onBack, toHome, useConfirmOrder } from './confirm/useConfirmOrder'
import { EmptyOrder } from './frame/EmptyOrder'
import { NonMemberOrderBar } from './frame/NonMemberOrderBar'
import { OrderPageFrame } from './frame/OrderPageFrame'
import { PayBar } from './frame/PayBar'
import { StoreTableInfo } from './frame/StoreTableInfo'
import { VGoldSheet } from './settlement/VGoldExchangePanel'
import { VGoldUseRuleSheet } from './settlement/VGoldUseRuleSheet'
import { HotLevelLayer } from './spiciness/HotLevelLayer'

/** Where the table's new dishes are looked through before the kitchen gets them. */
export default function ConfirmOrderPage() {
  const confirm = useConfirmOrder()
  // Kept apart from the order below to tell two cases: undefined means that there is no order in
  // the store, and neither bill nor empty notice shows; an order with zero items shows the empty
  // notice and no footer content.
  const known = useAppSelector(({ orders }) => orders.order)
  // The last dish may have sold out, or been taken off by a deskmate.
  const order = known?.items.length ? known : undefined
  // Used only once all is placed; a missing or empty text falls back to the built-in one.
  const nextText = useAppSelector(
    ({ misc }) => misc.miscSwitch.miscMap?.confirm_order_btn_config?.btnTxtAfter,
  )
  // Once a part is paid, the bill stays as it is.
  const takesMore = order && paidPart(order) === 0
  // Filled by the ref callback below and read by the floating tip. It is a ref, so noting a view
  // does not render the page again.
  const places = useRef<RowPlaces>({})
  // Exactly at the top the offset is 0 and this stays false, as it does for a negative offset when
  // the page is pulled down.
  const [isScrolled, setScrolled] = useState(false)
  // With 20 already paid, takesMore is false: the tip, the sign-in strip, the prime card, the
  // trade-up and the add-dish button go, while the bill and the pay bar stay.
  return (
    <OrderPageFrame
      title="确认订单"
      onBack={onBack}
      onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > 0)}
      renderFooter={
        order && (
          <>
            {takesMore && <FloatingTip order={order} places={places} isScrolled={isScrolled} />}
            <OrderGuide isWanted={!isAllPlaced(order) && !paysFirst(order)} />
            {takesMore && <NonMemberOrderBar />}
            <CardNotice order={order} />
            <PayBar
              order={order}
              title={isAllPlaced(order) ? nextText || '下一步' : '去下单'}
              onPress={confirm.gotoPayorder}
              onAddDish={takesMore ? toHome : undefined}
            />
          </>
        )
      }
      renderOutside={
        <>
          <DiscountCenterHost fromPageName="confirmOrder" />
          <VGoldSheet />
          <VGoldUseRuleSheet />
          <HotLevelLayer ref={confirm.setHotLevelLayer} />
          <SinglePageHost />
          <Beans />
          <MateToasts place="confirmOrder" />
        </>
      }
    >
      {order && (
        <>
          <StoreTableInfo order={order} />
          <SettlementOrderContent order={order} distinguishOrdered />
          <View
            ref={(view) => {
              // React passes null when the view goes, which clears the place too.
              places.current.prime = view
            }}
          >
            {takesMore && <ConfirmPrimeCard order={order} />}
          </View>
          {takesMore && <SettlementTradeUp order={order} />}
        </>
      )}
      {known && !order && <EmptyOrder />}
    </OrderPageFrame>
  )
}
