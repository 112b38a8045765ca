import type { RewardTask } from '@/qv/orderDetails/wire/activities'
import type { Chain } from '../../model/chain'
import { couponOf } from '../../model/offers/couponCatalogue'
import { isUndone } from '../../model/offers/givingBack'
import { issue } from '../../model/offers/issue'
import { givenCoupon } from '../../model/offers/orderGifts'
import { doubledFrom, earnerOf, vGoldOf } from '../../model/offers/vGoldBalance'
import type { Order } from '../../model/orders'
import { spentOn } from '../../model/spending'
import { orderFamily, refused } from './family'

/** Coupons for the next order. */
const secondCoupons = ['C2001', 'C2002']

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

  return orderFamily(chain, {
    '/vgold/getAmount': ({ order, params, customer }) => ({
      amount: String(params.unpaid || (stands(order) && earnerOf(order) === customer) ? vGoldOf(order) : 0),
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
      const couponList = secondCoupons.map((activityId) => {
        const { name, from } = couponOf(activityId, chain.now())
        return {
          activityId,
          redeemCode: order.id + activityId,
          couponName: name,
          couponImage: banner(activityId, 'w=686&h=200', name, `满${from / 100}元可用`),
          hintMessage: '领取后7天内有效',
          received: Boolean(givenCoupon(order, activityId)),
        }
      })
      const campaign = {
        campaignCode: 'NEXT_ORDER',
        data: { eventModel: 2, couponList, obtainMessage: '领取成功' },
      }
      return { dataList: stands(order) ? [campaign] : [] }
    },

    '/activity/receiveSecondCoupon': ({ order, params }) => {
      const activityId = secondCoupons.find((id) => id === params.activityId)
      if (!activityId || !stands(order)) throw refused('活动已结束')
      if (!givenCoupon(order, activityId))
        issue(order.member, activityId, chain.now(), { giftOf: order.id, isRecalled: () => !stands(order) })
      return { success: true }
    },
  })
}
