import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { Together } from '@/platform/components/Unfolding'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ink } from '@/qv/common-components/business/bill/look'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import { QVFlyPoint } from '@/qv/common-components/common/fly-point/QVFlyPoint'
import { ORDERING_PAGES, PAGE_TYPE, SCREEN } from '@/qv/ordering/core/constants'
import { CouponLayers } from '@/qv/ordering/discount/CouponLayers'
import { PlacePopups } from '@/qv/ordering/layers/PlacePopups'
import { ProductLayers } from '@/qv/ordering/layers/ProductLayers'
import { PromotionHint } from '@/qv/ordering/order-offers/PromotionHint'
import { useAgreementReminders } from '@/qv/ordering/order-offers/prime/cardPurchase'
import { PrimeOffer } from '@/qv/ordering/order-offers/prime/PrimeOffer'
import { SmartOrderHint } from '@/qv/ordering/order-offers/smart-order/SmartOrderHint'
import { TradeUpOffer } from '@/qv/ordering/order-offers/TradeUpOffer'
import { type CartInfo, cartState, doUpdateCartData } from '@/qv/ordering/state/cart/slice'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import { CloseDownBar } from './CloseDownBar'
import { backToMenu } from './choosers'
import { InvalidItemModal } from './InvalidItemModal'
import { Checkout } from './parts/Checkout'
import { Offers } from './parts/Offers'
import { OrderedItems } from './parts/OrderedItems'
import { PhoneCard } from './parts/PhoneCard'
import { PickupCard } from './parts/PickupCard'
import { SettlementInfoBlock } from './parts/SettlementInfoBlock'
import { SettlementOthersBox } from './parts/SettlementOthersBox'
import { onGoPay } from './paying/goPay'
import RegisteredHint from './RegisteredHint'
import { useArrival } from './useArrival'
import { useFlyPoint } from './useFlyPoint'
import { useRemark } from './useRemark'

export default function SettlementPage() {
  const cart = useAppSelector((state) => state.cart_data.cartInfo)
  const hasFood = useAppSelector((state) => state.cart_data.foodInfo.foodList.length > 0)
  return (
    <BasePage
      title="确认订单"
      headerFontSize={16}
      headerBackgroundColor="transparent"
      backgroundColor="transparent"
      style={styles.page}
      disableScroll
    >
      {cart && hasFood ? <Order cart={cart} /> : <NothingToSettle />}
      <PlacePopups scene="settlement" />
      <CouponLayers screen={SCREEN.SETTLEMENT} />
      <ProductLayers pageType={PAGE_TYPE.SETTLEMENT} />
      <InvalidItemModal page={ORDERING_PAGES.SETTLEMENT} />
    </BasePage>
  )
}

function Order({ cart }: { cart: CartInfo }) {
  const { hasSettings, cartIsSettled } = useArrival()
  const { remark, handleGoRemark } = useRemark(hasSettings)
  const isTakeout = cart.orderType === SALE_MODE.TAKEOUT
  const [phone, setPhone] = useState(() => (isTakeout ? cartState().particulars?.phone : undefined))
  const flyPoint = useFlyPoint()
  const { isShowPrimeServiceTip, checkAgreements } = useAgreementReminders()
  const pay = useOneAtATime(() => onGoPay({ remark, phone }, { checkAgreements, cartIsSettled }))
  // They are still there after another look at the menu.
  useEffect(() => {
    store.dispatch(doUpdateCartData({ particulars: { remark, phone } }))
  }, [remark, phone])
  return (
    <>
      <Together>
        <ScrollView
          contentContainerStyle={styles.column}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
        >
          <CloseDownBar look="settlement" />
          <SettlementInfoBlock cart={cart} />
          {isTakeout && <PhoneCard phone={phone} onChange={setPhone} />}
          <OrderedItems cart={cart}>
            <Offers flyPoint={flyPoint} />
          </OrderedItems>
          <PrimeOffer cart={cart} isShowPrimeServiceTip={isShowPrimeServiceTip} />
          <TradeUpOffer cart={cart} />
          {isTakeout && <PickupCard phone={cart.store.phone} />}
          <SettlementOthersBox cart={cart} remark={remark} handleGoRemark={handleGoRemark} />
        </ScrollView>
      </Together>
      <RegisteredHint />
      <PromotionHint />
      <SmartOrderHint />
      <Checkout cart={cart} onPay={pay} />
      <QVFlyPoint ref={flyPoint.launcherRef} bgt />
    </>
  )
}

function NothingToSettle() {
  return (
    <CommonErrorView
      titleArr={['购物车是空的']}
      subtitleArr={['先去挑几样喜欢的吧']}
      btnArr={[{ text: '去点餐', handler: backToMenu }]}
      containerStyle={styles.empty}
    />
  )
}

const styles = StyleSheet.create({
  page: {
    backgroundColor: ink.ground,
    backgroundImage: `linear-gradient(#FFE3DF, ${ink.ground} ${rpx(560)}px)`,
  },
  column: { paddingTop: rpx(8), paddingHorizontal: rpx(32), paddingBottom: rpx(112) },
  empty: { marginTop: rpx(200), backgroundColor: 'transparent' },
})
