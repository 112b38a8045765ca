import { asMember } from '@/common/auth/asMember'
import { baseAuth } from '@/common/auth/baseAuth'
import { isLoginOver } from '@/common/auth/loginOver'
import { oru } from '@/common/base-core/oru'
import { sleep } from '@/common/base-core/utilities/async'
import { getLocation } from '@/common/base-core/utilities/location'
import { eventCenter } from '@/platform/events'
import type { HostUser } from '@/platform/host/contract'
import { newestOnly } from '@/platform/newestOnly'
import { loadMemberBenefits } from './claims/loadMemberBenefits'
import { BRAND_ID, FILTER_TAGS, MAIN_SUB_BRAND, SUB_BRAND_MAP } from './constants'
import { formatCouponList, toWalletCoupon } from './couponList'
import { fallbackTabs } from './fallbackTabs'
import {
  dispatch_restoreState,
  type PageParams,
  setWallet,
  type TabRecord,
  tabSelectedItem,
  wallet,
} from './state'
import { applyTabCounts, calculateVisibleTabs, toTabs, uniqueBrands } from './tabs'
import { walletApi } from './WalletApi'
import { loadBlocks, loadPageConfig } from './walletConfig'
import type { WalletCoupon } from './walletCoupon'
import type {
  AvailableCoupons,
  CouponCount,
  CouponQuery,
  CouponRecord,
  CouponStatus,
  TabConfigEntry,
} from './wire'

declare module '@/platform/events' {
  interface AppEvents {
    /** The place of the selected tab among the new ones, for callers outside: the wallet's own bar reads the slice. */
    cardTab_toSwitchTab: [index: number]
  }
}

/** What the wallet does. Its page and its parts call these, and read the slice. */

export const dispatch_setUser = (user: HostUser | null) => setWallet({ user })
export const dispatch_setInit = () => setWallet({ init: true })
export const dispatch_setCurrentCouponInfo = (currentCouponInfo: WalletCoupon) =>
  setWallet({ currentCouponInfo })

/** The signed-in member; while nobody is, whoever a link shows the coupons of. */
export async function getUser({ token }: PageParams): Promise<HostUser | null> {
  const user = await baseAuth.getUser().catch(() => null)
  if (user?.token) return user
  return token ? ({ token } as HostUser) : null
}

const isOwn = ({ brandId }: Pick<TabRecord, 'brandId'>) => brandId === BRAND_ID.QVHS

async function usersOf(tabs: TabRecord[]): Promise<Record<string, string>> {
  const others = [...new Set(tabs.filter((tab) => !isOwn(tab)).map(({ brand }) => brand))]
  const users = others.length > 0 ? await baseAuth.getUserByBrands(others).catch(() => null) : null
  const own = tabs.find(isOwn)?.brand
  const tokens = { ...(own && { [own]: wallet().user?.token }) } as Record<string, string | undefined>
  for (const brand of others) tokens[brand] = users?.[brand]?.token
  return Object.fromEntries(
    Object.entries(tokens).filter((entry): entry is [string, string] => Boolean(entry[1])),
  )
}

/** Has the customer sign in at the brand of the selected tab. */
export function signInAtBrand() {
  const tab = tabSelectedItem()
  return baseAuth.login(!tab || isOwn(tab) ? undefined : { brands: [tab.brand] })
}

/**
 * Asks on behalf of whoever is signed in at the tab's brand. A login that is over is renewed where it can be.
 * Nothing when nobody is signed in there, or no longer.
 */
export async function reLoginRetry<Reply>(
  tab: TabRecord,
  ask: (token: string) => Promise<Reply>,
): Promise<Reply | undefined> {
  const token = (await usersOf([tab]))[tab.brand]
  if (!token) return
  if (isOwn(tab) && wallet().user?.su) return asMember(ask)
  try {
    return await ask(token)
  } catch (error) {
    if (!isLoginOver(error)) throw error
    if (isOwn(tab)) setWallet({ user: null })
    else await baseAuth.removeUserBySubBrand({ brand: tab.brand })
  }
}

