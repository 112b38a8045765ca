import { useEffect } from 'react'
import { rpx } from '@/common/base-core/metrics'
import { preparePage } from '@/common/base-core/preparePage'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { TotalDiscountLayer } from '@/qv/common-components/advanced/TotalDiscountLayer'
import { BarSheet } from '@/qv/common-components/common/modal-layer/BarSheet'
import { BaseSdk } from '@/qv/ordering/core/BaseSdk'
import { ORDERING_PAGES } from '@/qv/ordering/core/constants'
import { useCartBottomHeight } from '@/qv/ordering/menu/cart/cartGeometry'
import { CART_PAGES, type CartPage } from '@/qv/ordering/menu/cart/cartPages'
import type { Selection } from '@/qv/ordering/menu/cart/cartRules'
import { PackageFeeLayerView } from '@/qv/ordering/menu/cart/PackageFeeLayerView'
import { CartContent } from './CartContent'

interface CartSheetsProps {
  page: CartPage
  shown?: 'cart' | 'discounts'
  selection?: Selection
  onClose(): void
}

/** What only a cart with something in it has to show. */
export default function CartSheets({ page, shown, selection, onClose }: CartSheetsProps) {
  useEffect(() => preparePage(ORDERING_PAGES.SETTLEMENT), [])
  return (
    <>
      <BarSheet label="购物车" isOpen={shown === 'cart'} onClose={onClose}>
        <CartContent page={page} selection={selection} />
      </BarSheet>
      <BarSheet label="优惠明细" isOpen={shown === 'discounts'} onClose={onClose}>
        <CartDiscountTotalFloat pageType={CART_PAGES[page].pageType} closeAction={onClose} />
      </BarSheet>
      <PackageFeeLayerView name={CART_PAGES[page].packing} />
    </>
  )
}

function CartDiscountTotalFloat(props: { pageType: string; closeAction(): void }) {
  const totalDiscountInfo = useAppSelector((state) => state.cart_data.cartInfo?.totalDiscountInfo)
  const appCouponTag = useAppSelector((state) => state.initial_data.cmsData.appCouponTag)
  const bottomHeight = useCartBottomHeight()
  return (
    <TotalDiscountLayer
      {...props}
      report={BaseSdk.onEvent}
      totalDiscountInfo={totalDiscountInfo}
      appCouponTag={appCouponTag}
      bottomHeight={bottomHeight}
      containerStyle={{ flexShrink: 1, paddingBottom: rpx(bottomHeight) }}
    />
  )
}
