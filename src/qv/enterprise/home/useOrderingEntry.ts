import type { RefObject } from 'react'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { trueTime } from '@/common/base-core/utilities/clock'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useLatest } from '@/platform/useLatest'
import type { NearestStore } from '@/qv/address/core/wire'
import { selectAddressBookingTime } from '@/qv/address/services/popupOpeners'
import { adClickedWithObject } from '@/qv/common-components/common/tracker/tracker'
import { bindActions, clockAt, isRecent } from '@/qv/enterprise/state/actions'
import { getEnterpriseState } from '@/qv/enterprise/state/slice'
import { ORDERING_PAGES } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { addressInUse, clearMenuCache, getEntryMenuParams } from './companyVisit'
import type { HomeParams } from './params'
import { trackEnterprise } from './trackIds'

const reportAd = (id: string) => adClickedWithObject({ id, positionId: `bigorder_${id}_click`, ext: {} })

/** From now on the menu's visit is the company's. */
export function goToMenu(params: object = {}) {
  DataControl.routerParamsMerge({ entrance: undefined, orderId: undefined, ...params })
  clearMenuCache()
  return nav.navigateTo(ORDERING_PAGES.MENU, { isFromEnterprise: true })
}

/**
 * The page may have lain open for long, so what the restaurant takes is read anew. Answers false when another one
 * delivers now.
 */
async function refreshStore(): Promise<boolean> {
  const { isCommunity, selectEnterprise } = getEnterpriseState()
  const { currentNearestStore: known, bookingTime } = selectEnterprise ?? {}
  const hasPassed = Boolean(bookingTime) && bookingTime! < trueTime()
  if (!known?.storeCode || (!hasPassed && isRecent(known))) return true
  if (isCommunity) return bindActions.refreshCommunityStore()
  await bindActions.setEnterpriseNearestStore()
  return true
}

/** What the customer has come back for, which counts for one way into the menu. */
export interface Intent {
  entrance: string
  orderId: string
}

/** The controls with which an order begins: its restaurant, its time, and the way into the menu. */
export function useOrderingEntry({ agree }: HomeParams, intent: RefObject<Intent | undefined>) {
  const state = useAppSelector(({ enterprise_data }) => enterprise_data)
  /** Employees order to their company, and neighbours to an address of their community. */
  const mayOrder = state.isCommunity ? Boolean(state.selectedAddress) : state.bindStatus

  const isSeen = useLatest(usePageVisible())
  const go = useOneAtATime((params?: object) => {
    // Who has gone on to another page meanwhile wants no menu over it.
    if (!isSeen.current) return
    const wanted = intent.current
    intent.current = undefined
    return goToMenu({ ...wanted, ...params })
  })

  /** Looks for a restaurant once more, or lets the customer choose between two. */
  const onStore = useOneAtATime(async () => {
    if (agree === '0') return
    if (!addressInUse(getEnterpriseState())) return toastInMiddle('请选择地址')
    await bindActions.setEnterpriseNearestStore({}, {}, true, ({ store }) => {
      if (!store) toastInMiddle('当前地址无门店，请切换送餐地址')
    })
  })

  const onTime = useOneAtATime(async () => {
    trackEnterprise('enterprisetopic_time_click')
    reportAd('appointment')
    if (agree === '0') return
    const address = addressInUse(getEnterpriseState())
    if (!address) return toastInMiddle('请选择地址')
    if (!(await refreshStore())) return toastInMiddle('配送餐厅有变，请确认后再选时间')
    const bookingTime = getEnterpriseState().selectEnterprise?.bookingTime
    const { latitude = '', longitude = '' } = address
    let params: object = { address: { latitude, longitude }, bookingTime }
    if (mayOrder) {
      const known = (): NearestStore => getEnterpriseState().selectEnterprise?.currentNearestStore ?? {}
      // The search may have failed before, or the customer has closed the choice between two.
      if (!known().store) await onStore()
      const nearestStore = known()
      if (!nearestStore.store) return
      const { bookingMerge = nearestStore.store.bookingMerge } = nearestStore
      if (!bookingMerge?.bookingArr?.some((day) => day.length > 0))
        return toastInMiddle('暂无可预约时间，请切换送餐地址')
      params = { nearestStore, bookingTime, deliveryType: 1 }
    }
    if (!isSeen.current) return
    selectAddressBookingTime((choice) => {
      const { bookingTime, nearestStore } = choice
      if (bookingTime !== undefined) bindActions.doSetSelectEnterprise({ bookingTime })
      if (nearestStore) bindActions.doSetSelectEnterprise({ currentNearestStore: nearestStore })
    }, params)
  })

  const onOrder = useOneAtATime(async () => {
    trackEnterprise('enterprisetopic_orderingentrance_click')
    reportAd('ordernow')
    if (agree === '0' || !mayOrder) return
    if (!addressInUse(getEnterpriseState())) return toastInMiddle('请选择地址')
    const isTimeChosen = () => getEnterpriseState().selectEnterprise?.bookingTime !== undefined
    const { isCommunity, selectEnterprise } = getEnterpriseState()
    const isSame = await refreshStore()
    const time = getEnterpriseState().selectEnterprise?.bookingTime
    if (isCommunity && (!isSame || time !== selectEnterprise?.bookingTime))
      return toastInMiddle('送达时间有变，请确认后再下单')
    // A time that has passed meanwhile is to be chosen anew.
    const known = getEnterpriseState().selectEnterprise?.currentNearestStore
    if (time && time < clockAt(known)) bindActions.doSetSelectEnterprise({ bookingTime: undefined })
    if (known?.storeCode) {
      if (!isTimeChosen()) return toastInMiddle('请选择时间')
      return go(getEntryMenuParams())
    }
    await bindActions.setEnterpriseNearestStore({ bookingTime: undefined }, {}, false, ({ store }) => {
      if (!isTimeChosen()) return toastInMiddle('请选择时间')
      void go(store?.storecode ? getEntryMenuParams() : undefined)
    })
  })

  return { mayOrder, onStore, onTime, onOrder }
}