// The tabs

/** Read once; which of them a member sees is found anew each time. */
let tabEntries: TabConfigEntry[] | undefined

async function loadTabConfig(position: ReturnType<typeof getLocation>): Promise<TabRecord[]> {
  const withOtherBrands = baseAuth.getIsNewLoginEnabled().catch(() => false)
  if (!tabEntries) {
    const place = await position
    const where = place ? { y: place.latitude, x: place.longitude } : {}
    const entries = await walletApi.queryTabConfig(where).catch(() => undefined)
    if (Array.isArray(entries) && entries.length > 0) tabEntries = entries
  }
  return toTabs(tabEntries ?? fallbackTabs, await withOtherBrands)
}

const countings = newestOnly()

/** How many coupons each tab has. Without an answer the tabs stay as they are. */
async function loadCounts() {
  const isNewest = countings.ask()
  const { tabConfig } = wallet()
  const tokens = await usersOf(tabConfig)
  if (Object.keys(tokens).length === 0) return
  const queryUsers = uniqueBrands(tabConfig.map(({ brandId, subBrandId }) => ({ brandId, subBrandId })))
  try {
    const counts = await walletApi.queryAvailableCouponSummary({ queryUsers, tokens })
    if (!isNewest() || !Array.isArray(counts)) return
    showCounts(counts, true)
    const isSelected = ({ subBrandId }: TabRecord) => subBrandId === wallet().tabSelect
    eventCenter.trigger('cardTab_toSwitchTab', Math.max(0, wallet().tabConfig.findIndex(isSelected)))
  } catch (error) {
    console.warn('loadCounts', error)
  }
}

/** An answer that is whole names every line that has coupons. */
function showCounts(counts: CouponCount[], isWhole = false) {
  const { tabConfig, tabSelect } = wallet()
  const tabs = applyTabCounts(tabConfig, counts, tabSelect, isWhole)
  setWallet({ tabConfig: tabs, visibleTabs: visibleOf(tabs, tabSelect) })
}

const visibleOf = (tabs: TabRecord[], subBrandId: string) =>
  calculateVisibleTabs(tabs, subBrandId).visibleTab.map((tab) => tab.subBrandId)

/** Nothing when the service does not answer. */
const lineOf = (activityId: string) =>
  walletApi.queryActivitySubBrand({ activityId, token: wallet().user?.token }).catch(() => undefined)

// The list of the selected tab

const listings = newestOnly()
/** The filter whose coupons are shown. */
let shownFilter: string = FILTER_TAGS.ALL
interface EarlyList {
  token: string
  reply: Promise<AvailableCoupons>
  /** The reply, once it is there. */
  answer?: AvailableCoupons
}

/** Asked while the tabs are still on their way. */
let early: EarlyList | undefined

const pageQuery = ({ channelId, scenarioId }: PageParams): CouponQuery => ({
  ...(channelId && { channelId }),
  ...(scenarioId && { scenarioIds: scenarioId }),
})

function askEarly(params: PageParams) {
  const token = wallet().user?.token
  early = undefined
  if (!token || params.activityId || params.subBrand) return
  const place = { brandId: BRAND_ID.QVHS, subBrandId: MAIN_SUB_BRAND }
  const reply = walletApi.queryAvailableCouponv2({ token, ...place, ...pageQuery(params) })
  const mine: EarlyList = { token, reply }
  reply.then(
    (answer) => {
      mine.answer = answer
    },
    () => {},
  )
  early = mine
}

/** The early answer serves the first list, if that asks the same question. */
function takeEarly({ subBrandId, filterTag, activityId }: CouponQuery): EarlyList | undefined {
  const known = early
  early = undefined
  const isSame = known?.token === wallet().user?.token && subBrandId === MAIN_SUB_BRAND
  return isSame && !filterTag && !activityId ? known : undefined
}

