import { store } from '@/common/base-core/store/store'
import { addressLocation } from '@/qv/address/core/addressLocation'
import { BaseSdk } from '@/qv/ordering/core/BaseSdk'
import { ENTRY_SCENE_TYPE, FAR_METRES, MENU_TYPE_STATE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getUserInfoWithApiLogin, isSignedIn } from '@/qv/ordering/core/orderingLogin'
import { isLoginFailure } from '@/qv/ordering/core/replyCodes'
import { setPacking } from '@/qv/ordering/services/menuMealMethod'
import { triggerAddressOrStorePopUp } from '@/qv/ordering/services/selection/choosers'
import { openStoreListWithoutLocation } from '@/qv/ordering/services/selection/store'
import { confirmedDistance, rememberNamedPlace } from '@/qv/ordering/state/cart/rememberedCart'
import { doUpdateInitialData } from '@/qv/ordering/state/initial/slice'
import {
  doCombineDelivery,
  doCombinePreOrder,
  initBandanDelivery,
  type StartPosition,
} from '@/qv/ordering/state/initial/startCalls'
import { doUpdateMenuStateType, menuState } from '@/qv/ordering/state/menu/slice'
import { doSavePreferStore, updateRecommendStores } from '@/qv/ordering/state/store/slice'
import { REFUSAL } from '@/qv/ordering/wire/codes'
import type { StartReply } from '@/qv/ordering/wire/start'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import type { Position } from '@/qv/stores/core/wire'
import { showFirstCart } from './firstCart'
import type { FirstPlace } from './firstPlace'
import type { Link } from './link'
import { applyNearestStoreTipType, applyRecommendStoreState, dealAddressStoreTypes } from './placeState'

/** False once the customer has left, started again, or picked a place by hand. */
export type IsWanted = () => boolean

/** A phone that knows where it is answers sooner than this, and nobody needs to be told of it. */
const POSITIONING_SHOWN_AFTER = 400

const FAILURE_REASON = { NO_POSITION: '1', NO_ANSWER: '4' }

export function showStartFailure(error: unknown) {
  // For whoever debugs the app from outside.
  console.log('🚀 ~ _initWithLbs ~ error: ', error)
  store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.NETWORK_FAILED))
  reportFailure(FAILURE_REASON.NO_ANSWER)
}

/** An order is its customer's alone, and a company its employees'. */
export const isForMember = () =>
  Boolean(DataControl.getValue('appendOrderParams') || DataControl.getValue('orderHistoryId')) ||
  DataControl.isEnterprise()

export const showMembersOnly = () => void store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.MEMBERS_ONLY))

function reportFailure(reason: string) {
  BaseSdk.onEvent('menu_startfailed', { eventType: 'onExposeEvent', params: { reason } })
}

async function findPosition({ lat, lon }: Link, isWanted: IsWanted): Promise<Position | undefined> {
  if (lat && lon) return { latitude: Number(lat), longitude: Number(lon) }
  const show = (state: 'POSITIONING' | 'LOADING') =>
    isWanted() && store.dispatch(doUpdateMenuStateType(state))
  const timer = setTimeout(() => show(MENU_TYPE_STATE.POSITIONING), POSITIONING_SHOWN_AFTER)
  const found = await addressLocation.getCurrentLatLon().finally(() => clearTimeout(timer))
  show(MENU_TYPE_STATE.LOADING)
  return found ? { latitude: found.latitude, longitude: found.longitude } : undefined
}

function askForStart(position: StartPosition) {
  if (DataControl.isOrderSecretary()) return initBandanDelivery()
  return DataControl.isDeliveryBrand() ? doCombineDelivery(position) : doCombinePreOrder(position)
}

/** True when there is a store that takes orders. */
async function showPlace(
  { dataAddr, dataRecommend, cart }: StartReply,
  isSettled: boolean,
): Promise<boolean> {
  const bookingTime = cart?.time.bookingDate
  if (dataAddr) {
    const place = await dealAddressStoreTypes(dataAddr, isSettled)
    return place !== undefined && applyNearestStoreTipType(place, bookingTime)
  }
  store.dispatch(updateRecommendStores(dataRecommend?.stores ?? []))
  return applyRecommendStoreState(dataRecommend?.storeRecommend, bookingTime)
}

