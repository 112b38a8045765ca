/*
 * Publishes queries for notices, promotions, user data and what an order brings in points and
 * gifts, together with the helpers that decide whether to ask. For an order, the gate first checks
 * login and order status, then the service is asked, the reply is turned into a fixed shape, and
 * the result goes both to the store and to the caller. A failed order query is logged and ends as
 * the hidden or empty result, so the store does not keep the values of an earlier order.
 */
import { GlobalData } from '@table/globalData'
import {
  F_VERSION,
  parsePointActivityFromBanner,
  queryNotices,
  queryPromoData,
  queryUserData,
} from '@table/state/misc/queries'
import { miscActions } from '@table/state/misc/slice'
import { scannedStoreCode } from '@table/state/store'
import { newOnEvent } from '@table/tracking/newOnEvent'
import type { MenuBanner } from '@table/wire/miscCalls'
import { addOperations, register } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import type { PointProgress } from '@/qv/common-components/advanced/order-points-activity/orderPointsActivityUtils'
import type { BenefitSession } from '@/qv/common-components/business/benefit/claimSession'
import {
  buildGiftABParams,
  shouldTrackGiftABTest,
} from '@/qv/common-components/business/benefit/giftTracking'
import {
  getEmptyOrderExclusiveGift,
  type OrderExclusiveGiftData,
  parseSuperBannerResponse,
} from '@/qv/common-components/business/benefit/orderExclusiveGiftModel'
import {
  askForGifts,
  askForPointProgress,
} from '@/tableordering/ExtraWarehouse/slots/orderMarketingActivities'
import { dispatched } from './dispatched'
import { getChooseGiftDataCopy } from './giftCatalogue'

const common = 'tableorderingExtraWarehouseKxmubeqvtableorderingcommon'

register(`${common}ConfigConstants`, { F_VERSION })

/**
 * Serves twice: as the default values, and as the list of field names that parsePointProgress lets
 * through.
 */
const noProgress: Record<string, unknown> = {
  campaignRuleCode: '',
  campaignDisplayName: '',
  campaignStatus: '',
  achievablePoints: 0,
  acquiredPoints: 0,
  qualifiedPoints: 0,
  campaignPageLinkObj: null,
}

/** What an order brings. A field that the service has left empty is as without an activity. */
function parsePointProgress(data?: PointProgress | null) {
  // The rule code alone decides whether there is an activity; without it every other field of the
  // reply is dropped.
  const show = Boolean(data?.campaignRuleCode)
  // Empty values are filtered out so that they cannot overwrite a default. A reply with
  // campaignRuleCode 'A', acquiredPoints 3 and campaignDisplayName null gives 'A', 3 and '', with
  // show true.
  const known = Object.entries((show && data) || {}).filter(([name, value]) => value && name in noProgress)
  return { ...noProgress, ...Object.fromEntries(known), show }
}

register(`${common}UtilsPointActivityParser`, {
  parsePointActivityFromBanner: (info?: { bannerList?: MenuBanner[] | null } | null) =>
    parsePointActivityFromBanner(info?.bannerList ?? undefined),
  parsePointProgress,
  // An empty app link falls through to the web link, and without either the answer is an empty
  // string.
  getPointActivityLink: (link?: { appLinkUrl?: string; h5LinkUrl?: string } | null) =>
    link?.appLinkUrl || link?.h5LinkUrl || '',
})

/** What the order's page says of the order. */
interface OrderFields {
  key?: number | string | null
  orderKey?: number | string | null
  statusKey?: number | string | null
  status?: number | string | null
  orderStatus?: number | string | null
  orderHideNode?: unknown
}

interface OrderParams extends OrderFields {
  orderId?: string
  storeCode?: string
  storecode?: string
  channelId?: string
  orderSnapId?: number
  token?: string
  user?: { token?: string; isLogined?: boolean }
  order?: OrderFields
  orderDetail?: OrderFields
  orderDetailResponseData?: OrderFields
  /** False: this customer is shown no gifts. */
  benefitAB?: boolean
  sessionState?: BenefitSession
}

interface KnownState {
  table_global?: { userInfo?: OrderParams['user'] }
  order_detail?: { user?: OrderParams['user'] }
  orders?: { order?: object | null }
}

/** Unpaid, expired or cancelled: such an order brings nothing. */
const STOPPING = [8101, 8108, 8109, 9101, 9108, 9109, 7102, 7108]

/** The first one that is there counts, also when it says nothing. */
function firstOf(...values: (number | string | null | undefined)[]): number | undefined {
  // Zero and the empty string count as being there, so the search stops at them. firstOf(null, '',
  // 5) is therefore undefined and not 5, while firstOf(undefined, '8101') is the number 8101.
  const value = values.find((each) => each !== undefined && each !== null)
  return value === '' || value === undefined || !Number.isFinite(Number(value)) ? undefined : Number(value)
}

function resolveScanOrderDetailMarketingFields(
  params: OrderParams = {},
  state: KnownState = store.getState(),
) {
  // Only the first of the three that is present is read; they are not merged with each other.
  const order = params.order ?? params.orderDetail ?? params.orderDetailResponseData
  // Later spreads win: the params themselves over the order they carry, and that over the order in
  // the store. A field that params holds as undefined still hides the others.
  const fields: OrderFields = { ...state.orders?.order, ...order, ...params }
  return {
    key: firstOf(fields.key, fields.orderKey, fields.statusKey),
    status: firstOf(fields.status, fields.orderStatus),
    orderHideNode: fields.orderHideNode,
  }
}