/** A coupon that the member has just got, or looks for; without a code it is the first one of its activity. */
interface Arrival {
  activityId: string
  couponCode?: string
}

const isOf =
  ({ activityId, couponCode }: Arrival) =>
  (coupon: Pick<CouponRecord, 'activityId' | 'couponCode'>) =>
    couponCode ? coupon.couponCode === couponCode : coupon.activityId === activityId

/** What is still to slide in: a list that is asked for meanwhile brings it too. */
let coming: Arrival[] = []

interface ListOptions {
  filterTag?: string
  activityId?: string
  /** The coupon that comes by itself, above the list. */
  arrival?: Arrival
}

/** Answers what is listed; nothing when that is not known, or when another question has been asked meanwhile. */
async function loadList(
  tab: TabRecord,
  { filterTag = FILTER_TAGS.ALL, activityId, arrival }: ListOptions,
): Promise<CouponRecord[] | undefined> {
  const isNewest = listings.ask()
  if (arrival) coming = [...coming, arrival]
  const { brandId, subBrandId } = tab
  setWallet({ loading: true, filterTag })
  const query: CouponQuery = {
    brandId,
    subBrandId,
    ...(filterTag !== FILTER_TAGS.ALL && { filterTag }),
    ...(activityId && { activityId }),
    ...pageQuery(wallet().pageParams),
  }
  let reply: AvailableCoupons | undefined
  try {
    let known = takeEarly(query)
    function askFor(token: string) {
      const reply = known?.token === token ? known.reply : undefined
      known = undefined
      return reply ?? walletApi.queryAvailableCouponv2({ ...query, token })
    }
    // Coupons that are there before their tab are drawn together with it.
    reply = known?.answer ?? (await reLoginRetry(tab, askFor))
  } catch (error) {
    console.warn('loadList', error)
    if (!isNewest()) return
    const isListed = wallet().couponList.length + wallet().topCouponInfo.length > 0
    if (isListed) oru.showToast('优惠券没有刷新成功，请稍后再试')
    setWallet({ loading: false, isFailed: !isListed, filterTag: isListed ? shownFilter : filterTag })
    return
  }
  if (!isNewest()) return
  if (!reply) {
    // Whoever signs in next is somebody new to the wallet.
    if (isOwn(tab)) dispatch_setUser(null)
    setWallet({ loading: false, nowBrandIsLogin: false, couponList: [], topCouponInfo: [] })
    return
  }
  const { availableCoupons = [], brandInfos = [], cache = false } = reply
  const filterList = brandInfos.find((each) => each.subBrandId === subBrandId)?.filterTags ?? []
  // The service lists everything for a filter that it does not know.
  const isKnown = filterList.some(({ tagKey }) => tagKey === filterTag)
  if (!isKnown && filterTag !== FILTER_TAGS.ALL)
    console.log('filterTagKey 不在 filter 列表中，重置为 ALL', filterTag)
  shownFilter = isKnown ? filterTag : FILTER_TAGS.ALL
  const arrivals = coming.flatMap((arrival) => {
    const coupon = availableCoupons.find(isOf(arrival))
    return coupon ? [{ arrival, coupon }] : []
  })
  // What came before stays above the list as it is, also when it is to come once more.
  const above = wallet().topCouponInfo.flatMap(({ couponCode, comings }) => {
    const coupon = availableCoupons.find((each) => each.couponCode === couponCode)
    return coupon ? [{ coupon, comings }] : []
  })
  const isApart = (one: CouponRecord) => [...above, ...arrivals].some(({ coupon }) => coupon === one)
  const { list, overflowData } = formatCouponList(availableCoupons.filter((coupon) => !isApart(coupon)))
  setWallet({
    couponList: list,
    overflowData,
    filterList,
    cache,
    filterTag: shownFilter,
    loading: false,
    isFailed: false,
    nowBrandIsLogin: true,
    topCouponInfo: above.map(({ coupon, comings }) => ({ ...toWalletCoupon(coupon), comings })),
  })
  if (brandInfos.length > 0) showCounts(brandInfos)
  for (const { arrival, coupon } of arrivals) void slideIn(arrival, toWalletCoupon(coupon), subBrandId)
  return availableCoupons
}

