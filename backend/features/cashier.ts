/*
 * Bundles payment, points and recharge: four APIs bound to the chain, the pay channel and prepaid
 * terms sites, and the donation contents.
 */
import { cashierApi } from '../api/cashier'
import { payChannelSite } from '../api/cashierChannels'
import { donationContents } from '../api/donation'
import { pointsApi } from '../api/points'
import { cashOrdersApi, prepaidTermsSite, rechargeCampaignsApi } from '../api/recharge'
import type { Feature } from '../feature'

const cashier: Feature = {
  apis: (chain) => [cashierApi(chain), pointsApi(chain), rechargeCampaignsApi(chain), cashOrdersApi(chain)],
  sites: (chain) => [payChannelSite(chain), prepaidTermsSite],
  // The orderDetails feature returns contents under this same key.
  contents: () => ({ 'CRM/qvad/configuration': donationContents }),
}

export default cashier
