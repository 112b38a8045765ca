import { bind, store, type Thunk } from '@/common/base-core/store/store'
import { timeOf, trueTime } from '@/common/base-core/utilities/clock'
import { minute } from '@/common/base-core/utilities/durations'
import { sureOf } from '@/common/network/sureOf'
import { eventCenter } from '@/platform/events'
import { newestOnly } from '@/platform/newestOnly'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import { ADDRESS_POPUP_KEY, selectAddressStoreType } from '@/qv/address/services/popupOpeners'
import * as calls from '@/qv/enterprise/api/enterpriseCalls'
import type {
  BindRequest,
  EnterpriseRecord,
  EnterpriseReply,
  LbsStoreQuery,
  PortalConfigDetail,
  TrialAddress,
  TrialAddressForm,
} from '@/qv/enterprise/api/wire'
import { isVMallComponent } from '@/qv/enterprise/home/mallLinks'
import { EVENT_CENTER_KEYS } from '@/qv/ordering/core/constants'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { bookingDayTimes, checkIsAvailableInBookingArr } from '@/qv/stores/core/bookingTimes'
import { actions, getEnterpriseState, type SelectEnterprise } from './slice'

declare module '@/platform/events' {
  interface AppEvents {
    /** The food will come from another store, perhaps in another city. */
    PORTAL_STORE_CHANGED: [change?: { gbCityCode?: string }]
    UNBIND_ENTERPRISE: []
  }
}

/** The company's fields that a request may want; those of the caller go before them. */
function baseParams() {
  const { selectEnterprise, enterpriseInfo } = getEnterpriseState()
  const enterpriseCode = selectEnterprise?.enterpriseCode ?? enterpriseInfo?.enterpriseCode
  return { enterpriseCode, userCode: store.getState().initial_data?.userInfo?.userCode }
}

/** No action here fails: without an answer there is an empty reply, and the caller decides what to say. */
async function answerOf<Data>(asked: Promise<EnterpriseReply<Data>>): Promise<EnterpriseReply<Data>> {
  try {
    return (await asked) ?? {}
  } catch (error) {
    console.warn('The enterprise service gave no answer.', error)
    return {}
  }
}

export const NO_COMPANY = 103

/** What is chosen of a company's record. Its code is there exactly when the customer belongs to it. */
function selectionOf(info: EnterpriseRecord | null | undefined): SelectEnterprise {
  const { enterpriseCode, enterpriseName, gbCityCode, cityName, addressList = [], addressId } = info ?? {}
  const selectedAddress = addressList.find(({ id }) => id === addressId) ?? addressList[0]
  return { enterpriseCode, enterpriseName, gbCityCode, cityName, selectedAddress }
}

/** Another of the company's addresses that the customer has chosen stays, with its store and time. */
const select =
  (info: EnterpriseRecord | null | undefined): Thunk<SelectEnterprise> =>
  (dispatch) => {
    const next = selectionOf(info)
    const before = getEnterpriseState().selectEnterprise
    const isSameCompany = before?.enterpriseCode === next.enterpriseCode
    const known = before?.selectedAddress
    // A record may come without the addresses; the restaurant's answer has named the one in use then.
    const kept =
      isSameCompany && (info?.addressList ? info.addressList.find(({ id }) => id === known?.id) : known)
    if (kept) next.selectedAddress = kept
    else dispatch(actions.doSetSelectEnterprise(null))
    dispatch(actions.doSetSelectEnterprise(next))
    return next
  }

const selectAsBound =
  (info: EnterpriseRecord | null | undefined): Thunk<SelectEnterprise> =>
  (dispatch) => {
    dispatch(actions.setEnterpriseInfo(info ?? null))
    const selected = dispatch(select(info))
    if (selected.enterpriseCode) dispatch(actions.setEnterpriseStatus({ isBind: true, isVIP: info?.isVIP }))
    return selected
  }

type WithSelection = EnterpriseReply<EnterpriseRecord> & { selectEnterprise?: SelectEnterprise }

const bindEnterprise =
  (params: BindRequest): Thunk<Promise<EnterpriseReply<EnterpriseRecord>>> =>
  async (dispatch) => {
    const reply = await answerOf(calls.bindEnterprise({ ...baseParams(), ...params }))
    if (reply.code === 0) dispatch(selectAsBound(reply.data))
    return reply
  }

