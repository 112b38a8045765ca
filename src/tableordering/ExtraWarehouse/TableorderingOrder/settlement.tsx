import { paysFirst } from '@table/state/orders/paysFirst'
import { paidPart } from '@table/state/orders/promotions'
import { ChooseGiftHost } from '@tableKit/chooseGift/ChooseGiftHost'
import { CollectOrderHost } from '@tableKit/collectOrder/CollectOrderHost'
import { DiscountCenterHost } from '@tableKit/coupon/DiscountCenterHost'
import { Beans } from '@tableKit/kit/Beans'
import { SinglePageHost } from '@tableKit/singlePage/SinglePageHost'
import { useRef, useState } from 'react'
import { View } from 'react-native'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { MateToasts } from '@/tableordering/ExtraWarehouse/TableorderingMain/layers/MateToasts'
import { FloatingTip, type RowPlaces, showRow } from './bill/FloatingTip'
import { SettlementPrimeCard } from './bill/prime/SettlementPrimeCard'
import { SettlementOrderContent } from './bill/SettlementOrderContent'
import { SettlementTradeUp } from './bill/tradeUp/SettlementTradeUp'
import { EmptyOrder } from './frame/EmptyOrder'
import { NonMemberOrderBar } from './frame/NonMemberOrderBar'
import { OrderPageFrame } from './frame/OrderPageFrame'
import { PayBar } from './frame/PayBar'
import { StoreTableInfo } from './frame/StoreTableInfo'
import { CookingStatus } from './settlement/CookingStatus'
import { MarkUpOrderTips } from './settlement/MarkUpOrderTips'
import { SettlementTaskCard } from './settlement/SettlementTaskCard'
import { useSettlement } from './settlement/useSettlement'
import { VGoldSheet } from './settlement/VGoldExchangePanel'
import { VGoldUseRuleSheet } from './settlement/VGoldUseRuleSheet'
import { HotLevelLayer } from './spiciness/HotLevelLayer'

/** Where the table's order is paid: before the kitchen starts, or when all have eaten. */
export default function TableSettlementPage() {
  const { pay, hasLoaded } = useSettlement()
  const order = useAppSelector(({ orders }) => (orders.order?.items.length ? orders.order : undefined))
  const places = useRef<RowPlaces>({})
  const [isScrolled, setScrolled] = useState(false)
  const isPlaced = order && !paysFirst(order)
  // Once a part is paid, the bill stays as it is.
  const takesMore = order && paidPart(order) === 0
  return (
    <OrderPageFrame
      title={isPlaced ? '结算订单' : '确认订单'}
      onBack={() => nav.navigateBack()}
      onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > 0)}
      renderFooter={
        order && (
          <>
            {takesMore && (
              <>
                <FloatingTip order={order} places={places} isScrolled={isScrolled} />
                <NonMemberOrderBar />
                <MarkUpOrderTips />
              </>
            )}
            <PayBar order={order} title="去支付" onPress={() => pay.pay(() => showRow(places, 'prime'))} />
          </>
        )
      }
      renderOutside={
        <>
          <DiscountCenterHost fromPageName="settlement" />
          <CollectOrderHost />
          <VGoldSheet />
          <VGoldUseRuleSheet />
          <HotLevelLayer ref={pay.setHotLevelLayer} />
          <SinglePageHost />
          <ChooseGiftHost />
          <Beans />
          <MateToasts place="settlement" />
        </>
      }
    >
      {order && (
        <>
          <StoreTableInfo order={order}>{isPlaced && <CookingStatus />}</StoreTableInfo>
          <SettlementOrderContent order={order} distinguishOrdered={false} places={places} />
          <View
            ref={(view) => {
              places.current.prime = view
            }}
          >
            {takesMore && <SettlementPrimeCard order={order} />}
          </View>
          <SettlementTaskCard />
          {takesMore && !isPlaced && <SettlementTradeUp order={order} />}
        </>
      )}
      {hasLoaded && !order && <EmptyOrder />}
    </OrderPageFrame>
  )
}
