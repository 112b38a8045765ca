import { signIn } from '@/common/auth/asMember'
import { baseAuth } from '@/common/auth/baseAuth'
import { isLoginOverCode } from '@/common/auth/loginOver'
import { oru } from '@/common/base-core/oru'
import { sleep } from '@/common/base-core/utilities/async'
import { trueTime } from '@/common/base-core/utilities/clock'
import { awaitedAmong } from '@/common/cashier/awaitedPayments'
import { refreshBenefitABFlag } from '@/common/network/ab/benefitAB'
import { getAbTest } from '@/common/network/ab/getAbTest'
import { eventCenter } from '@/platform/events'
import CommonDataService from '@/qv/common-components/advanced/CommonDataService'
import { ORDER_EVENTS, ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { orderOf } from '@/qv/orderDetails/model/formatOrder'
import { refundInfoOf } from '@/qv/orderDetails/model/refunds/afterSales'
import { getOrderKey, isUnpaid } from '@/qv/orderDetails/model/status/keys'
import { failedStatus, loginOverStatus, reopenedStatus } from '@/qv/orderDetails/model/status/orderStatus'
import type { OrderFailure } from '@/qv/orderDetails/service/executors'
import { OrderDetailApi } from '@/qv/orderDetails/service/OrderDetailApi'
import { ORDER_REFUSAL } from '@/qv/orderDetails/wire/codes'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { asksAfterAppeals, canAppeal, withRememberedAppeal } from './appeal'
import { getCustomCmsData } from './content'
import { DataControl, type RouteParams, thisOrder, thisVisit } from './DataControl'
import { learn, quietly } from './learning'
import { getAiItemStatus, loadExpectedTime, tellOfMissingProgress } from './orderProgress'
import { getComplaintHistory, getStoreDataByStoreCode, loadActivities } from './sideBlocks'
import { doResetOrderDetailData, doUpdateOrderDetailData, orderDetail } from './slice'

/** Questions overlap. An answer is shown unless that to a newer one is, or the page has been left meanwhile. */
let asked = 0
let shown = 0

interface LoadOptions {
  /** The customer waits behind a mask. */
  busy?: boolean
  /** Nobody has asked for it, so nobody is told when it fails. */
  silent?: boolean
}

async function getUserData() {
  const { token, su } = (await baseAuth.getUser()) ?? {}
  return { isLogined: Boolean(token), token, userCode: su?.userCode }
}

async function askForOrder(showBusy?: boolean) {
  const friendTakeCode = DataControl.getValue('friendTakeCode')
  const reply = DataControl.getValue('isFromFriendTake')
    ? await OrderDetailApi.getOrderDetailByFriend({ ...thisOrder(), friendTakeCode })
    : await OrderDetailApi.queryOrderDetail(thisOrder(), { showBusy, withAppeal: asksAfterAppeals() })
  if (!reply.data || !Array.isArray(orderOf(reply.data).items)) throw reply
  return { data: await withRememberedAppeal(reply.data), nowTime: reply.timestamp ?? trueTime() }
}

/** An order that is on screen stays there, unless it may not be this customer's any more. */
function showFailure(
  { code, errCode, errMsg }: OrderFailure,
  { silent, isLogined }: LoadOptions & { isLogined: boolean },
) {
  const isLoginOver = isLoginOverCode(code)
  const { data, showFishingPlan } = orderDetail()
  // The phone's customer is the same: the login is renewed with the next tap, or is just being renewed.
  if (isLoginOver && silent && isLogined && data) return
  const isReopened = Number(code) === ORDER_REFUSAL.REOPENED
  if (isLoginOver || isReopened || Number(code) === ORDER_REFUSAL.UNKNOWN) doResetOrderDetailData()
  if (isReopened) return doUpdateOrderDetailData({ orderStatus: reopenedStatus })
  if (isLoginOver)
    // What the order has brought is still to be had after the login.
    return doUpdateOrderDetailData({
      orderStatus: loginOverStatus({ isGuest: !isLogined }),
      showFishingPlan,
    })
  const reason = errCode ? errMsg : undefined
  if (!orderDetail().data)
    doUpdateOrderDetailData({ orderStatus: failedStatus(DataControl.getCurrentType(), { code, reason }) })
  else if (!silent) oru.showToast(reason || '订单加载失败，请稍后重试')
}

/** So long the order's buttons wait for the editors' content, in ms: some can be pressed for a minute only. */
const patience = 2000

async function loadWhatNeedsContent(order: OrderRecord, options: LoadOptions) {
  const isSameVisit = thisVisit()
  if (!orderDetail().cmsData.picDomainOrderDetail) {
    quietly(() => sleep(patience).then(() => ({ isContentSettled: true })))
    await quietly(async () => {
      const cmsData = await getCustomCmsData(order)
      return { cmsData, brandColorConfig: cmsData.brandColorConfig }
    }, learn)
  }
  const shown = orderDetail().orderItemsData
  if (!isSameVisit() || !shown) return
  doUpdateOrderDetailData({ isContentSettled: true })
  if (asksAfterAppeals()) learn({ canAppeal: canAppeal(shown) })
  await Promise.all([getAiItemStatus(options), getComplaintHistory()])
}

/** A refund changes what an order earns as much as a new status does. */
const standingOf = (order?: OrderRecord) => order && `${order.status} ${refundInfoOf(order)?.refundNo}`

const exitExperiment = {
  compoentName: 'cashierPopUpExit',
  functionName: 'cashierPopUpExitFunc',
  defaultAbVersion: '3',
}

async function loadWhatFollowsStatus(order: OrderRecord, key: number) {
  const isSameVisit = thisVisit()
  if (isUnpaid(key)) quietly(async () => ({ exitVersion: (await getAbTest(exitExperiment)).version }))
  await refreshBenefitABFlag()
  if (isSameVisit()) loadActivities(order, key)
}

/** Asks for the order and shows it; what stands around it follows. Answers with its key when it has come. */
export async function loadOrderDetail(options: LoadOptions = {}): Promise<number | undefined> {
  const question = ++asked
  const type = DataControl.getCurrentType()
  try {
    const [user, { data, nowTime }] = await Promise.all([getUserData(), askForOrder(options.busy)])
    const order = orderOf(data)
    const key = getOrderKey(order.status, type)
    const awaited = await awaitedAmong([{ orderId: order.orderId, isUnpaid: isUnpaid(key) }])
    if (question <= shown) return key
    shown = question

    const { orderItemsData: before, payingUntil } = orderDetail()
    DataControl.setValues({ storeCode: order.storeCode })
    learn({
      data,
      nowTime,
      user,
      userLevel: data.memberLevel,
      isFriendTake: DataControl.getValue('isFromFriendTake'),
      payingUntil: isUnpaid(key) ? payingUntil : undefined,
      isPaymentAwaited: awaited.length > 0,
    })
    if (data.aiHystrix && !options.silent) tellOfMissingProgress()
    if (!before && type === ORDER_TYPE.TAKEOUT) getStoreDataByStoreCode(order.storeCode)
    // A customer who asks gets all anew, also what has failed before.
    if (key && (!options.silent || standingOf(before) !== standingOf(order)))
      loadWhatFollowsStatus(order, key)
    loadExpectedTime(order)
    loadWhatNeedsContent(order, options)
    return key
  } catch (error) {
    if (error instanceof Error) console.error('loadOrderDetail', error)
    const { isLogined } = await getUserData().catch(() => ({ isLogined: false }))
    if (question === asked) showFailure(error as OrderFailure, { ...options, isLogined })
  }
}

/** For an order that is its customer's alone. */
export async function signInForOrder() {
  if (await signIn()) await loadOrderDetail({ busy: true })
}

export function closeOrderDetail() {
  shown = ++asked
  DataControl.clearValues()
  CommonDataService.clearValues()
  doResetOrderDetailData()
  eventCenter.trigger(ORDER_EVENTS.WILL_UNMOUNT)
}

/** Begins with the order that the route names; resolves when it, or the failure, is on screen. */
export function openOrderDetail(params: RouteParams) {
  closeOrderDetail()
  DataControl.setDataByRouter(params)
  return loadOrderDetail()
}
