import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { ornament } from '@/platform/ornament'
import { useEver } from '@/platform/useEver'
import { MENU_TYPE_STATE, ORDERING_PAGES, PAGE_TYPE, SCREEN } from '@/qv/ordering/core/constants'
import { CouponLayers } from '@/qv/ordering/discount/CouponLayers'
import { LazyLayer } from '@/qv/ordering/layers/LazyLayer'
import { PlacePopups } from '@/qv/ordering/layers/PlacePopups'
import { ProductLayers } from '@/qv/ordering/layers/ProductLayers'
import { InvalidItemModal } from '@/qv/ordering/ordering/InvalidItemModal'
import { ShoppingCartBox } from './cart/ShoppingCartBox'
import { FlyToCart } from './FlyToCart'

const BucketIdBadge = ornament(() => import('./parts/BucketIdBadge'))
const MenuAd = ornament(() => import('./parts/MenuAd'))

/** What may come to lie over the menu. Each is opened by its name, and fetched when that first happens. */
export function MenuLayers() {
  const bucketId = useAppSelector((state) => state.initial_data.bucketId)
  const hasMenu = useAppSelector((state) => state.menu_data.menuStateType === MENU_TYPE_STATE.NORMAL)
  // An ad waits for the store, and its code would come before the menu. Once there it stays.
  const hasAd = useEver(useAppSelector((state) => state.menu_data.isMenuOrderInit))
  const appCouponTag = useAppSelector((state) => state.initial_data.cmsData.appCouponTag)
  return (
    <>
      {hasMenu && <ShoppingCartBox page="menu" />}
      <LazyLayer name="mealMethodLayer" load={() => import('./parts/MealMethodLayer')} />
      <LazyLayer
        name="redPacketCouponLayer"
        load={() => import('@/qv/common-components/advanced/red-packet-coupon-layer/RedPacketCouponLayer')}
        props={{ appCouponTag }}
      />
      <LazyLayer
        name="smartOrderLayer"
        load={() => import('@/qv/ordering/order-offers/smart-order/SmartOrderLayer')}
        props={{ screen: SCREEN.MENU_GATHERED }}
      />
      <LazyLayer
        name="redPacketLayer"
        load={() => import('@/qv/ordering/order-offers/red-packet/RedPacketLayer')}
        props={{ screen: SCREEN.MENU }}
      />
      <LazyLayer
        name="menuPointsActivityLayer"
        load={() => import('@/qv/common-components/advanced/QVMenuPointsActivityLayer')}
      />
      <InvalidItemModal page={ORDERING_PAGES.MENU} />
      <CouponLayers screen={SCREEN.MENU} />
      <ProductLayers pageType={PAGE_TYPE.MENU} />
      <PlacePopups scene="menu" />
      <FlyToCart screen={SCREEN.MENU} />
      {!!bucketId && <BucketIdBadge bucketId={bucketId} />}
      {hasAd && <MenuAd />}
    </>
  )
}
