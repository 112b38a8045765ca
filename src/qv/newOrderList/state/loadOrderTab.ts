import { sleep } from '@/common/base-core/utilities/async'
import { newestOnly } from '@/platform/newestOnly'
import { PAGE_SIZE, TAB } from '@/qv/newOrderList/constants'
import { type AppendRule, formatOrderList } from '@/qv/newOrderList/records/formatOrderList'
import { formatScanOrderList } from '@/qv/newOrderList/records/formatScanOrderList'
import { formatVmallOrderList } from '@/qv/newOrderList/records/formatVmallOrderList'
import type { ListedOrder } from '@/qv/newOrderList/records/items'
import { getSystemNumberStypes } from '@/qv/newOrderList/service/contentFiles'
import { getPhone, getToken } from '@/qv/newOrderList/service/identity'
import { orderListApi } from '@/qv/newOrderList/service/OrderListApi'
import { orderListTraits } from '@/qv/newOrderList/traits'
import type { TabRecord } from '@/qv/newOrderList/wire'
import { currentIdentity, readCopy, storeCopy } from './storedCopy'

interface TabRequest extends AppendRule {
  currentTab?: TabRecord
  pageParams: { getThird?: boolean }
  more?: boolean
  /** Asks anew for all that is loaded: whoever comes back from an old order finds it where it was. */
  refresh?: boolean
  /** Begins with the first page again. */
  clearMemory?: boolean
  /** Nobody has asked: a failure is not told, and leaves what is known. */
  isQuiet?: boolean
  zapStypeConfig: Record<string, string> | undefined
}

interface TabList {
  list: ListedOrder[]
  hasMore: boolean
}

export interface TabFailure {
  showLogin?: boolean
  /** The stored copy. */
  list?: ListedOrder[]
}

const NEW_RETAIL_CHANNEL = '83'

const tabKeys: Record<number, string | undefined> = { 3: 'preorder', 4: 'vmall', 5: 'QVHS,QVDI_CO' }
const keyOf = ({ tabType, brand = '' }: TabRecord) => tabKeys[tabType] ?? brand

async function fetchPage(tab: TabRecord, page: number, request: TabRequest): Promise<TabList> {
  const { tabType, channelId, ignoreChannelId } = tab
  const startIndex = PAGE_SIZE * (page - 1)
  const channels = {
    searchChannelId: tabType === TAB.OTHER ? NEW_RETAIL_CHANNEL : channelId,
    ignoreChannelId,
  }
  if (tabType === TAB.TABLE) {
    const { list, hasMore = false } = (await orderListApi.getScanOrder()) ?? {}
    return { list: formatScanOrderList(list, startIndex, request.zapStypeConfig), hasMore }
  }
  if (tabType === TAB.MALL) {
    const { orders, total = 0 } = (await orderListApi.getVmallOrder({ ...channels, pageNum: page })) ?? {}
    const list = formatVmallOrderList(orders, startIndex)
    return { list, hasMore: list.length > 0 && Math.ceil(total / PAGE_SIZE) > page }
  }
  const params = { brand: keyOf(tab), ...channels, pageNo: page }
  const { datas, hasMore = false } =
    (await orderListApi.getOrder(params, { ...request.pageParams, showError: !request.isQuiet })) ?? {}
  const [phone, systemNumberStypes] = await Promise.all([
    getPhone(),
    orderListTraits.systemNumbers && datas?.length ? getSystemNumberStypes(tab) : [],
  ])
  return {
    list: formatOrderList(datas, { ...request, tabType, startIndex, phone, systemNumberStypes }),
    hasMore,
  }
}

/** The pages of the tab that was loaded last. Any other tab, or another customer, begins anew. */
let memory: (TabList & { name: string; identity: string; page: number }) | undefined
const loads = newestOnly()

/** Answers with all of the tab that is loaded by now, or fails with a `TabFailure`. */
export async function loadOrderTab(request: TabRequest): Promise<TabList> {
  const { currentTab: tab, more, refresh, clearMemory, isQuiet } = request
  if (!tab) throw new Error('no current tab')
  if (!Object.values<number>(TAB).includes(tab.tabType)) throw new Error(`no tab has the type ${tab.tabType}`)
  const isNewest = loads.ask()
  const name = keyOf(tab).replaceAll(',', '_')
  const identity = await currentIdentity()
  const known = !clearMemory && memory?.name === name && memory.identity === identity ? memory : undefined
  const before = refresh ? undefined : known
  if (isNewest() && !isQuiet) memory = known
  if (!more && before?.list.length) return sleep(500).then(() => before)

  const first = (before?.page ?? 0) + 1
  const last = Math.max(first, (known?.page ?? 0) + (more ? 1 : 0))
  try {
    const pages = await Promise.all(
      Array.from({ length: last - first + 1 }, (_, index) => fetchPage(tab, first + index, request)),
    )
    if (identity !== (await currentIdentity())) {
      // Whoever has signed in meanwhile is shown the own orders.
      if ((await getToken()) && isNewest()) return loadOrderTab({ ...request, more: false, refresh: true })
      throw { showLogin: true }
    }
    // An order that is placed meanwhile pushes the last one of a page on to the next.
    const found = [...(before?.list ?? []), ...pages.flatMap(({ list }) => list)]
    const list = [...new Map(found.map((order) => [order.orderId, order])).values()]
    const hasMore = pages.at(-1)!.hasMore
    if (isNewest()) {
      const page = first - 1 + pages.filter((each) => each.list.length > 0).length
      memory = { name, identity, list, hasMore, page }
      storeCopy(name, identity, list)
    }
    return { list, hasMore }
  } catch (error) {
    const failure = error as TabFailure
    const list = failure.showLogin ? undefined : await readCopy(name)
    if (!list) throw failure
    await sleep(100)
    throw { ...failure, list }
  }
}
