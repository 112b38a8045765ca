import { yuan } from '@/common/base-core/number'
import type {
  ClaimReply,
  FishingCheckReply,
  LotteryReply,
  OfferedCoupon,
  PageData,
  SecondCouponCheck,
} from '@/qv/fishing/wire'
import type { Chain } from '../model/chain'
import type { Member } from '../model/members'
import { type AfterOrderOffer, claimOffer, isGiven, offerOf } from '../model/offers/afterOrder'
import { couponOf } from '../model/offers/couponCatalogue'
import { isUndone } from '../model/offers/givingBack'
import { headlineOf } from '../model/offers/headline'
import { give, isTakenFrom } from '../model/offers/orderGifts'
import { concerns, type Order } from '../model/orders'
import { Refusal } from '../model/Refusal'
import { marketingFailure } from './campaigns'
import type { ApiFamily } from './family'

const picture = (id: string, words: Record<string, string> = {}) =>
  `/pictures/afterOrder/${id}.svg?${new URLSearchParams(words)}`
const button = (title: string) => picture('button', { title })

/** The menu puts the member's coupon of this activity on the order. */
const orderWith = (activityId = '') =>
  `qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu?label=delivery&activityId=${activityId}`

/** For the next order, claimed on the page of the last. */
const secondCoupons = ['C2001', 'C2002']

function couponRecord(chain: Chain, order: Order, activityId: string, isAlone: boolean): OfferedCoupon {
  const coupon = couponOf(activityId, chain.now())
  const { name, value, from } = coupon
  const title = name.replace('下单有礼', '')
  const amount = headlineOf(coupon)
  // Where several share the room, each says less and says it larger.
  const words: Record<string, string> = isAlone
    ? { title, amount, sub: value ? '外送、外带、堂食都能用' : '任意消费可兑换' }
    : { title: value ? `满${yuan(from)}可用` : title, amount }
  return {
    redeemCode: order.id + activityId,
    couponName: name,
    couponImage: picture('coupon', words),
    received: isGiven(order, activityId),
  }
}

/** What an offer's page shows beside its coupons. */
function looksOf({ kind, coupons = [], isResultRecord }: AfterOrderOffer): PageData['data'] {
  const several = coupons.length > 1
  const thanks = { title: several ? '好礼成双，一次领走' : '感谢下单，送你好礼', sub: '下一单就能用' }
  const extLinkObj = { appJumpPath: orderWith(coupons[0]) }
  switch (kind) {
    case 'Lottery':
      return { displayImageUrl: picture('sheet', { title: '刮一刮', sub: '每单一次好运气' }) }
    case 'LotteryPage':
      return {
        displayImageUrl: isResultRecord
          ? undefined
          : picture('sheet', { title: '下单刮好礼', sub: '每单一次，刮开就知道' }),
        maskImageUrl: isResultRecord ? undefined : picture('mask'),
      }
    case 'RedirectPage':
      return {
        displayImageUrl: picture('sheet', { title: '下一单更划算', sub: '优惠已为你备好' }),
        linkImage: button('去看看'),
        extLinkObj,
      }
    case 'FullRedirect':
      return {
        displayImageUrl: picture('cardFront', { title: '会员日来啦', sub: '' }),
        linkImage: button('去逛逛'),
        extLinkObj: { appJumpPath: 'qvapplinkurl://t1/QV_Mube_1/@/qv/mineVip/home' },
      }
    case 'FullLottery':
      return {
        displayImageUrl: picture('cardFront', { title: '幸运抽奖', sub: '' }),
        nextImageUrl: picture('dialog', { title: '恭喜中奖', sub: '好礼已放入卡包' }),
        linkImage: button('立即抽奖'),
      }
    case 'FullPopupSimple':
      return {
        displayImageUrl: picture('cardFront', { title: '翻开好礼', sub: '点一点，翻开看看' }),
        nextImageUrl: picture('cardBack', { amount: '¥22', title: '满99减22元券', sub: '已放入卡包' }),
        failImageUrl: picture('cardFront', { title: '好礼已领完', sub: '再去菜单逛逛' }),
        extLinkObj,
      }
    case 'FullSurprise':
      return {
        linkImage: picture('giftGround'),
        displayImageUrl: picture('giftButton'),
        maskImageUrl: picture('giftTitle'),
        nextImageUrl: picture('fireworks'),
      }
    default:
      return {
        displayImageUrl: picture(kind.startsWith('Full') ? 'dialog' : 'sheet', thanks),
        linkImage: button(several ? '一键领取' : '立即领取'),
      }
  }
}

