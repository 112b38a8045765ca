import { store } from '@/common/base-core/store/store'
import { metresBetween, toLatLng } from '@/platform/geo'
import { addressLines } from '@/qv/address/services/addressUtils'
import { bookedTimeText } from '@/qv/ordering/core/bookedTimeText'
import { companyFields } from '@/qv/ordering/core/company'
import { FAR_METRES, SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { reCreateOrder } from '@/qv/ordering/services/reCreateOrder'
import { whatHasMoved } from '@/qv/ordering/state/cart/placeKey'
import { readRememberedPlace } from '@/qv/ordering/state/cart/rememberedCart'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { updateAiCardShowTimeFn } from '@/qv/ordering/state/menu/slice'
import type { CartPlace } from '@/qv/ordering/wire/start'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { namesPlace } from './link'

const reportTipClosed = () => void store.dispatch(updateAiCardShowTimeFn({ closeCartTip: true }))

function tellOfChanges(isEmpty: boolean) {
  const showCart = () => {
    reportTipClosed()
    if (isEmpty) return
    store.dispatch(updateAiCardShowTimeFn({ closeCart: false }))
    DataControl.openShopCartLayer(SCREEN.MENU)
  }
  store.dispatch(updateAiCardShowTimeFn({ closeCartTip: false }))
  void DataControl.openTipLayer({
    titleArr: ['部分餐品或价格可能发生了变化，请在购物车内进行确认哦'],
    btnArr: [{ text: '知道了', handler: showCart }],
  })
}

/**
 * Where the cart goes when the customer is elsewhere by now, and when. Who has named a place knows it, and who has only
 * been away for a moment is told of changes only.
 */
function tellOfPlace(before: CartPlace | undefined, isFresh: boolean) {
  const { cartInfo } = cartState()
  const isNamed = DataControl.isEnterprise() || namesPlace(DataControl.getValue('link') ?? {})
  if (!before || !cartInfo || isNamed) return
  const { address, time } = cartInfo
  const here = DataControl.getValue('_lbsInitLatLon')
  const there = toLatLng(address?.latitude, address?.longitude)
  const isFar = here && there && metresBetween(here, there) > FAR_METRES
  const moved = whatHasMoved(before, cartInfo)
  const words = [
    moved || (!isFresh && address && isFar && `将送至${addressLines(address).join(' ').trim()}`),
    !isFresh && time.bookingDate && `预约时间仍为${bookedTimeText(time.bookingDate, Date.now())}`,
  ]
  const told = words.filter(Boolean).join('，')
  if (told) toastInMiddle(told)
}

/** Brings back the cart that the last visit left, at the place and time that are chosen now. */
export function rememberShopCartProduct(): Promise<void> {
  const { place, isFresh } = readRememberedPlace()
  return reCreateOrder(
    { ...companyFields(), scene: 1, packType: DataControl.getValue('menuMealMethod')?.packType },
    false,
    ({ success, isEmpty, invalidItems }) => {
      if (success) tellOfPlace(place, isFresh)
      if (invalidItems.length > 0) tellOfChanges(isEmpty)
      else reportTipClosed()
    },
    reportTipClosed,
  )
}