function offerAnotherPlace() {
  const state = menuState().menuStateType
  const hasNoStore = state === MENU_TYPE_STATE.NO_STORE || state === MENU_TYPE_STATE.STORE_STOP
  if (hasNoStore && !DataControl.isOrderSecretary()) triggerAddressOrStorePopUp(DataControl.isDeliveryBrand())
}

async function startWithoutPosition() {
  store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.LOCATION_FAILED))
  // A place that is picked by hand needs a session for its cart.
  await getUserInfoWithApiLogin({ isApiLogin: true })
  if (!isSignedIn()) reportFailure(FAILURE_REASON.NO_POSITION)
  if (!DataControl.isDeliveryBrand()) await openStoreListWithoutLocation()
}

/** One call brings store, cart and menu. */
export async function _initWithLbs(isWanted: IsWanted, link: Link, first: FirstPlace) {
  const position = await findPosition(link, isWanted)
  const place = first.place ?? (!position && first.seen ? { ...first.seen, bookingDate: 0 } : undefined)
  const addressId = link.sceneType === ENTRY_SCENE_TYPE.GENSHIN ? undefined : link.addressId
  const hasPlace = DataControl.isDeliveryBrand()
    ? addressId || place?.addressId || DataControl.getValue('retentionAddressId')
    : place?.storeCode
  if (position) DataControl.setValues('_lbsInitLatLon', position)
  if (!isWanted()) return
  if (!position && !hasPlace && !DataControl.isOrderSecretary()) return startWithoutPosition()

  const primeStoreCode = DataControl.getValue(DataControl.Keys.ProductFromPrime)?.primeStoreCode
  const wasMember = isSignedIn()
  const ask = () => askForStart({ ...position, addressId, primeStoreCode, place })
  // The settings say where the menu's pictures are.
  let [reply] = await Promise.all([ask(), DataControl.getValue('initialCmsPromise')])
  // The login was over, and given up: whoever can go on as a guest does.
  if (isWanted() && isLoginFailure(reply.code) && wasMember && !isSignedIn()) {
    if (isForMember()) return showMembersOnly()
    reply = await ask()
  }
  if (!isWanted()) return
  // The address that an earlier order went to may have been deleted since.
  if (!position && reply.code === REFUSAL.CREATE_OUT_OF_RANGE) return startWithoutPosition()
  if (reply.code !== 0 || !reply.data) return showStartFailure(reply)
  const { sessionId, dataAddr, dataRecommend } = reply.data
  // Where nobody delivers, some services name none.
  if (dataAddr) dataAddr.webNearestStore ??= {}
  store.dispatch(doUpdateInitialData({ sessionId }))
  const found = dataAddr?.webNearestStore ?? dataRecommend?.storeRecommend
  const isKept = Boolean(place?.storeCode) && place?.storeCode === found?.storeCode
  if (isKept && dataAddr) store.dispatch(doSavePreferStore(found?.storeCode ?? ''))
  // Nobody is asked twice how their food is to be handed over.
  if (place?.packType) setPacking(place.packType, { isUserSelect: true })
  const known = confirmedDistance(found?.storeCode)
  const isFar = Number(dataRecommend?.storeRecommend?.distance) > FAR_METRES + (known ?? 0)
  const isSure = isKept || known !== undefined
  // Who has had a cart for the address has been asked which kind of store is to serve it.
  const isKnown = Boolean(place?.addressId) && place?.addressId === dataAddr?.addressCombine.id
  if (!(await showPlace(reply.data, isKept || isKnown))) return offerAnotherPlace()
  if (dataAddr?.webNearestStore.store && link.storeCode && !isKept)
    toastInMiddle(`您选的餐厅暂不能配送到此地址，已换到${dataAddr.webNearestStore.store.storename}`)
  const { cart } = reply.data
  // Who comes back within a moment, and again, finds it as it was, and is told of nothing twice.
  if (cart && place) rememberNamedPlace(cart, known)
  await showFirstCart(reply.data, { dataFromLbs: !dataAddr && (!isSure || isFar) })
}
