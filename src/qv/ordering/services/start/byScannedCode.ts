import { store } from '@/common/base-core/store/store'
import { addressLocation } from '@/qv/address/core/addressLocation'
import { MENU_TYPE_STATE } from '@/qv/ordering/core/constants'
import { gotNoAnswer } from '@/qv/ordering/core/replyCodes'
import { getDeliveryStoreCode } from '@/qv/ordering/services/storeRecords'
import { doCreateQRCart } from '@/qv/ordering/state/cart/actions'
import { rememberNamedPlace } from '@/qv/ordering/state/cart/rememberedCart'
import { doUpdateMenuStateType, menuState } from '@/qv/ordering/state/menu/slice'
import { doClearStoreRelevantData, updateRecommendStores } from '@/qv/ordering/state/store/slice'
import { type IsWanted, showStartFailure } from './byLocation'
import { showFirstCart } from './firstCart'
import { bookingTimeOf, type Link } from './link'
import { applyRecommendStoreState } from './placeState'

async function whereAndWhen({ saleTableId, saleTerminalId = '', locationId = '', st }: Link) {
  if (saleTableId) return { saleTableId, saleTerminalId, locationId }
  const position = await addressLocation.getCurrentLatLon()
  return {
    bookingDate: bookingTimeOf(st) || undefined,
    mylat: position?.latitude,
    mylng: position?.longitude,
  }
}

function showNoStore() {
  store.dispatch(doClearStoreRelevantData())
  store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.NO_STORE))
}

/** Starts at the store whose code the customer has scanned, at its door or on a table. */
export async function initQrStoreCart(link: Link & { storeCode: string }, isWanted: IsWanted) {
  const reply = await doCreateQRCart({
    storeCode: link.storeCode,
    packType: 1,
    ...(await whereAndWhen(link)),
  })
  if (!isWanted()) return
  if (gotNoAnswer(reply.code)) return showStartFailure(reply)
  const { cart, validStore = cart?.store, validStoreParent = validStore } = reply.data ?? {}
  if (reply.code !== 0) {
    const hasMenu = menuState().originFormatList.length > 0
    return hasMenu ? void store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.NORMAL)) : showNoStore()
  }
  if (cart && !getDeliveryStoreCode(cart.store)) return showNoStore()

  if (validStoreParent) store.dispatch(updateRecommendStores([validStoreParent]))
  if (!applyRecommendStoreState(validStore, cart?.time.bookingDate)) return
  if (cart) rememberNamedPlace(cart, validStore?.distance)
  await showFirstCart(reply.data ?? {})
}