/** Only the service's own "no" makes somebody an outsider: no answer and a failure leave the binding as it is. */
const doAuthUserForEnterprise =
  (params: object = {}, extra?: unknown): Thunk<Promise<WithSelection>> =>
  async (dispatch) => {
    const reply = await answerOf(calls.authUserForEnterprise({ ...baseParams(), ...params }, extra))
    if (reply.code === NO_COMPANY) {
      dispatch(actions.setEnterpriseInfo(reply.data ?? null))
      dispatch(actions.setEnterpriseStatus({ isBind: false }))
      dispatch(actions.doSetSelectEnterprise(null))
      return reply
    }
    return reply.code === 0 ? { ...reply, selectEnterprise: dispatch(selectAsBound(reply.data)) } : reply
  }

const getEnabledModules =
  (params: object = {}): Thunk<Promise<EnterpriseReply | { modules?: string[] }>> =>
  async (dispatch) => {
    const reply = await answerOf(calls.getEnabledModules({ ...baseParams(), ...params }))
    if (reply.code !== 0) return reply
    const modules = reply.data?.modules ?? []
    dispatch(actions.setEnterpriseModules(modules))
    dispatch(actions.doSetSelectEnterprise({ enabledEnterprisePay: modules.includes('enterprisePay') }))
    return reply.data ?? {}
  }

const getEnterpriseInfoByCode =
  (params: { enterpriseCode: string }): Thunk<Promise<WithSelection>> =>
  async (dispatch) => {
    const { isCommunity } = getEnterpriseState()
    const reply = await answerOf(calls.getEnterpriseInfoByCodeApi(params))
    if (!reply.data?.enterpriseCode || reply.code !== 0) return reply
    if (!isCommunity) return { ...reply, selectEnterprise: dispatch(selectAsBound(reply.data)) }
    dispatch(actions.setCommunityEnterprise(reply.data))
    return { ...reply, selectEnterprise: selectionOf(reply.data) }
  }

const storeSearches = newestOnly()

const getLbsNearestStore =
  (params: LbsStoreQuery, isAwaited = false): Thunk<Promise<NearestStore | EnterpriseReply>> =>
  async (dispatch) => {
    const isNewest = storeSearches.ask()
    const reply = await answerOf(calls.getLbsStoreApi(params, isAwaited))
    // The customer has chosen another address meanwhile.
    if (!isNewest()) return {}
    const { webNearestStore, addressCombine } = reply.data ?? {}
    if (reply.code !== 0 || !webNearestStore?.store) return reply
    dispatch(
      actions.doSetSelectEnterprise({
        currentNearestStore: webNearestStore,
        ...(addressCombine && { selectedAddress: addressCombine }),
      }),
    )
    return webNearestStore
  }

const getMealSubsidyBalance =
  (params: object = {}): Thunk<Promise<EnterpriseReply>> =>
  async (dispatch) => {
    const reply = await answerOf(calls.getMealSubsidyBalance({ ...baseParams(), ...params }))
    if (reply.code === 0) dispatch(actions.setMealSubsidyBalance(reply.data ?? null))
    return reply
  }

const getSubEnterpriseList =
  (params: object = {}): Thunk<Promise<EnterpriseReply<EnterpriseRecord>>> =>
  async (dispatch) => {
    const reply = await answerOf(calls.getEnterpriseByParentCode({ ...baseParams(), ...params }))
    if (reply.code === 0) dispatch(actions.setSubEnterpriseInfo(reply.data ?? null))
    return reply
  }

const setPortalConfigDetailAction =
  (detail: PortalConfigDetail): Thunk<void> =>
  (dispatch) => {
    dispatch(actions.setPortalConfigDetail(detail))
    const parts = getEnterpriseState().portalConfigDetail.TabsContent?.items ?? []
    const products = parts.filter(({ componentName }) => isVMallComponent(componentName))
    dispatch(actions.setPortalProductList(products.flatMap(({ items = [] }) => items)))
  }

const unbindEnterprise =
  (params: object = {}): Thunk<Promise<EnterpriseReply>> =>
  async (dispatch) => {
    const request = { ...baseParams(), ...params }
    const left = sureOf(
      () => calls.unbindEnterprise(request),
      async () =>
        (await calls.authUserForEnterprise(request)).code === NO_COMPANY ? { code: 0 } : undefined,
    )
    const reply = await answerOf<unknown>(left)
    if (reply.code !== 0) return reply
    dispatch(actions.setEnterpriseStatus({ isBind: false }))
    dispatch(actions.setEnterpriseInfo(null))
    dispatch(actions.doSetSelectEnterprise(null))
    dispatch(actions.setSubEnterpriseInfo(null))
    dispatch(actions.setMealSubsidyBalance(null))
    eventCenter.trigger(EVENT_CENTER_KEYS.UNBIND_ENTERPRISE)
    return reply
  }

