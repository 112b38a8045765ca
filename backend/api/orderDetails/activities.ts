import { day } from '@/common/base-core/utilities/durations'
import type { RewardTask } from '@/qv/orderDetails/wire/activities'
import type { Chain } from '../../model/chain'
import { isUndone } from '../../model/offers/givingBack'
import { doubledFrom, vGoldOf } from '../../model/offers/vGoldBalance'
import type { Order } from '../../model/orders'
import { spentOn } from '../../model/spending'
import { orderFamily, refused } from './family'

/** Coupons for the next order. */
const secondCoupons = [
  { activityId: 'C2001', name: '下单返10元券', value: 1000, from: 6900 },
  { activityId: 'C2002', name: '下单返25元券', value: 2500, from: 14_900 },
]

const banner = (id: string, size: string, title: string, sub: string) =>
  `/pictures/banner/${id}.svg?${size}&${new URLSearchParams({ title, sub })}`

export function rewardTaskOf(chain: Chain, order: Order): RewardTask | undefined {
  if (spentOn(order) < doubledFrom) return
  return {
    rewardStatus: chain.orders.stage(order) === 'done' && order.paidAt ? 3 : 1,
    taskDetail: { textMessage: `单笔实付满${doubledFrom / 100}元，赠送双倍V金`, campaignTag: 1 },
  }
}

/** What the brand offers around an order. */
export function orderActivitiesApi(chain: Chain) {
  const stands = (order: Order) => order.paidAt !== undefined && !isUndone(chain, order)
  const codeOf = (order: Order, activityId: string) => `${order.id}${activityId}`
  const hasCoupon = (order: Order, activityId: string) =>
    order.member.coupons.some(({ code }) => code === codeOf(order, activityId))

  return orderFamily(chain, {
    '/vgold/getAmount': ({ order, params }) => ({
      amount: String(stands(order) || params.unpaid ? vGoldOf(order) : 0),
    }),

    '/activity/getDrActivityStatus': ({ order }) => [rewardTaskOf(chain, order) ?? []].flat(),

    '/activity/getLightTakeActivity': ({ order }) => [
      {
        textMessage: order.kind === 'delivery' ? '准时必达，超时送10元券' : '准时取餐，超时送10元券',
        rule: '晚于承诺时间的订单，优惠券将在订单完成后发放至您的卡包。',
      },
    ],

    '/activity/getRedPacket': ({ order }) => {
      if (!stands(order)) return { showModule: false }
      const body = {
        id: 'RP1001',
        title: '恭喜获得分享礼包',
        description: '分享给好友，一起领取比萨优惠券',
        icon: banner('redPacket', 'w=520&h=190', '好友礼包', '最高可得30元'),
      }
      return { showModule: true, data: { body } }
    },

    '/activity/querySecondCoupon': ({ order }) => {
      const couponList = secondCoupons.map(({ activityId, name, from }) => ({
        activityId,
        redeemCode: codeOf(order, activityId),
        couponName: name,
        couponImage: banner(activityId, 'w=686&h=200', name, `满${from / 100}元可用`),
        hintMessage: '领取后7天内有效',
        received: hasCoupon(order, activityId),
      }))
      const campaign = {
        campaignCode: 'NEXT_ORDER',
        data: { eventModel: 2, couponList, obtainMessage: '领取成功' },
      }
      return { dataList: stands(order) ? [campaign] : [] }
    },

    '/activity/receiveSecondCoupon': ({ order, params }) => {
      const offer = secondCoupons.find(({ activityId }) => activityId === params.activityId)
      if (!offer || !stands(order)) throw refused('活动已结束')
      if (!hasCoupon(order, offer.activityId))
        order.member.coupons.push({
          ...offer,
          code: codeOf(order, offer.activityId),
          rule: '外送、外带、堂食均可使用',
          channels: ['Delivery', 'CarryOut', 'PreOrder'],
          validFrom: chain.now(),
          validUntil: chain.now() + 7 * day,
          isRecalled: () => !stands(order),
        })
      return { success: true }
    },
  })
}
