/*
 * Runs the exchange of points for coupons and the chat group that members can join from it. Two
 * JSON files describe the pages, and the API and the group's site share the chain. The exchange
 * page links to the community page, whose button leads to the site here; the site then sets
 * inChatGroup on the member. That flag is the only thing the join changes.
 */
import type { PointsCouponActivity } from '@/qv/pointsCoupon/wire'
import { visitorOf } from '../api/member/vgoldPage'
import { pointsCouponApi } from '../api/pointsCoupon'
import type { Feature } from '../feature'
import type { Site } from '../http'
import type { Chain } from '../model/chain'
import { campaignButton, drawCampaignButton } from '../pictures/campaignButtons'
import { posterOf } from '../pictures/campaigns'
import { miniProgramCode } from '../pictures/codes'

/**
 * Each page is chosen by a cid, as in ?cid=community, which is also the base name of its file
 * below.
 */
const page = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/pointsCoupon/home'
const menu = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu?label=delivery'

/** The folder of the campaign's files, where tests and developers read them. */
const folder = 'qvapp/campaigns/pointsCoupon'

/** The chat group's own page, which lies outside the app. Its button stands for the other app that scans the code. */
const communitySite =
  (chain: Chain): Site =>
  (exchange) => {
    // Only the end of the path is compared, so the page answers under any prefix, such as the
    // /hosts/login of the link below. Other paths get no reply.
    if (!exchange.path.endsWith('/community/join')) return
    // A form in the phone's web view is sent without the login, so it says itself who joins.
    const joining = chain.members.find(new URLSearchParams(exchange.body).get('phone') ?? '')
    // Set before the text is chosen, so the reply to the form already says that the member has
    // joined. Posting again changes nothing.
    if (joining) joining.inChatGroup = true
    // The phone in the form comes first; on a plain visit there is none, and visitorOf works out
    // the member from the request.
    const member = joining ?? visitorOf(chain, exchange)
    const code = miniProgramCode('TORVANELCLUB')
    // Without a known member there is no phone to send, so the button is left out. The form names
    // no action and therefore posts back to the same address, with the phone as the button's
    // value.
    const way = member
      ? `<form method="post"><button name="phone" value="${member.phone}" style="padding:12px 40px;border:0;border-radius:24px;background:#1a9e5c;color:#fff;font:inherit;line-height:1.5">识别二维码</button></form>`
      : ''
    // Once the member is in the group, the button goes as well, because it is part of the other
    // text.
    const text = member?.inChatGroup ? '你已加入福利社群。' : `长按识别二维码，加入福利社群。${way}`
    const body = `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>福利社群</title>
<body style="margin:0;padding:48px 24px;text-align:center;font:16px/1.6 system-ui,Roboto,sans-serif;color:#333"><h1 style="font-size:22px">餐厅福利群</h1><img src="${code}" alt="群二维码" width="200"><div style="margin-top:16px;line-height:3">${text}</div></body></html>`
    return { status: 200, type: 'text/html', body }
  }

const pointsCoupon: Feature = {
  apis: (chain) => [pointsCouponApi(chain)],
  sites: (chain) => [communitySite(chain)],
  painters: { campaignButton: drawCampaignButton },
  files(origin) {
    // Orange unless a tone is given; only the community page asks for green.
    const picture = (dish: string, size: string, title: string, sub: string, tone = 'orange') =>
      origin + posterOf(dish, size, { tone, title, sub })
    // The activityIds decide which coupons stand in which section and in what order. V1004 has a
    // section to itself, the only one with isAhead set.
    const exchange: PointsCouponActivity = {
      baseData: {},
      pageData: {
        title: 'V金换好券',
        picture: picture('10406', 'w=750&h=720', 'V金兑好礼', '攒下的每一分，都能变美味'),
        poster: picture('10406', 'w=600&h=800', 'V金兑好礼', '100V金起，好券随心换'),
        rules: [
          '1. 使用V金即可兑换本页的优惠券，兑换后立即扣除V金。',
          '2. 同一种优惠券在有效期内限持有一张，用完或过期后可再次兑换。',
          '3. 兑换成功的优惠券不可退换为V金。',
        ].join('\n'),
        sections: [
          { title: '立减好券', activityIds: ['V1001', 'V1003'] },
          { title: '美味小食', activityIds: ['V1002'] },
          { title: '黑金专享', activityIds: ['V1004'], isAhead: true },
        ],
        useLink: { appJumpPath: menu },
        walletLink: { appJumpPath: 'qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home' },
        communityLink: { appJumpPath: `${page}?cid=community` },
        shareObj: {
          shareTitle: 'V金兑好礼',
          shareDesc: '100V金起，好券随心换',
          shareImg: picture('10406', 'w=520&h=416', 'V金兑好礼', '好券随心换'),
        },
      },
    }
    // Only the origin is filled in here. {storeCode} and {utm_source} have no dollar sign, so they
    // stay in the link as written for the client to replace. The link's path must go on ending in
    // /community/join, or communitySite will not answer it.
    const community: PointsCouponActivity = {
      baseData: {},
      pageData: {},
      communityData: {
        bgImg: picture('10403', 'w=750&h=1624', '福利社群', '每周好券，进群先领', 'green'),
        btnImg: origin + campaignButton(520, 84, '立即加入'),
        linkConfigBO: {
          appJumpPath: `${origin}/hosts/login/community/join?store={storeCode}&from={utm_source}`,
        },
      },
    }
    return { [`${folder}/exchange.json`]: exchange, [`${folder}/community.json`]: community }
  },
}

export default pointsCoupon
