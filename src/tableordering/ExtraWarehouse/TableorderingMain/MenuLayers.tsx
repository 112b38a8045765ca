import { ChooseGiftHost } from '@tableKit/chooseGift/ChooseGiftHost'
import { CollectOrderHost } from '@tableKit/collectOrder/CollectOrderHost'
import { DiscountCenterHost } from '@tableKit/coupon/DiscountCenterHost'
import { Beans } from '@tableKit/kit/Beans'
import { SinglePageHost } from '@tableKit/singlePage/SinglePageHost'
import type { RefObject } from 'react'
import { ornament } from '@/platform/ornament'
import { ShoppingCart } from './cart/ShoppingCart'
import { HistoryOrders, type HistoryOrdersHandle } from './history/HistoryOrders'
import { MateToasts } from './layers/MateToasts'
import { MemberPrompt } from './layers/MemberPrompt'
import { SingleDetail } from './layers/SingleDetail'

const AiMenuFood = ornament(() => import('./layers/AiMenuFood'))
const CatDown = ornament(() => import('./layers/CatDown'))
const NewcomerGift = ornament(() => import('./layers/NewcomerGift'))
const TableAd = ornament(() => import('./layers/TableAd'))

/** What may come to lie over the menu. Each layer is fetched when it is first needed. */
export function MenuLayers({ history }: { history: RefObject<HistoryOrdersHandle | null> }) {
  return (
    <>
      <ShoppingCart />
      <DiscountCenterHost fromPageName="menu" />
      <CollectOrderHost />
      <SingleDetail />
      <SinglePageHost />
      <ChooseGiftHost />
      <Beans />
      <HistoryOrders ref={history} />
      <MateToasts place="menu" />
      <MemberPrompt />
      <AiMenuFood />
      <CatDown />
      <NewcomerGift />
      <TableAd />
    </>
  )
}
