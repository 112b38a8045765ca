import { CAMPAIGN_POINT_STATUS } from '@/qv/common-components/advanced/order-points-activity/orderPointsActivityUtils'
import type { Site } from '../../http'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { collectedPoints, countsForPoints, pointsCampaign, pointsOf } from '../../model/offers/pointsCampaign'
import type { Order } from '../../model/orders'
import { orderFamily } from './family'
import { campaignPage } from './lotteryPage'

const pagePath = '/hosts/campaign/points'

/** Where the member stands with an order's points: each who sat at a table collects them. */
export function pointProgress(chain: Chain, order: Order, member: Member, origin: string) {
  if (!countsForPoints(chain, order)) return {}
  const { EARNED, PENDING } = CAMPAIGN_POINT_STATUS
  return {
    campaignRuleCode: pointsCampaign.code,
    campaignDisplayName: pointsCampaign.name,
    campaignStatus: chain.orders.stage(order) === 'done' ? EARNED : PENDING,
    achievablePoints: pointsOf(order),
    qualifiedPoints: pointsCampaign.needed,
    acquiredPoints: collectedPoints(chain, member),
    campaignPageLinkObj: { appLinkUrl: `qvapplinkurl://t2/${origin}${pagePath}` },
  }
}

export const orderPointsApi = (chain: Chain) =>
  orderFamily(chain, {
    '/activity/pointProgress': ({ order, member, origin }) => pointProgress(chain, order, member, origin),
  })

/** The web page that says how points become a gift. */
export const pointsSite: Site = ({ path }) => {
  if (path !== pagePath) return
  const rules = pointsCampaign.rules.map((rule) => `<p>${rule}</p>`).join('')
  return { status: 200, type: 'text/html', body: campaignPage(pointsCampaign.name, rules) }
}
