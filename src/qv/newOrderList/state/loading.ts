import { AWAITED, awaitedAmong } from '@/common/cashier/awaitedPayments'
import { newestOnly } from '@/platform/newestOnly'
import { UNPAID } from '@/qv/newOrderList/constants'
import type { ListedOrder } from '@/qv/newOrderList/records/items'
import {
  buttonTable,
  getOrderImageDomain,
  getOrderListConfig,
  getStoreFormats,
} from '@/qv/newOrderList/service/contentFiles'
import { extractUserInfo } from '@/qv/newOrderList/service/identity'
import { loadEvaluationLinks, mergeEvaluationLinks } from './evaluationLinks'
import { isOfAnother } from './isOfAnother'
import { loadOrderTab, type TabFailure } from './loadOrderTab'
import type { PageParams } from './pageParams'
import { initialization, type OrderListState, orderListState, setMultipleValues } from './slice'

const loads = newestOnly()

interface LoadOptions {
  /** Selects this tab first. */
  tabIndex?: number
  more?: boolean
  refresh?: boolean
  clearMemory?: boolean
  isQuiet?: boolean
}

/** A file that cannot be read leaves its part out: the orders are shown all the same. */
async function readSettings({ pageParams, selectTab }: OrderListState): Promise<Partial<OrderListState>> {
  const [config, orderImageDomain, zapStypeConfig] = await Promise.all([
    getOrderListConfig(pageParams),
    getOrderImageDomain(),
    getStoreFormats(),
  ])
  return {
    isConfigured: config.isComplete,
    cmsTab: config.tab,
    cmsButton: buttonTable(config.button),
    selectTab: config.tab[selectTab] ? selectTab : 0,
    appendStoreCodes: config.storeCodes,
    appendStoreSwitch: config.storeSwitch,
    appendTimeLimit: config.timeLimit,
    orderImageDomain,
    zapStypeConfig,
  }
}

/** What is on the screen may be another customer's, so only a next page that fails leaves it there. */
function afterFailure({ showLogin, list }: TabFailure, more: boolean): Partial<OrderListState> {
  return {
    orderList: list ?? (more && !showLogin ? orderListState().orderList : []),
    showCache: list !== undefined,
    emptyType: showLogin ? 'login' : 'networkErr',
    loadMoreErr: more,
    currentListHasMore: false,
  }
}

/** What was paid on this phone, and has yet to hear of that, says so. */
async function withAwaitedPayments(list: ListedOrder[]): Promise<ListedOrder[]> {
  const orders = list.flatMap((item) => {
    if (item.renderType === 'vmall') return []
    const status = item.renderType === 'scan' ? item.iosStatus : item.status
    return { orderId: item.orderId, isUnpaid: status === UNPAID }
  })
  const awaited = await awaitedAmong(orders)
  return list.map((item) => (awaited.includes(item.orderId) ? { ...item, statusName: AWAITED } : item))
}

async function loadSelectedTab(options: LoadOptions): Promise<Partial<OrderListState>> {
  const state = orderListState()
  const currentTab = state.cmsTab[state.selectTab]
  try {
    const [{ list, hasMore }, questionnaires, userInfo] = await Promise.all([
      loadOrderTab({ ...state, ...options, currentTab }),
      loadEvaluationLinks(currentTab, options),
      extractUserInfo(),
    ])
    return {
      userInfo,
      orderList: await withAwaitedPayments(mergeEvaluationLinks(list, questionnaires)),
      showCache: false,
      emptyType: 'nodata',
      loadMoreErr: false,
      currentListHasMore: hasMore,
    }
  } catch (error) {
    if (error instanceof Error) console.warn('getOrder', error)
    return afterFailure(error as TabFailure, options.more ?? false)
  }
}

/**
 * Loads the selected tab. Of loads that overlap only the newest is shown. A next page gives way to another tab only;
 * when it is asked for during a refresh, both come together.
 */
export async function getOrder(options: LoadOptions = {}) {
  const { tabIndex, more } = options
  const { loading, loadMore } = orderListState()
  if (loadMore && tabIndex === undefined) return
  const isNewest = loads.ask()
  setMultipleValues({
    ...(more ? { loadMore: true } : { loading: true }),
    ...(tabIndex !== undefined && { selectTab: tabIndex, orderList: [], showCache: false, loadMore: false }),
  })
  if (!more && (await isOfAnother())) {
    if (!isNewest()) return
    setMultipleValues({ orderList: [], userInfo: undefined })
  }
  const configure = async () => {
    const settings = await readSettings(orderListState())
    if (isNewest()) setMultipleValues(settings)
  }
  // A page that was opened without a network gets its buttons with the first list that comes.
  if (!more && !orderListState().isConfigured) await configure()
  if (!isNewest()) return
  const outcome = await loadSelectedTab(more && loading ? { ...options, refresh: true } : options)
  if (!isNewest()) return
  const [newestId, knownId] = [outcome, orderListState()].map(({ orderList }) => orderList?.[0]?.orderId)
  setMultipleValues({
    ...outcome,
    ...(!more && newestId !== knownId && { newestId }),
    loading: false,
    loadMore: false,
  })
  // What was lost alone is there by now.
  if (!more && outcome.orderList?.length && !orderListState().isConfigured) await configure()
}

export const listRefresh = () => getOrder({ refresh: true })

/** Orders that are under way go on while the customer looks at them. */
export async function followOrders() {
  const { loading, loadMore, orderList } = orderListState()
  if (loading || loadMore || !orderList.some((order) => 'isEnd' in order && !order.isEnd)) return
  const isNewest = loads.ask()
  const outcome = await loadSelectedTab({ refresh: true, isQuiet: true })
  if (isNewest() && outcome.emptyType === 'nodata') setMultipleValues(outcome)
}

export function closeList() {
  loads.forget()
  initialization()
}

/** The member signs out: a list that lies below another page shows through while that one slides away. */
export function forgetOrders() {
  loads.forget()
  setMultipleValues({
    orderList: [],
    userInfo: undefined,
    emptyType: 'login',
    loading: false,
    loadMore: false,
  })
}

/** The first load of a page. */
export function getData(pageParams: PageParams) {
  closeList()
  setMultipleValues({ pageParams, selectTab: pageParams.selectIndex })
  return getOrder({ refresh: true, clearMemory: true })
}
