import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import type { TrialAddress } from '@/qv/enterprise/api/wire'
import { bindActions, takesTime } from '@/qv/enterprise/state/actions'
import { type EnterpriseState, getEnterpriseState } from '@/qv/enterprise/state/slice'
import { ENTRY_SCENE_TYPE, MENU_TYPE_STATE, STATE_KEYS } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { EntryParams } from '@/qv/ordering/core/flowValues'
import { getUserInfoWithApiLogin, isSignedIn } from '@/qv/ordering/core/orderingLogin'
import { showCartChangeTip } from '@/qv/ordering/services/cartChangeTip'
import { createNewDeliveryOrder } from '@/qv/ordering/services/createOrder'
import type { IsWanted } from '@/qv/ordering/services/start/byLocation'
import { buyAgainOnce } from '@/qv/ordering/services/start/entryIntents'
import { applyNearestStoreTipType } from '@/qv/ordering/services/start/placeState'
import { setInitialParam } from '@/qv/ordering/services/start/setInitialParam'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { doUpdateMenuStateType } from '@/qv/ordering/state/menu/slice'

/** From the company's home into the menu: an ordering visit for a company or a community. */

/** What the visit is begun with. Nothing here comes from outside, so the records travel as they are. */
interface Choice {
  enterpriseCode?: string
  enterpriseName?: string
  address: Partial<DeliveryAddress>
  nearestStore: NearestStore
  bookingTime: number
}

/** A community's address as the ordering pages know addresses. */
function asDeliveryAddress(address: TrialAddress): DeliveryAddress {
  const { addressId, mainAddress, supplementalAddress = '', lng, lat } = address
  const { name = '', phone = '', gender = 0, gbCityCode = '' } = address
  return {
    id: addressId,
    name,
    phone,
    gender,
    mainAddress,
    supplementalAddress,
    address: mainAddress + supplementalAddress,
    gbCityCode,
    longitude: lng,
    latitude: lat,
  }
}

/** Where the food is to go; nothing while there is no such place. */
export function addressInUse(state: EnterpriseState): DeliveryAddress | undefined {
  if (!state.isCommunity) return state.selectEnterprise?.selectedAddress
  return state.selectedAddress ? asDeliveryAddress(state.selectedAddress) : undefined
}

function chosen(): Choice | undefined {
  const state = getEnterpriseState()
  const { isCommunity, communityEnterprise, selectEnterprise } = state
  const address = addressInUse(state)
  const nearestStore = selectEnterprise?.currentNearestStore
  if (!address || !nearestStore?.storeCode) return
  const { enterpriseCode, enterpriseName } = (isCommunity ? communityEnterprise : selectEnterprise) ?? {}
  return {
    enterpriseCode,
    enterpriseName,
    address,
    nearestStore,
    bookingTime: selectEnterprise?.bookingTime ?? 0,
  }
}

/** The menu's entry parameters for what is chosen now; nothing without a store. */
export function getEntryMenuParams(): EntryParams | undefined {
  const choice = chosen()
  return choice && { storeCode: choice.nearestStore.storeCode, enterpriseCode: choice.enterpriseCode }
}

/** On another phone the customer may have left the company meanwhile, or deleted the address. */
async function isStillThere({ id }: Choice['address']): Promise<boolean> {
  if (getEnterpriseState().isCommunity) await bindActions.refreshTrialAddressList()
  else await bindActions.doAuthUserForEnterprise()
  return addressInUse(getEnterpriseState())?.id === id
}

/** Makes the first cart at the chosen place. Where that is not possible, the menu says why. */
const roadTo = (choice: Choice | undefined) => async (isWanted: IsWanted) => {
  await Promise.all([
    getUserInfoWithApiLogin({ isApiLogin: true }),
    DataControl.getValue('initialCmsPromise'),
  ])
  if (!isWanted() || !initialData().sessionId) return
  const say = (state: keyof typeof MENU_TYPE_STATE) =>
    void store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE[state]))
  if (!isSignedIn()) return say('MEMBERS_ONLY')
  if (!choice) return say('NO_STORE')

  const { address, nearestStore, bookingTime } = choice
  const tipType = nearestStore.reminders?.tipType?.toString()
  const isOpen = { addressCombine: address, webNearestStore: nearestStore, tipType }
  if (!applyNearestStoreTipType(isOpen, bookingTime)) return
  const { cart } = await createNewDeliveryOrder({ ...choice, isInitStore: true, isShowLoading: false })
  if (!cart) {
    const isThere = await isStillThere(address)
    if (!isWanted()) return
    // The customer has been told why; the home shows what there is now.
    if (!isThere) return void (await nav.navigateBack())
    return say(takesTime(nearestStore, bookingTime) ? 'NETWORK_FAILED' : 'STORE_CLOSING')
  }

  const again = DataControl.getValue('enterpriseBuyAgain')
  if (!again) return
  const outcome = await buyAgainOnce(String(again.orderId))
  if (!outcome) return say('NETWORK_FAILED')
  showCartChangeTip(outcome)
  DataControl.setValues('enterpriseBuyAgain', null)
}

/**
 * Forgets the menu and the cart of the visit before, and begins one with the merged router parameters: from now
 * on all that is ordered is the company's.
 */
export function clearMenuCache() {
  const choice = chosen()
  const { entrance, orderId, ...given } = DataControl.getValue('routerParams') ?? {}
  const isAddition = entrance === 'append'
  const params = { ...given, label: 'delivery', sceneType: ENTRY_SCENE_TYPE.ENTERPRISE }
  setInitialParam(isAddition ? { ...params, entrance, orderId } : params)
  DataControl.routerParamsMerge(params)
  if (entrance === 'buyAgain' && orderId) DataControl.setValues('enterpriseBuyAgain', { orderId })
  DataControl.setValues('ownRoad', roadTo(choice))
  const { enterpriseCode, enterpriseName } = choice ?? {}
  const { isCommunity } = getEnterpriseState()
  DataControl.setValues(STATE_KEYS.ENTERPRISE_SELECTED_INFO, { enterpriseCode, enterpriseName, isCommunity })
  DataControl.setValues(STATE_KEYS.CURRENT_ENTERPRISE_STORE, choice?.nearestStore)
  if (!choice) return
  const { address } = choice
  DataControl.setValues(STATE_KEYS.ENTERPRISE_CREATE_CART_PARAMS, {
    enterpresCode: enterpriseCode,
    enterpresAddrId: address.id,
  })
  DataControl.setValues(STATE_KEYS.CURRENT_ADDRESS_FOR_ENTERPRISE_CREATE, address)
}