async function slideIn(arrival: Arrival, coupon: WalletCoupon, subBrandId: string) {
  await sleep(400)
  // It may have come with another list, or wait until its tab is seen again.
  if (!coming.includes(arrival) || wallet().tabSelect !== subBrandId) return
  coming = coming.filter((each) => !isOf(each)(coupon))
  const isSame = ({ couponCode }: WalletCoupon) => couponCode === coupon.couponCode
  const above = wallet().topCouponInfo
  const comings = (above.find(isSame)?.comings ?? 0) + 1
  const others = above.filter((each) => !isSame(each)).map((each) => ({ ...each, isAnimate: false }))
  setWallet({ topCouponInfo: [{ ...coupon, comings, isAnimate: true }, ...others] })
}

/** Whether the page was opened for a coupon on this tab. */
function isOfEntry({ subBrandId }: TabRecord) {
  const { activityId, queryCouponSubBrandId = subBrandId } = wallet().pageParams
  return Boolean(activityId) && queryCouponSubBrandId === subBrandId
}

/** Shows a tab with its coupons, or with the way to sign in at its brand. */
export async function switchBrandTab(
  wanted?: string,
  { isEntry = false, arrival }: { isEntry?: boolean; arrival?: Arrival } = {},
) {
  const { tabConfig, tabSelect, pageParams, isQueryCoupon } = wallet()
  if (tabConfig.length === 0) return
  const subBrandId = wanted || tabSelect || tabConfig[0].subBrandId
  const found = tabConfig.find((tab) => tab.subBrandId === subBrandId)
  if (!found) console.warn(`未查到到品牌:${subBrandId}，使用默认品牌:${tabConfig[0].subBrandId}`)
  const tab = found ?? tabConfig[0]

  const { activityId, filterTagKey } = pageParams
  const isEntryTab = (isEntry || isQueryCoupon) && isOfEntry(tab)
  setWallet({
    tabSelect: tab.subBrandId,
    visibleTabs: visibleOf(tabConfig, tab.subBrandId),
    nowBrandIsLogin: true,
    isFailed: false,
    // No coupon stands under another brand's tab.
    ...(tab.subBrandId !== tabSelect && { couponList: [], topCouponInfo: [], filterList: [], cache: false }),
  })
  const entry = isEntryTab && activityId ? { activityId, filterTag: arrival ? undefined : filterTagKey } : {}
  return loadList(tab, { ...entry, arrival })
}

const openings = newestOnly()

function startAnew() {
  for (const questions of [openings, countings, listings]) questions.forget()
  coming = []
  dispatch_restoreState()
}

let openPages = 0

/**
 * A wallet page begins with nothing of the one before; answers how it is left. A page that is still sliding out
 * while the next one is open leaves that one its coupons.
 */
export function enterWallet() {
  openPages++
  startAnew()
  return () => {
    openPages--
    if (openPages > 0) return
    awaited = undefined
    startAnew()
  }
}

/**
 * The wallet of whoever it is now, on the tab that was `shown` before, if any. Settles when the first list is
 * there, or is known to have failed; false when the wallet has been opened anew meanwhile.
 */