interface FoundStore {
  /** Without a `store` nobody delivers to the address. */
  currentStore: NearestStore
  /** 0 when it cannot be booked. */
  bookingTime: number
}

/** The first time at which a store can deliver; 0 for none. */
function earliestTime({ bookingExt, bookingMerge, bookingInterval }: NearestStore): number {
  const { defaultValue } = bookingDayTimes({
    bookingArr: bookingMerge?.bookingArr,
    timeCur: bookingExt?.timeCur,
    bookingInterval,
    range: bookingMerge?.range,
  })
  return defaultValue ? timeOf(defaultValue) : 0
}

const loadCommunityStore =
  (
    popLayerKey = ADDRESS_POPUP_KEY.ADDRESS_STORE_POPUP,
    callback?: (found: FoundStore) => void,
  ): Thunk<Promise<object | undefined>> =>
  async (dispatch) => {
    const address = getEnterpriseState().selectedAddress
    if (!address) return {}
    const { lng: mylng, lat: mylat, storeCode } = address
    const { code, data } = await answerOf(calls.getEnterpriseStoreApi({ mylng, mylat, storeCode }))
    if (code !== 0 || !data || !isSameAddress(getEnterpriseState().selectedAddress, address)) return
    const { ruvStore, ...regular } = data

    function take(currentStore: NearestStore) {
      const terms = termsOf(currentStore)
      const enableBooking = (terms.bookingMerge?.bookingArr ?? []).flat().length > 0
      const bookingTime = earliestTime(terms)
      dispatch(actions.setCommunityBookingTime(bookingTime))
      dispatch(actions.setCommunityCurrentStore({ currentStore, enableBooking }))
      dispatch(orderFromCommunity())
      callback?.({ currentStore, bookingTime })
    }

    dispatch(actions.setEnterpriseData({ communityHasTowTypeStore: Boolean(ruvStore?.storeCode) }))
    if (ruvStore?.storeCode)
      selectAddressStoreType(
        ({ currentStore }) => currentStore && take(currentStore),
        { addressStores: [regular, ruvStore] },
        popLayerKey,
      )
    else take({ ...regular })
  }

/** A neighbour's order begins with the community's restaurant and time. Without a restaurant there is no time. */
const orderFromCommunity = (): Thunk<void> => (dispatch) => {
  const { isCommunity, communityCurrentStore, communityBookingTime } = getEnterpriseState()
  if (!isCommunity) return
  const { currentStore } = communityCurrentStore
  const bookingTime = currentStore?.store && communityBookingTime
  dispatch(actions.doSetSelectEnterprise({ currentNearestStore: currentStore, bookingTime }))
}

/**
 * Reads the community's chosen store anew, as what it takes changes with the hour. The chosen time stays while
 * the store still delivers then. Answers false when another store serves the address now.
 */
const refreshCommunityStore = (): Thunk<Promise<boolean>> => async (dispatch) => {
  const { selectedAddress: address, communityCurrentStore, selectEnterprise } = getEnterpriseState()
  const { currentStore: before } = communityCurrentStore
  if (!address || !before?.storeCode) return true
  const { lng: mylng, lat: mylat } = address
  const { storeCode } = before
  const { code, data } = await answerOf(calls.getEnterpriseStoreApi({ mylng, mylat, storeCode }))
  if (code !== 0 || !data || getEnterpriseState().communityCurrentStore.currentStore !== before) return true
  const { ruvStore, ...regular } = data
  const currentStore = [regular, ruvStore].find((each) => each?.storeCode === storeCode)
  if (!currentStore) {
    await dispatch(loadCommunityStore())
    return false
  }
  const terms = termsOf(currentStore)
  const chosen = selectEnterprise?.bookingTime
  const bookingTime = chosen !== undefined && takesTime(terms, chosen) ? chosen : earliestTime(terms)
  const enableBooking = (terms.bookingMerge?.bookingArr ?? []).flat().length > 0
  dispatch(actions.setCommunityBookingTime(bookingTime))
  dispatch(actions.setCommunityCurrentStore({ currentStore, enableBooking }))
  dispatch(orderFromCommunity())
  return true
}

/** Whether the same restaurant delivers to the same place. */
const isSameAddress = (one: TrialAddress | null | undefined, other: TrialAddress | null | undefined) =>
  (['addressId', 'storeCode', 'mainAddress'] as const).every((key) => one?.[key] === other?.[key])

