import { CAMPAIGN_POINT_STATUS } from '@/qv/common-components/advanced/order-points-activity/orderPointsActivityUtils'
import type { Site } from '../../http'
import type { Chain } from '../../model/chain'
import { collectedPoints, countsForPoints, pointsCampaign, pointsOf } from '../../model/offers/pointsCampaign'
import { orderFamily } from './family'
import { campaignPage } from './lotteryPage'

const pagePath = '/hosts/campaign/points'

export const orderPointsApi = (chain: Chain) =>
  orderFamily(chain, {
    '/activity/pointProgress': ({ order, origin }) => {
      if (!countsForPoints(chain, order)) return {}
      const { EARNED, PENDING } = CAMPAIGN_POINT_STATUS
      return {
        campaignRuleCode: pointsCampaign.code,
        campaignDisplayName: pointsCampaign.name,
        campaignStatus: chain.orders.stage(order) === 'done' ? EARNED : PENDING,
        achievablePoints: pointsOf(order),
        qualifiedPoints: pointsCampaign.needed,
        acquiredPoints: collectedPoints(chain, order.member),
        campaignPageLinkObj: { appLinkUrl: `qvapplinkurl://t2/${origin}${pagePath}` },
      }
    },
  })

/** The web page that says how points become a gift. */
export const pointsSite: Site = ({ path }) => {
  if (path !== pagePath) return
  const rules = pointsCampaign.rules.map((rule) => `<p>${rule}</p>`).join('')
  return { status: 200, type: 'text/html', body: campaignPage(pointsCampaign.name, rules) }
}
