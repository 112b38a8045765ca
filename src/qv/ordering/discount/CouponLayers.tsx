/*
 * Mounts the coupon layers of one screen and leaves the loading of their code to LazyLayer.
 * Visibility of the page decides whether the layers carry their names, and the screen decides
 * which name the sold-out layer gets.
 */
import { usePageVisible } from '@/platform/navigation/PageContext'
import { SCREEN, type Screen } from '@/qv/ordering/core/constants'
import type { LayerName } from '@/qv/ordering/core/flowValues'
import { LazyLayer } from '@/qv/ordering/layers/LazyLayer'
import './openReceiveCertificateCenter'

/**
 * One loader serves two layers, which differ only by name.
 */
const loadProductLayer = () => import('@/qv/common-components/business/coupon-product/CouponProductLayer')

/** Every page with a cart has these layers; their names belong to the page on top. */
export function CouponLayers({ screen }: { screen: Screen }) {
  const isOnTop = usePageVisible()
  // A covered page gives its names up and takes them back when it is visible again; otherwise two
  // mounted pages would claim the same name.
  const named = (name: LayerName) => (isOnTop ? name : undefined)
  return (
    <>
      <LazyLayer
        name={named('promotionCenterLayer')}
        load={() => import('./PromotionCenterLayer')}
        props={{ screen }}
      />
      <LazyLayer
        name={named('bogoMealLayer')}
        load={() => import('@/qv/ordering/order-offers/BogoMealLayer')}
      />
      <LazyLayer name={named('couponListCouponProductLayer')} load={loadProductLayer} />
      <LazyLayer name={named('bannerListCouponProductLayer')} load={loadProductLayer} />
      <LazyLayer
        load={() => import('@/qv/ordering/menu/cart/BakChangeModal')}
        name={named(screen === SCREEN.FIND ? 'findCouponSoldOutRef' : 'couponSoldOutRef')}
      />
    </>
  )
}
