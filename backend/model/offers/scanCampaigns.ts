import { beginOf, midnightOf } from '@/common/base-core/utilities/clock'
import { day, hour } from '@/common/base-core/utilities/durations'
import { type LatLng, metresBetween } from '@/platform/geo'
import type { Chain } from '../chain'
import type { Member } from '../members'
import { Refusal } from '../Refusal'
import { nearestStores } from '../storeRules'
import type { Coupon } from './couponCatalogue'
import { heldCoupons } from './coupons'
import { issue } from './issue'

/** Coupons for who scans a campaign's code. A member takes them once, or once a week or month. */
interface ScanCampaign {
  activityIds: string[]
  per?: 'week' | 'month'
  /** Everything has been taken. */
  isGone?: boolean
  /** What has to be typed in. */
  phrase?: string
  /** For members of the chat group. */
  forGroup?: boolean
  forStudents?: boolean
  /** For who is so many metres from one of the stores, or nearer. */
  within?: number
  /** The stores whose codes count. */
  stores?: string[]
  /** The hours of the day from and until which it gives something. */
  hours?: [from: number, until: number]
}

const campaigns: Record<string, ScanCampaign | undefined> = {
  feast: { activityIds: ['S1001', 'S1002', 'S1003'] },
  nearby: { activityIds: ['S1004'], within: 3000 },
  phrase: { activityIds: ['S1005'], phrase: '比萨时间' },
  group: { activityIds: ['S1006'], forGroup: true, per: 'week' },
  students: { activityIds: ['S1007'], forStudents: true, per: 'month' },
  weekly: { activityIds: ['S1008'], per: 'week' },
  gone: { activityIds: ['S1001'], isGone: true },
  tea: { activityIds: ['S1009'], hours: [14, 17] },
  // Only the mini-programs of the payment services can give these.
  wechatPay: { activityIds: [] },
  alipayPay: { activityIds: [] },
  store: { activityIds: ['S1010'], stores: ['SHA001', 'SHA002', 'SHA003'] },
}

const takenWords = {
  once: '您已经领过这份好礼啦',
  week: '本周的券已经领过啦，下周再来',
  month: '本月的券已经领过啦，下个月再来',
}

export const couponsOf = (cid: string): string[] => campaigns[cid]?.activityIds ?? []

/** How often a member can take them, when not once. */
export const periodOf = (cid: string) => campaigns[cid]?.per

/** What comes along with a question about a campaign. */
export interface Wish {
  storeCode?: unknown
  position?: LatLng
  phrase?: unknown
}

function campaignOf(cid: unknown): ScanCampaign {
  const campaign = Object.hasOwn(campaigns, String(cid)) ? campaigns[String(cid)] : undefined
  if (!campaign) throw new Refusal('4153004', '活动配置不存在')
  return campaign
}

/** What stands in the way of taking them now. */
function takenIn(chain: Chain, member: Member, cid: unknown): Coupon[] {
  const { per } = campaignOf(cid)
  const since = per ? beginOf(per, chain.now()) : 0
  return member.coupons.filter(({ campaign, claimedAt = 0 }) => campaign === cid && claimedAt >= since)
}

/** The store near the customer by which the campaign goes by name. */
export function placeOf(chain: Chain, cid: unknown, { position }: Wish): string | undefined {
  const { within } = campaignOf(cid)
  if (!within) return
  const store = position && nearestStores(chain, position)[0]
  if (!store || metresBetween(store, position) > within)
    throw new Refusal('4153057', '您当前的位置不在活动范围内')
  return store.name
}

/** Holds for everybody who comes by this code, at this hour. */
function checkCircumstances(chain: Chain, { stores, hours }: ScanCampaign, { storeCode }: Wish) {
  if (stores && !storeCode) throw new Refusal('4154002', '参数缺失')
  if (stores && !stores.includes(String(storeCode))) throw new Refusal('4153052', '该门店不参与该活动')
  if (!hours) return
  const sinceMidnight = chain.now() - midnightOf(chain.now())
  const [from, until] = hours.map((each) => each * hour)
  if (sinceMidnight >= from && sinceMidnight < until) return
  const opensIn = from - sinceMidnight + (sinceMidnight < from ? 0 : day)
  throw new Refusal('4153046', `每天${hours[0]}点到${hours[1]}点可以领取`, opensIn)
}

/** How the member stands with the campaign. */
export function statusOf(chain: Chain, member: Member, cid: unknown, wish: Wish) {
  const campaign = campaignOf(cid)
  const taken = takenIn(chain, member, cid)
  const coupons = heldCoupons(chain, member).filter((coupon) => taken.includes(coupon))
  if (taken.length > 0)
    return { coupons, received: true, noStockType: campaign.per === 'week' ? 'UserWeekNum' : 'UserTotalNum' }
  checkCircumstances(chain, campaign, wish)
  if (campaign.forGroup && !member.inChatGroup) throw new Refusal('4153075', '这张券是福利社群成员专享的')
  return {
    coupons,
    received: false,
    noStockType: campaign.isGone ? 'ActTotalStock' : undefined,
    place: placeOf(chain, cid, wish),
  }
}

/** Gives the member what the campaign has, unless something speaks against it. */
export function receive(chain: Chain, member: Member, cid: unknown, wish: Wish): Coupon[] {
  const campaign = campaignOf(cid)
  if (takenIn(chain, member, cid).length > 0) throw new Refusal('4153061', takenWords[campaign.per ?? 'once'])
  checkCircumstances(chain, campaign, wish)
  if (campaign.isGone) throw new Refusal('4153021', '优惠券已经被抢光了，下次早点来')
  if (campaign.forGroup && !member.inChatGroup) throw new Refusal('4153062', '仅限社群成员领取')
  if (campaign.forStudents && !chain.identities.belongsToCampus(member))
    throw new Refusal('4153035', '仅限认证学生领取')
  if (campaign.phrase && campaign.phrase !== wish.phrase)
    throw new Refusal('4153044', '口令不对/n请再核对一下')
  placeOf(chain, cid, wish)
  return campaign.activityIds.map((activityId) =>
    issue(member, activityId, chain.now(), { claimedAt: chain.now(), campaign: String(cid) }),
  )
}