/** What a paid order brings its customer, on the marketing host. */
export function fishingApi(chain: Chain): ApiFamily[] {
  const offers: ApiFamily['routes'] = {
    'POST /fishing/check/v3': ({ session: { member }, params }): FishingCheckReply => {
      const { order, offer } = offerOf(chain, member, params.transId) ?? {}
      if (!order || !offer) return { error: null, body: null }
      const { kind, coupons, lotteryId: lotteryCode, isResultRecord } = offer
      const couponList = coupons?.map((activityId) =>
        couponRecord(chain, order, activityId, coupons.length === 1),
      )
      // This page only leads on, so its coupon is there already.
      if (kind === 'RedirectPage') claimOffer(chain, member, params.transId)
      return {
        error: null,
        body: {
          pageKind: kind,
          campaignType: isResultRecord ? 'RESULT_RECORD' : 'FISHING',
          campaignCode: `AFTER_ORDER_${kind}`,
          transId: order.id,
          data: { lotteryCode, couponList, ...looksOf(offer) },
        },
      }
    },
    'POST /fishing/send': ({ session: { member }, params }): ClaimReply => {
      claimOffer(chain, member, params.transId)
      return { error: null }
    },
  }
  function paidOrder(member: Member, orderId: unknown): Order {
    const order = chain.orders.find(orderId)
    if (!order || !concerns(order, member)) throw new Refusal('400404', '订单不存在，或不属于当前账号')
    return order
  }
  const stands = (order: Order) => order.paidAt !== undefined && !isUndone(chain, order)
  const nextOrders: ApiFamily['routes'] = {
    'POST /newBanner/check': ({ session: { member }, params }): SecondCouponCheck => {
      const order = paidOrder(member, params.transId)
      const open = secondCoupons.filter((activityId) => !isTakenFrom(member, order, activityId))
      const couponList = open.map((activityId) => {
        const { name, from } = couponOf(activityId, chain.now())
        const words = new URLSearchParams({ w: '686', h: '200', title: name, sub: `满${yuan(from)}元可用` })
        return {
          activityId,
          redeemCode: order.id + activityId,
          couponName: name,
          couponImage: `/pictures/banner/${activityId}.svg?${words}`,
          hintMessage: '领取后7天内有效',
          received: isGiven(order, activityId),
        }
      })
      const data = { eventModel: 2, couponList, obtainMessage: '领取成功' }
      return { error: null, body: { dataList: stands(order) ? [{ campaignCode: 'NEXT_ORDER', data }] : [] } }
    },
    'POST /newBanner/couponRedeem': ({ session: { member }, params }): ClaimReply => {
      const order = paidOrder(member, params.transId)
      const activityId = secondCoupons.find((id) => id === params.activityId)
      if (!activityId || !stands(order)) throw new Refusal('400303', '活动已结束')
      if (isTakenFrom(member, order, activityId)) throw new Refusal('400306', '来晚了，同桌已经领走这张券')
      give(chain, order, activityId, { to: member })
      return { error: null }
    },
  }
  const draws: ApiFamily['routes'] = {
    'POST /standard/send': ({ session: { member }, params }): LotteryReply => {
      const orderId = String(params.transId)
      const prize = chain.lotteries.draw(member, params.activityId, { orderId })
      const { name: prizeName, prizeSmallImage, activityId } = prize
      return {
        error: null,
        body: { prizeName, prizeSmallImage, prizes: [{ appUrl: orderWith(activityId) }] },
      }
    },
  }
  const family = (name: string, routes: ApiFamily['routes']): ApiFamily => ({
    bases: [`mkt/${name}`, `zdkmkt/${name}`],
    failure: marketingFailure,
    routes,
  })
  return [family('map_display_bbc', { ...offers, ...nextOrders }), family('map_lottery', draws)]
}
