import { metresBetween } from '@/platform/geo'
import type { RemainingReply, TakeoverReply } from '@/qv/dominateScreen/wire'
import type { GiftState } from '@/qv/downloadGift/wire'
import type { Chain } from '../model/chain'
import type { Member } from '../model/members'
import type { Coupon } from '../model/offers/couponCatalogue'
import { heldCoupons } from '../model/offers/coupons'
import { issue } from '../model/offers/issue'
import { Refusal } from '../model/Refusal'
import { marketingFailure } from './campaigns'
import type { ApiFamily } from './family'

/** What members get who claim the gift of a campaign, by its number. */
const gifts: Record<string, string[] | undefined> = { app: ['S1001', 'S1002'] }

/** Greetings that a member may send in one campaign; higher levels have more. */
const greetingsOf = ({ level }: Member) => (level > 2 ? 3 : 1)

/** In metres around the restaurant. */
const inStore = 500

/** Campaigns that a customer takes part in at a restaurant. */
export function storeCampaignsApi(chain: Chain): ApiFamily[] {
  const given = new Map<string, Coupon[]>()
  /** The numbers of the greetings that were shown. */
  const greetings = new Map<string, Set<unknown>>()
  const keyOf = ({ userCode }: Member, cid: unknown) => `${userCode} ${cid}`
  const storeOf = (code: unknown) => {
    const store = chain.stores.find((each) => each.code === code)
    if (!store) throw new Refusal('400404', '没有找到这家餐厅')
    return store
  }
  const left = (member: Member, cid: unknown) =>
    greetingsOf(member) - (greetings.get(keyOf(member, cid))?.size ?? 0)

  /** Those of the gift's coupons that the member still has. */
  const heldGift = (member: Member, cid: unknown): GiftState => {
    const held = heldCoupons(chain, member).filter((coupon) =>
      given.get(keyOf(member, cid))?.includes(coupon),
    )
    return { error: '0', body: { names: held.map(({ name }) => name) } }
  }

  const downloadGift: ApiFamily['routes'] = {
    'GET /gift/query': ({ session: { member }, params }) => heldGift(member, params.cid),
    'POST /gift/receive': ({ session: { member }, params }): GiftState => {
      const activityIds = gifts[String(params.cid)]
      if (!activityIds) throw new Refusal('400303', '活动已结束')
      storeOf(params.storeCode)
      const key = keyOf(member, params.cid)
      if (given.has(key)) throw new Refusal('400305', '你已经领取过了，每人限领一次')
      const now = chain.now()
      given.set(
        key,
        activityIds.map((activityId) => issue(member, activityId, now, { claimedAt: now })),
      )
      return heldGift(member, params.cid)
    },
  }

  const dominateScreen: ApiFamily['routes'] = {
    'GET /screen/remain': ({ session: { member }, params }): RemainingReply => ({
      body: { remainCount: left(member, params.cid) },
    }),
    'POST /screen/take': ({ session: { member }, params }): TakeoverReply => {
      const key = keyOf(member, params.cid)
      const shown = greetings.get(key) ?? new Set()
      if (shown.has(params.requestId)) return { body: { remainCount: left(member, params.cid) } }
      const store = storeOf(params.storeCode)
      const here = { latitude: Number(params.lat), longitude: Number(params.lng) }
      if (!(metresBetween(store, here) <= inStore))
        throw new Refusal('400306', '你还没有到达餐厅，到店后再来开启霸屏吧')
      if (left(member, params.cid) <= 0) throw new Refusal('400307', '霸屏次数已用完，下次活动再来吧')
      greetings.set(key, shown.add(params.requestId))
      return { body: { remainCount: left(member, params.cid) } }
    },
  }

  const family = (name: string, routes: ApiFamily['routes']): ApiFamily => ({
    bases: [`mkt/${name}`, `zdkmkt/${name}`],
    failure: marketingFailure,
    routes,
  })
  return [family('map_download_gift', downloadGift), family('map_dominate_screen', dominateScreen)]
}
