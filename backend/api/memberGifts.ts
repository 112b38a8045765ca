/*
 * Shows members the gift coupons they may have and lets them draw these, for two kinds of gift.
 * `query` and `draw` each take the kind first and return the route's handler, so both kinds share
 * one code path. What is offered and what may be drawn is decided by `chain.memberGifts`; this
 * code translates to and from the wire.
 */
import type { DrawReply, GiftCoupon, GiftReply } from '@/common/gift-popups/wire'
import type { Chain } from '../model/chain'
import { couponOf } from '../model/offers/couponCatalogue'
import type { GiftKind } from '../model/offers/memberGifts'
import { Refusal } from '../model/Refusal'
import type { ApiFamily, Call } from './family'

const titles = {
  newcomer: { MainTitle: '新人礼', SubTitle: '欢迎加入' },
  returning: { MainTitle: '回归礼', SubTitle: '欢迎回来' },
}

/** Gifts for newcomers and for members who have come back. */
export function memberGiftsApi(chain: Chain): ApiFamily {
  const giftCoupon = (activityId: string): GiftCoupon => {
    const { name, rule } = couponOf(activityId, chain.now())
    return {
      couponCode: activityId,
      couponName: name,
      hintMessage: rule,
      activityId,
      originalCouponInfo: JSON.stringify({ activityId: `${activityId}_1` }),
    }
  }
  const query =
    (kind: GiftKind) =>
    ({ session }: Call): GiftReply => {
      const gift = chain.memberGifts.show(session.member, kind)
      const offered = gift && {
        otherInfo: JSON.stringify(titles[kind]),
        couponList: gift.activityIds.map(giftCoupon),
        getNum: gift.count,
      }
      // Without a gift the reply is still a success, with an empty coupon list and no titles.
      return { errCode: 0, data: { data: offered ?? { couponList: [] } } }
    }
  const draw =
    (kind: GiftKind) =>
    ({ session: { member }, params }: Call): DrawReply => {
      // The codes arrive as one base64 text, separated by commas: `QSxC` decodes to `A,B` and
      // gives two codes.
      const codes = Buffer.from(String(params.coupons), 'base64').toString().split(',')
      try {
        chain.memberGifts.draw(member, kind, codes)
        return { errCode: 0, data: { success: true } }
      } catch (refusal) {
        // A refusal is reported inside a successful reply, with `success: false`, and so does not
        // pass through `failure` below. Any other error is thrown on.
        if (!(refusal instanceof Refusal)) throw refusal
        const { code, message } = refusal
        return { errCode: 0, data: { success: false, errorCode: code, errorMessage: message } }
      }
    }
  return {
    bases: ['membergift/api'],
    failure: ({ code, message, data }) => ({ errCode: code, errMsg: message, errData: data }),
    routes: {
      'GET /lr/queryNewGuestCoupon': query('newcomer'),
      'POST /lr/drawNewGuestCoupon': draw('newcomer'),
      'GET /lr/queryOldGuestCoupon': query('returning'),
      'POST /lr/drawOldGuestCoupon': draw('returning'),
    },
  }
}
