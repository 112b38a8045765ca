import { yuan } from '@/common/base-core/number'
import { day } from '@/common/base-core/utilities/durations'
import type { Chain } from '../chain'
import type { Member } from '../members'
import type { Order } from '../orders'
import { spentOn } from '../spending'
import { isUndone } from './givingBack'

/** So many points make the prize, and an order of that much brings two. */
const needed = 5
const doubledFrom = 9900

export const pointsCampaign = {
  code: 'JD2001',
  name: '集点兑比萨',
  needed,
  rules: [
    `1. 会员近7天内每完成一笔订单可获得1个积点，实付满${yuan(doubledFrom)}元可获得2个积点。`,
    '2. 积点在订单完成后发放，已取消或全部退款的订单不计积点。',
    `3. 集满${needed}个积点，到店出示会员码即可兑换9英寸经典比萨一份，每位会员限兑一次。`,
  ],
}

export const pointsOf = (order: Order) => (spentOn(order) >= doubledFrom ? 2 : 1)

/** Only the last week's orders are part of the running campaign. */
export const countsForPoints = (chain: Chain, order: Order) =>
  order.placedAt > chain.now() - 7 * day && !isUndone(chain, order)

export const collectedPoints = (chain: Chain, member: Member) =>
  chain.orders
    .of(member)
    .filter((order) => countsForPoints(chain, order) && chain.orders.stage(order) === 'done')
    .reduce((sum, order) => sum + pointsOf(order), 0)