function shouldFetchScanOrderDetailMarketingActivities(
  params: OrderParams = {},
  state: KnownState = store.getState(),
): boolean {
  // A user given by the caller replaces the one in the store as a whole, even when it has no
  // token.
  const user = params.user ?? state.table_global?.userInfo ?? state.order_detail?.user
  // Any one sign of a login is enough: a token of its own, the user's token or the isLogined flag.
  if (!params.token && !user?.token && !user?.isLogined) return false
  const { key, status, orderHideNode } = resolveScanOrderDetailMarketingFields(params, state)
  const keys = [key, status].filter((each) => each !== undefined)
  // At least one of the two must be known, and neither may be a stopping one: key 8101 refuses the
  // order whatever its status says. An order with orderHideNode set is refused too.
  return keys.length > 0 && !orderHideNode && !keys.some((each) => STOPPING.includes(each))
}

register(`${common}UtilsOrderDetailMarketingGate`, {
  shouldFetchScanOrderDetailMarketingActivities,
  resolveScanOrderDetailMarketingFields,
  isDouyinOrderDetailChannel: () => false,
})

const hidden = { show: false }

async function pointProgressOf(params: OrderParams) {
  // The gate comes before the request, so an order that brings nothing costs no call.
  if (!shouldFetchScanOrderDetailMarketingActivities(params)) return hidden
  const storecode = params.storeCode || params.storecode || scannedStoreCode()
  // The storecode stands after the spread, so that the resolved one replaces whatever params held
  // under that name.
  const reply = await askForPointProgress({ ...(params as object), storecode })
  // Only an explicit false hides the points; while rewardPointsAB is not set they are shown.
  const isShown = reply.code === 0 && reply.data && GlobalData.rewardPointsAB !== false
  return isShown ? parsePointProgress(reply.data) : hidden
}

/** Also those who are shown no gifts are counted with what they would have had. */
function reportExperiment(flag: boolean, { items, obtainedCount }: OrderExclusiveGiftData) {
  // When the gift test is not to be tracked, experimentID is false and no event is sent.
  const experimentID = shouldTrackGiftABTest(flag, items) && buildGiftABParams(flag, items, obtainedCount > 0)
  if (experimentID)
    newOnEvent('orderdetails_abbenefits', { experimentID }, 'onExposeEvent', { id: 'default' })
}

async function exclusiveGiftOf(params: OrderParams, isShown: boolean): Promise<OrderExclusiveGiftData> {
  if (!shouldFetchScanOrderDetailMarketingActivities(params)) return getEmptyOrderExclusiveGift()
  const { orderId = '', channelId = '', orderSnapId, token, sessionState = {} } = params
  const storecode = params.storeCode || scannedStoreCode()
  // orderSnapId and token are left out altogether when empty, instead of being sent as empty
  // fields.
  const order = { orderId, channelId, storecode, ...(orderSnapId && { orderSnapId }) }
  const reply = await askForGifts({ ...order, ...(token && { token }) })
  if (reply.code !== 0 || !reply.data) return getEmptyOrderExclusiveGift()
  const gift = parseSuperBannerResponse(reply, sessionState)
  reportExperiment(isShown, gift)
  return gift
}

const operations = {
  queryNotices,
  async queryPromoData() {
    // The copy of the gifts is made only after the promotion data has been awaited; if that query
    // throws, this step is skipped.
    await queryPromoData()
    getChooseGiftDataCopy()
  },
  queryUserData,

  async queryOrderPointProgress(params: OrderParams = {}) {
    // The catch stands before the dispatch, so a failed request also reaches the store, as hidden,
    // and the caller's promise does not reject because of it.
    const progress = await pointProgressOf(params).catch((error) => {
      console.warn('queryOrderPointProgress', error)
      return hidden
    })
    store.dispatch(miscActions.updateOrderPointProgress(progress))
    return progress
  },

  async queryOrderExclusiveGift(params: OrderParams = {}) {
    // Only false switches the gifts off; a missing benefitAB counts as shown.
    const isShown = params.benefitAB !== false
    const gift = await exclusiveGiftOf(params, isShown).catch((error) => {
      console.warn('queryOrderExclusiveGift', error)
      return getEmptyOrderExclusiveGift()
    })
    // The page reads the store and so sees the empty gift when gifts are not shown, while the
    // caller still receives the one that was found.
    store.dispatch(miscActions.updateOrderExclusiveGift(isShown ? gift : getEmptyOrderExclusiveGift()))
    return gift
  },
}

addOperations(`${common}ReduxMisc`, dispatched(operations))

const { queryOrderPointProgress, queryOrderExclusiveGift } = operations
const activities = { queryOrderPointProgress, queryOrderExclusiveGift }
// These are the plain functions, which have not gone through dispatched. They are offered by name
// and again as the default export.
register('tableorderingExtraWarehouseSlotsOrderMarketingActivities', { ...activities, default: activities })