const chosenOf = (list: TrialAddress[]) => list.find(({ isDefault }) => Number(isDefault)) ?? list[0]

/** Sends a change of the customer's addresses. When its answer is lost, their list tells whether it counted. */
const changeAddresses = <Data>(
  send: () => Promise<EnterpriseReply<Data>>,
  isDone: (list: TrialAddress[]) => boolean,
): Promise<EnterpriseReply<Data>> =>
  answerOf(
    sureOf(send, async () => {
      const { code, data } = await calls.getTrialAddressList()
      return code === 0 && isDone(data ?? []) ? { code } : undefined
    }),
  )

const listings = newestOnly()

const refreshTrialAddressList =
  (refreshSelection = true, loadStore = false): Thunk<Promise<EnterpriseReply>> =>
  async (dispatch) => {
    const isNewest = listings.ask()
    const reply = await answerOf(calls.getTrialAddressList())
    // An older list does not know what the customer has chosen or changed meanwhile.
    if (reply.code !== 0 || !isNewest()) return reply
    let list = reply.data ?? []
    if (list.length === 1 && Number(list[0].isDefault) !== 1) {
      await dispatch(setDefaultTrialAddress({ addressId: list[0].addressId }, false))
      list = [{ ...list[0], isDefault: 1 }]
    }
    await dispatch(takeAddresses(list, refreshSelection, loadStore))
    return reply
  }

const takeAddresses =
  (list: TrialAddress[], refreshSelection = true, loadStore = false): Thunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(actions.setTrialAddressList(list))
    if (!refreshSelection) return
    const before = getEnterpriseState().selectedAddress
    const pick = chosenOf(list)
    // Its room or its receiver may be others now.
    dispatch(actions.setCommunitySelectedAddress(pick ?? null))
    if (isSameAddress(pick, before)) return
    // The store of the address before does not deliver here.
    dispatch(actions.setCommunityCurrentStore({}))
    dispatch(actions.setCommunityBookingTime(0))
    dispatch(orderFromCommunity())
    if (loadStore && pick) await dispatch(loadCommunityStore())
  }

const setDefaultTrialAddress =
  (params: { addressId?: string } = {}, reload = true): Thunk<Promise<EnterpriseReply>> =>
  async (dispatch) => {
    const { addressId } = params
    const reply = await changeAddresses(
      () => calls.saveDefaultAddress(params),
      (list) => chosenOf(list)?.addressId === addressId,
    )
    if (reply.code !== 0 || !reload) return reply
    const { code } = await dispatch(refreshTrialAddressList())
    if (code === 0) return reply
    // The server has the new one: the order must not seem to go to the old.
    const known = getEnterpriseState().trialAddressList
    await dispatch(
      takeAddresses(known.map((each) => ({ ...each, isDefault: Number(each.addressId === addressId) }))),
    )
    return reply
  }

const deleteTrialAddress =
  ({ addressId }: TrialAddress): Thunk<Promise<EnterpriseReply>> =>
  async (dispatch) => {
    const isOther = (address: TrialAddress) => address.addressId !== addressId
    const reply = await changeAddresses(
      () => calls.deleteTrialAddressApi({ addressId }),
      (list) => list.every(isOther),
    )
    if (reply.code !== 0) return reply
    const { code } = await dispatch(refreshTrialAddressList(true, true))
    if (code !== 0) await dispatch(takeAddresses(getEnterpriseState().trialAddressList.filter(isOther)))
    return reply
  }

const written = ['mainAddress', 'supplementalAddress', 'name', 'phone', 'gender'] as const
const textOf = (value: unknown) => String(value || '').trim()

/** Whether the address stands in the list as it was sent. The restaurant of a new one may be the server's choice. */
const isSaved = (sent: TrialAddressForm) => (kept: TrialAddress) =>
  written.every((key) => textOf(kept[key]) === textOf(sent[key])) &&
  (!sent.addressId ||
    (kept.addressId === sent.addressId && textOf(kept.storeCode) === textOf(sent.storeCode)))

const doSaveTrialAddress =
  (address: TrialAddressForm): Thunk<Promise<EnterpriseReply<{ addressId: string }>>> =>
  () =>
    changeAddresses(
      () => calls.saveTrialAddressApi(address),
      (list) => list.some(isSaved(address)),
    )

interface NearestStoreOptions {
  /** Another of the company's addresses. */
  address?: DeliveryAddress
}

/**
 * Finds who delivers to the company. A time that the store does not offer is forgotten. The callback gets the
 * answer, which has no `store` where nobody delivers; without an answer there is none.
 */
