import { maskedPhone } from '@/common/base-core/utilities/maskedPhone'
import type { LotteryRecord, ShareReply, Winner } from '@/qv/scanLotteryPro/wire'
import type { Chain } from '../model/chain'
import { endOf } from '../model/offers/coupons'
import { marketingFailure } from './campaigns'
import type { ApiFamily } from './family'

/** Of the days before the backend began. */
const earlier: Winner[] = [
  { phone: '138****2047', name: '盐酥鸡米花兑换券' },
  { phone: '186****9310', name: '满39减5元券' },
  { phone: '159****4426', name: '100V金' },
  { phone: '177****0518', name: '比萨立减15元券' },
  { phone: '133****7752', name: '满100减20元券' },
]

/** What the scan lottery asks beside its draws. */
export function scanLotteryApi(chain: Chain): ApiFamily {
  const { lotteries } = chain
  return {
    bases: ['zdkmkt/ld', 'mkt/ld'],
    failure: marketingFailure,
    routes: {
      'GET /lotteryDraw/v2/records': ({ session: { member }, params }): { body: LotteryRecord[] } => ({
        body: lotteries
          .wonBy(member, params.activityId)
          .filter(({ typeCode }) => typeCode !== 'None')
          .map((prize) => {
            const coupon = member.coupons.find(({ code }) => code === prize.couponCode)
            const spent = coupon && endOf(chain, member, coupon)
            return { ...prize, spent, validUntil: coupon?.validUntil, isTakenBack: coupon?.isRecalled?.() }
          }),
      }),
      'GET /lotteryDraw/v2/winners': ({ params }): { body: Winner[] } => {
        const won = lotteries
          .winners(params.activityId)
          .filter(({ prize }) => prize.typeCode !== 'None')
          .map(({ member, prize: { name } }) => ({ phone: maskedPhone(member.phone), name }))
        return { body: [...won, ...earlier] }
      },
      'POST /lotteryDraw/v2/share': ({ session: { member }, params }): { body: ShareReply } => {
        const lottery = lotteries.find(params.activityId)
        const isAwaited = Boolean(params.needCheck) && lotteries.awaitFriend(member, params.activityId)
        const added = isAwaited ? 0 : lotteries.share(member, params.activityId, params.requestId)
        const canDrawCount = lottery ? lotteries.chancesOf(member, lottery) : 0
        return { body: { added, isAwaited, canDrawCount } }
      },
    },
  }
}