export async function initialize(params: PageParams, shown?: string): Promise<boolean> {
  const isNewest = openings.ask()
  coming = []
  const { activityId, subBrand, filterTagKey } = params
  // A phone asks just a few questions at a time, so the coupons and their tabs come first.
  if (!shown) askEarly(params)
  const position = getLocation(1000)
  const tabs = loadTabConfig(position)
  void position.then(() => Promise.all([loadMemberBenefits(), loadBlocks()]))
  const [tabConfig, ofActivity] = await Promise.all([
    tabs,
    activityId && !subBrand ? lineOf(activityId) : undefined,
  ])
  if (!isNewest()) return false
  void loadPageConfig(params)
  const entry = subBrand || ofActivity?.subBrandId || (filterTagKey ? tabConfig[0]?.subBrandId : undefined)
  setWallet({
    tabConfig,
    tabSelect: '',
    isQueryCoupon: Boolean(activityId),
    pageParams: { ...params, ...(activityId && entry && { queryCouponSubBrandId: entry }) },
  })
  const list = switchBrandTab(shown || entry, { isEntry: true })
  void loadCounts()
  await list
  return isNewest()
}

export async function selectFilterTag(filterTag: string) {
  const tab = tabSelectedItem()
  if (tab) await loadList(tab, { filterTag })
}

/** A coupon that has come on another page, for the wallet to show when it is seen next. */
let awaited: Arrival | undefined
export function expectArrival(arrival: Arrival) {
  awaited = arrival
}

/**
 * Asks for the shown list once more; it stays in place meanwhile. Answers false when it is not known what the
 * member has claimed.
 */
export async function refreshCardBagList() {
  const tab = tabSelectedItem()
  if (!tab) return
  const arrival = awaited
  awaited = undefined
  const { filterTag, pageParams } = wallet()
  const isAsOpened = filterTag === FILTER_TAGS.ALL || filterTag === pageParams.filterTagKey
  const activityId = isAsOpened && isOfEntry(tab) ? pageParams.activityId : undefined
  const list = arrival ? showArrival(arrival) : loadList(tab, { filterTag, activityId })
  const [isKnown] = await Promise.all([loadMemberBenefits(), list, loadCounts()])
  return isKnown
}

const isIn = (tabs: TabRecord[], line: string) => tabs.some(({ subBrandId }) => subBrandId === line)

/** A line without coupons has no tab until the first one has come. */
async function addTab(line: string) {
  const all = await loadTabConfig(getLocation(1000))
  const { tabConfig } = wallet()
  const shown = (tab: TabRecord) => tabConfig.find(({ subBrandId }) => subBrandId === tab.subBrandId)
  setWallet({ tabConfig: all.flatMap((tab) => shown(tab) ?? (tab.subBrandId === line ? tab : [])) })
}

/**
 * Brings a coupon into view: on the tab of its brand, above all others. False when the member no longer has it, which
 * only the list of its own line can tell.
 */
export async function showArrival(arrival: Arrival): Promise<boolean> {
  const answer = await lineOf(arrival.activityId)
  const line = answer?.subBrandId || MAIN_SUB_BRAND
  if (!isIn(wallet().tabConfig, line)) await addTab(line)
  const { tabConfig, tabSelect } = wallet()
  const hasTab = isIn(tabConfig, line)
  const listed = await switchBrandTab(hasTab ? line : tabSelect, { arrival })
  return !answer || !hasTab || !listed || wallet().cache || listed.some(isOf(arrival))
}

/** Coupons of the selected brand that were used or have run out; nothing when nobody is signed in there. */
export async function getHistoryList(couponStatus: CouponStatus): Promise<WalletCoupon[] | undefined> {
  // A link may open the page without the wallet.
  if (!wallet().user) dispatch_setUser(await getUser({}))
  const { tabConfig, pageParams } = wallet()
  const tab = tabSelectedItem() ?? tabConfig[0] ?? toTabs(fallbackTabs, false)[0]
  const { brandId, subBrandId } = tab
  const brand = tabSelectedItem()?.brand ?? SUB_BRAND_MAP[subBrandId] ?? tab.brand
  const place = { brandId, subBrandId, brand, ...pageQuery(pageParams) }
  const reply = await reLoginRetry(tab, (token) =>
    walletApi.queryHistoryCouponV2({ couponStatus, token, ...place }),
  )
  // Nothing opens a slot there, so that what it holds back would never be seen.
  return reply && (reply.historyCoupons ?? []).map(toWalletCoupon)
}
