/*
 * Sets up the coupon wallet with its APIs, its files and a seeded member whose coupons differ in
 * state: claimed, frozen, not yet valid or issued long ago.
 */
import { day } from '@/common/base-core/utilities/durations'
import { walletClaimsApi } from '../api/wallet/claimsApi'
import { walletApi } from '../api/wallet/walletApi'
import { walletFiles } from '../api/wallet/walletContent'
import type { Feature } from '../feature'
import type { Chain } from '../model/chain'
import { issue } from '../model/offers/issue'

/** One member has a coupon of every kind that the wallet knows. */
function seed(chain: Chain) {
  const now = chain.now()
  const collector = chain.members.join('13800000006')
  const { userCode, phone, name } = collector
  // The member whose address is copied must exist before this seed runs, since nothing here
  // creates him and a missing one throws.
  const [home] = chain.members.find('13800000001')!.addresses
  collector.addresses = [{ ...home, id: `${userCode}-1`, phone, name }]
  collector.points = 3000
  // A repeated id is issued again each time, so C1002 and W1015 give three coupons each.
  const give = (activityIds: string) => {
    for (const activityId of activityIds.split(' ')) issue(collector, activityId, now)
  }
  give('W1006 W1008 W1013 C1002 C1002 C1002 C1005 C1007 C1008 F1008 W1001 W1002 W1003 W1004 W1005 W1007')
  give('R1001 W1014 W1015 W1015 W1015 W1010 W1011 W1012')
  issue(collector, 'F1001', now, { claimedAt: now - 1000 })
  issue(collector, 'W1009', now, { validFrom: now + 2 * day })
  issue(collector, 'C1003', now, { frozen: '所在订单正在退款，完成后可用' })
  // The third argument is the time of issue: moving it back 60 days ages the coupon without
  // touching the clock.
  issue(collector, 'C1004', now - 60 * day)
  issue(collector, 'G1005', now - 30 * day)
  issue(collector, 'V1001', now, { times: 0 })
}

const wallet: Feature = {
  apis: (chain) => [walletApi(chain), ...walletClaimsApi(chain)],
  files: walletFiles,
  seed,
}

export default wallet
