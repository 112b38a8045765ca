/*
 * Provides the pages and APIs of member levels, and gives three existing members a history to show
 * there. The seed writes level changes straight onto the members and issues the first one coupons
 * in several states. All times are counted back from a single reading of the chain's clock, so
 * they keep their distances.
 */
import { day } from '@/common/base-core/utilities/durations'
import { levelsApi } from '../api/member/levels'
import { vgoldSite } from '../api/member/vgoldPage'
import { vipContentSite, vipFiles } from '../api/member/vipContent'
import type { Feature } from '../feature'
import type { Chain } from '../model/chain'
import { issue } from '../model/offers/issue'
import { drawMemberSign } from '../pictures/member'

/** The first member has risen lately, with coupons that are used and some that have run out. The third has lost a level. */
function seed(chain: Chain) {
  const now = chain.now()
  // Three store names at most, then the online mall; the records below take them in turn.
  const names = [...chain.stores.slice(0, 3).map(({ name }) => name), '网上商城']
  const regular = chain.members.find('13800000001')!
  regular.levelChange = { from: 3, at: now - 40 * day }
  // The 46 records lie seven days apart, from 80 days ago back to 395 (80 + 45 × 7). Amounts stay
  // between 1800 and 10799: index 1 gives 3170, and at index 7 the remainder wraps to 590, giving
  // 2390.
  regular.gathered = Array.from({ length: 46 }, (_, index) => ({
    id: `G${1001 + index}`,
    name: names[index % names.length],
    // Before the oldest of the member's orders.
    at: now - (80 + index * 7) * day,
    amount: 1800 + ((index * 1370) % 9000),
  }))
  // Validity ended 270 days ago, so these coupons have run out.
  const longAgo = (campaign: string) => ({
    campaign,
    claimedAt: now - 300 * day,
    validUntil: now - 270 * day,
  })
  const used = { times: 0 }
  // No validUntil is passed here, so this coupon is not made to expire like those below.
  issue(regular, 'L4006', now, { campaign: 'BLACKSOUP', claimedAt: now - 3 * day, ...used })
  issue(regular, 'L3001', now, longAgo('PLATINUMFEAST'))
  // Both used and past its date, unlike L3001 above, which ran out with its uses left.
  issue(regular, 'L3002', now, { ...longAgo('PLATINUMFEAST'), ...used })
  issue(regular, 'L2002', now, longAgo('SILVERFEAST'))
  issue(regular, 'L2003', now, longAgo('SILVERFEAST'))
  issue(regular, 'L1002', now, { ...longAgo('FIRST'), ...used })
  issue(regular, 'L1003', now, { ...longAgo('FIRST'), ...used })
  chain.members.find('13800000002')!.levelChange = { from: 2, at: now - 330 * day }
  chain.members.find('13800000003')!.levelChange = { from: 3, at: now - 5 * day }
}

const memberLevels: Feature = {
  apis: levelsApi,
  sites: (chain) => [vipContentSite(chain), vgoldSite(chain)],
  files: vipFiles,
  painters: { member: drawMemberSign },
  seed,
}

export default memberLevels
