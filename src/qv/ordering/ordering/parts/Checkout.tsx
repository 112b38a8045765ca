import { useRef } from 'react'
import { View } from 'react-native'
import { env } from '@/common/base-core/env'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { TotalDiscountLayer } from '@/qv/common-components/advanced/TotalDiscountLayer'
import { look, SETTLEMENT_ELEMENT_HEIGHTS } from '@/qv/common-components/business/bill/look'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { BaseSdk } from '@/qv/ordering/core/BaseSdk'
import type { CartInfo } from '@/qv/ordering/state/cart/slice'
import { CheckoutBar } from './CheckoutBar'

/** The checkout bar, and the discounts that open from it. Their sheet covers the page, so it has the bar too. */
export function Checkout({ cart, onPay }: { cart: CartInfo; onPay(): unknown }) {
  const layer = useRef<SlideUpLayerHandle>(null)
  const appCouponTag = useAppSelector((state) => state.initial_data.cmsData.appCouponTag)
  const close = () => layer.current?.closeAction()
  function payFromSheet() {
    close()
    return onPay()
  }
  return (
    <>
      <CheckoutBar cart={cart} onToggleDiscounts={() => layer.current?.openAction()} onPay={onPay} />
      <SlideUpLayer ref={layer}>
        <View style={look.sheet}>
          <TotalDiscountLayer
            pageType="confirmorder"
            report={BaseSdk.onEvent}
            totalDiscountInfo={cart.totalDiscountInfo}
            appCouponTag={appCouponTag}
            bottomHeight={SETTLEMENT_ELEMENT_HEIGHTS.BOTTOM_HEIGHT}
            needSafeBottom={env.isIPhoneX}
            closeAction={close}
          />
          <CheckoutBar cart={cart} showsDiscounts onToggleDiscounts={close} onPay={payFromSheet} />
        </View>
      </SlideUpLayer>
    </>
  )
}
