/*
 * Answers what is offered around an order: the points it earns, the double-points task, the
 * promise of punctuality and the sharing banner. `stands` decides for the points and the banner
 * whether the order is paid and not undone. `rewardTaskOf` is exported and works without it.
 */
import { yuan } from '@/common/base-core/number'
import type { RewardTask } from '@/qv/orderDetails/wire/activities'
import type { Chain } from '../../model/chain'
import { isUndone } from '../../model/offers/givingBack'
import { doubledFrom, vGoldOf } from '../../model/offers/vGoldBalance'
import type { Order } from '../../model/orders'
import { earnerOf, spentOn } from '../../model/spending'
import { orderFamily } from './family'

const banner = (id: string, size: string, title: string, sub: string) =>
  `/pictures/banner/${id}.svg?${size}&${new URLSearchParams({ title, sub })}`

export function rewardTaskOf(chain: Chain, order: Order): RewardTask | undefined {
  // Below the threshold there is no task at all, and the route turns the undefined into an empty
  // list.
  if (spentOn(order) < doubledFrom) return
  return {
    rewardStatus: chain.orders.stage(order) === 'done' && order.paidAt ? 3 : 1,
    taskDetail: { textMessage: `单笔实付满${yuan(doubledFrom)}元，赠送双倍V金`, campaignTag: 1 },
  }
}

/** What the brand offers around an order. */
export function orderActivitiesApi(chain: Chain) {
  const stands = (order: Order) => order.paidAt !== undefined && !isUndone(chain, order)

  // With `unpaid` set, the amount is told whoever asks. Otherwise the order must stand and the
  // caller must be its earner, or the answer is "0".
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
        title: '好味道，和好友分享',
        description: '告诉好友你在吃什么，下次一起点',
        icon: banner('redPacket', 'w=520&h=190', '一起吃更香', '叫上好友'),
      }
      return { showModule: true, data: { body } }
    },
  })
}
