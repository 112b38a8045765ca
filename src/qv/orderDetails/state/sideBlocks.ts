import { StoppedByRisk } from '@/common/geetest/StoppedByRisk'
import { getBenefitABFlag, isBenefitABControlGroup } from '@/common/network/ab/benefitAB'
import { showErrorMsg } from '@/common/network/showErrorMsg'
import { sureOf } from '@/common/network/sureOf'
import { oneAtATime } from '@/platform/oneAtATime'
import { MktService } from '@/qv/fishing/MktService'
import type { ClaimReply } from '@/qv/fishing/wire'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { convertSecondCoupon, type SecondCoupon } from '@/qv/orderDetails/model/converters'
import { isEnterpriseOrder } from '@/qv/orderDetails/model/isEnterpriseOrder'
import { rewardsLateDelivery } from '@/qv/orderDetails/model/status/deliveryTime'
import { hideDrActivityState, isUnpaid, ORDER_KEY } from '@/qv/orderDetails/model/status/keys'
import { rewardsLateTakeout } from '@/qv/orderDetails/model/status/takeoutTime'
import { orderDetailTraits } from '@/qv/orderDetails/model/traits'
import { OrderDetailApi } from '@/qv/orderDetails/service/OrderDetailApi'
import type { RewardTask } from '@/qv/orderDetails/wire/activities'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { DataControl, thisOrder } from './DataControl'
import { getOrderExclusiveGift } from './exclusiveGift'
import { quietly } from './learning'
import { getOrderPointsActivity } from './pointsActivity'
import { orderDetail } from './slice'

/** What stands around an order: none of it is waited for, and its failure is nobody's concern. */

const redPacketTypes = { 0: 'vds', 1: 'wd', 2: 'zzdc' }

async function rewardTaskOf(order: OrderRecord): Promise<RewardTask | undefined> {
  const type = DataControl.getCurrentType()
  const { data, user } = orderDetail()
  if (type === ORDER_TYPE.TABLE) return order.crmId === user.userCode ? data?.completeTaskRes : undefined
  if (order.orderHideNode) return
  const { data: tasks = [] } = await OrderDetailApi.getDrActivityStatus({
    ...thisOrder(),
    storeType: order.stype,
    orderStatus: order.status,
    totalAmount: order.totalFee,
    orderTotal: order.totalFee,
    onlineType: String(Number(type) + 1),
    orderItem: order.items.map(({ linkId, quantity, ocLabelType }) => ({
      linkId,
      quantity,
      labelType: ocLabelType,
    })),
  })
  return tasks.findLast(({ taskDetail }) => taskDetail?.campaignTag === 1)
}

async function loadDrActivity(order: OrderRecord, key: number) {
  const task = hideDrActivityState.includes(key) ? undefined : await rewardTaskOf(order)
  if (!task) return { drActivity: undefined }
  const { rewardStatus, taskDetail } = task
  const given = Number(rewardStatus) === 3 ? '已发放' : ''
  const rewardText = isUnpaid(key) ? '已达标，支付后发放' : given
  return { drActivity: { rewardStatus, campaignName: taskDetail?.textMessage, rewardText } }
}

async function loadLightTakeActivity(order: OrderRecord) {
  const type = DataControl.getCurrentType()
  if (
    !(type === ORDER_TYPE.DELIVERY && rewardsLateDelivery(order)) &&
    !(type === ORDER_TYPE.TAKEOUT && rewardsLateTakeout(order))
  )
    return
  const asked = { ...thisOrder(), storeType: order.stype, timeoutType: order.timeoutType }
  const [activity] = (await OrderDetailApi.getLightTakeActivity(asked)).data
  return { lightTakeActivity: activity && { campaignName: activity.textMessage, rule: activity.rule } }
}

const ofThisOrder = () => ({
  token: orderDetail().user.token ?? '',
  transId: DataControl.getValue('orderId'),
})

async function getSecondCoupon() {
  const reply = await MktService.querySecondCoupon(ofThisOrder())
  if (reply.error) throw reply
  return { swiperCouponList: convertSecondCoupon(reply.body ?? {}) }
}

async function getVGoldAmount(key: number) {
  if (key === ORDER_KEY.TABLE_UNPAID || key === ORDER_KEY.TABLE_REFUNDED) return { vGoldAmount: undefined }
  const { data } = await OrderDetailApi.getVGoldAmount({ ...thisOrder(), unpaid: isUnpaid(key) })
  return { vGoldAmount: Number.parseInt(data.amount, 10) }
}

async function getRedPacketData() {
  const redPacketType = redPacketTypes[DataControl.getCurrentType()]
  return { redPacket: (await OrderDetailApi.getRedPacket({ ...thisOrder(), redPacketType })).data }
}

/** They change with the order's status, so they are asked for whenever that does. */
export function loadActivities(order: OrderRecord, key: number) {
  const { user, isFriendTake } = orderDetail()
  if (isFriendTake) return
  quietly(getRedPacketData)
  if (!user.isLogined) return
  quietly(() => getVGoldAmount(key))
  getOrderExclusiveGift()
  quietly(() => getOrderPointsActivity(order))
  // All others have the order's gifts in the place of what only these see.
  const isInControlGroup = isBenefitABControlGroup(getBenefitABFlag())
  const { tasksForAll } = orderDetailTraits
  if (tasksForAll || isInControlGroup) quietly(() => loadDrActivity(order, key))
  if (tasksForAll ? isInControlGroup : DataControl.getCurrentType() === ORDER_TYPE.TAKEOUT)
    quietly(() => loadLightTakeActivity(order))
  if (isInControlGroup && !isEnterpriseOrder(order)) quietly(getSecondCoupon)
}

export const getStoreDataByStoreCode = (storeCode: string) =>
  quietly(async () => {
    const reply = await OrderDetailApi.getStoreDataByStoreCode({ storeCode }).catch((error) =>
      console.warn('getStoreDataByStoreCode', error),
    )
    const { storeEnvirPic = [], storeSelfPic = [], storeBuzAreaPic = [] } = reply?.data.storePic ?? {}
    return { storeImageArray: [...storeEnvirPic, ...storeSelfPic, ...storeBuzAreaPic] }
  })

export const getComplaintHistory = () =>
  quietly(async () => {
    const { cmsData, isFriendTake, orderItemsData } = orderDetail()
    if (!cmsData.complaintSwitch?.[0]?.complaintHistorySwitch || isFriendTake) return
    if (!orderItemsData?.completeTime && !orderItemsData?.fullRefundInfo) return
    return {
      complaintHistoryData: (await OrderDetailApi.getComplaintHistory(thisOrder())).data.complaint ?? [],
    }
  })

/** Answers whether the coupon is the customer's now; else the customer has read why not. */
export const receiveSecondCoupon = oneAtATime(async ({ activityId, redeemCode }: SecondCoupon) => {
  const isHeld = (coupon: SecondCoupon) => coupon.activityId === activityId && coupon.received
  const reply = await sureOf<ClaimReply>(
    () => MktService.couponRedeem({ ...ofThisOrder(), activityId, redeemCode }),
    async () => ((await getSecondCoupon()).swiperCouponList.some(isHeld) ? {} : undefined),
  ).catch((error) => {
    showErrorMsg(error instanceof StoppedByRisk ? error : '网络异常，请重试')
  })
  if (reply?.error) showErrorMsg(reply)
  await quietly(getSecondCoupon)
  return !!reply && !reply.error
})