const setEnterpriseNearestStore =
  (
    params: Partial<LbsStoreQuery> = {},
    { address }: NearestStoreOptions = {},
    keepsTime = true,
    callback?: (store: NearestStore) => void,
  ): Thunk<Promise<void>> =>
  async (dispatch) => {
    const { selectEnterprise, isCommunity } = getEnterpriseState()
    if (isCommunity)
      return void (await dispatch(
        loadCommunityStore(undefined, ({ currentStore }) => callback?.(currentStore)),
      ))
    const to = address ?? selectEnterprise?.selectedAddress
    const before = selectEnterprise?.currentNearestStore?.store?.gbCityCode
    const found = await dispatch(
      getLbsNearestStore(
        {
          mylng: to?.longitude,
          mylat: to?.latitude,
          addressId: to?.id,
          enterpriseCode: selectEnterprise?.enterpriseCode,
          ...params,
        },
        Boolean(address),
      ),
    )
    const hasAnswer = 'store' in found || ('code' in found && found.code === 0)
    const store = 'store' in found ? found : {}
    if (hasAnswer) {
      if (!store.store)
        dispatch(actions.doSetSelectEnterprise({ selectedAddress: to, currentNearestStore: {} }))
      const { bookingTime } = getEnterpriseState().selectEnterprise ?? {}
      if (keepsTime && bookingTime !== undefined && !takesTime(store, bookingTime))
        dispatch(actions.doSetSelectEnterprise({ bookingTime: undefined }))
    }
    const gbCityCode = store.store?.gbCityCode
    if (gbCityCode && gbCityCode !== before)
      eventCenter.trigger(EVENT_CENTER_KEYS.PORTAL_STORE_CHANGED, { gbCityCode })
    if (hasAnswer) callback?.(store)
  }

/** What a restaurant takes may stand beside it or within. */
const termsOf = (found: NearestStore): NearestStore => ({ ...found.store, ...found })

/** What the restaurant's clock said when it answered; the phone's may be wrong. */
export const clockAt = (found: NearestStore = {}): number =>
  timeOf(termsOf(found).bookingExt?.timeCur ?? trueTime())

/** Whether the store delivers at that time, 0 being as soon as possible. */
export function takesTime(found: NearestStore, time: number): boolean {
  const { bookingExt, bookingMerge } = termsOf(found)
  if (time === 0) return Boolean(bookingExt?.boolImmediate)
  return (
    time > clockAt(found) &&
    checkIsAvailableInBookingArr({ bookingArr: bookingMerge?.bookingArr, timeCur: bookingExt?.timeCur }, time)
  )
}

/** What a restaurant takes changes with the hour. */
export const isRecent = (found: NearestStore = {}): boolean =>
  Math.abs(trueTime() - timeOf(termsOf(found).bookingExt?.timeCur ?? 0)) < 10 * minute

/** Everything that the channel can do, ready to call. */
export const bindActions = bind(
  {
    ...actions,
    bindEnterprise,
    doAuthUserForEnterprise,
    getEnabledModules,
    getEnterpriseInfoByCode,
    getLbsNearestStore,
    getMealSubsidyBalance,
    getSubEnterpriseList,
    setPortalConfigDetailAction,
    unbindEnterprise,
    refreshTrialAddressList,
    loadCommunityStore,
    refreshCommunityStore,
    orderFromCommunity,
    setDefaultTrialAddress,
    deleteTrialAddress,
    doSaveTrialAddress,
    setEnterpriseNearestStore,
  },
  store.dispatch,
)

/** The editors' contents stay, and the variant that the channel runs in. */
export function forgetCustomer() {
  const { isCommunity, cmsData, portalConfigDetail, portalProductList } = getEnterpriseState()
  bindActions.resetEnterpriseData()
  bindActions.setEnterpriseData({ isCommunity, cmsData, portalConfigDetail, portalProductList })
}

let customer: string | undefined
// Whom one customer works for, and what was chosen, is no business of the next one who signs in here.
store.subscribe(() => {
  const userCode = store.getState().initial_data?.userInfo?.userCode
  if (!userCode || userCode === customer) return
  const isAnother = customer !== undefined
  customer = userCode
  if (isAnother) forgetCustomer()
})

/** True exactly when the address has been saved; otherwise the customer has been told why not. */
export async function saveTrialAddress(address: TrialAddressForm): Promise<boolean> {
  const { code, message, msg } = await bindActions.doSaveTrialAddress(address)
  if (code !== 0) toastInMiddle(message ?? msg ?? '网络异常，请稍后再试')
  return code === 0
}
