import { yuan } from '@/common/base-core/number'
import type { OfferedCoupon, ScanCouponActivity } from '@/qv/scanCouponPro/wire'
import { scanCouponApi } from '../api/scanCoupon'
import type { Feature } from '../feature'
import { farAhead, longAgo } from '../model/campaignDays'
import { couponOf, daysLeftOf } from '../model/offers/couponCatalogue'
import { headlineOf } from '../model/offers/headline'
import { couponsOf, periodOf, receive } from '../model/offers/scanCampaigns'
import { posterOf } from '../pictures/campaigns'
import { drawScanGround, drawScanPrize } from '../pictures/scanCoupons'

const marketing = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP'
const menu = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu'
const wallet = 'qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home'
const orderNow = { btnText: '去点餐', linkConfig: { appJumpPath: `${menu}?label=delivery` } }

const often = { week: '每周', month: '每月' }

function rulesOf(cid: string): string {
  const period = periodOf(cid)
  return [
    `1. 每位会员${period ? often[period] : ''}限领一次，领取后自动放入“优惠券”。`,
    '2. 优惠券可在外送、外带和堂食点餐时使用，具体以券面说明为准。',
    '3. 优惠券不可兑换现金。',
    '4. 优惠券数量有限，领完即止。',
  ].join('\n')
}

/** The edge of the poster's tone, on which the page goes on. */
const grounds = { red: 'b3141c', orange: 'e36414', green: '1f6f4a', night: '241a4d' }

interface Look {
  title: string
  sub: string
  dish: string
  tone: keyof typeof grounds
}

const scanCoupon: Feature = {
  apis: (chain) => [scanCouponApi(chain)],
  painters: { scanGround: drawScanGround, scanPrize: drawScanPrize },
  files(origin) {
    const poster = (dish: string, size: string, words: Record<string, string> = {}) =>
      origin + posterOf(dish, size, words)

    function offered(activityId: string): OfferedCoupon {
      const coupon = couponOf(activityId, longAgo)
      const { name, rule, from, goods, kind } = coupon
      const price = goods || kind === 'delivery' ? headlineOf(coupon) : `立减${headlineOf(coupon)}`
      return {
        activityId,
        name,
        price,
        time: `领取后${daysLeftOf(coupon, longAgo)}天内有效`,
        picture: `${origin}/pictures/coupon/${kind ?? 'amount'}.svg`,
        rules: [
          `1. ${rule}。`,
          from ? `2. 餐品满¥${yuan(from)}可用。` : '2. 无使用门槛。',
          '3. 每单限用一张。',
        ].join('\n'),
      }
    }

    /** A payment service takes it off by itself. */
    const paidWith = (service: string, value: number): OfferedCoupon => ({
      activityId: service,
      name: `${service}满50减${value}元券`,
      price: `立减¥${value}`,
      time: '领取后7天内有效',
      picture: `${origin}/pictures/coupon/amount.svg`,
      rules: [`1. 在${service}里领取，付款时自动抵扣。`, '2. 实付满¥50可用，每单限用一张。'].join('\n'),
    })

    function campaign(
      cid: string,
      { title, sub, dish, tone }: Look,
      baseData: ScanCouponActivity['baseData'] = {},
      pageData: ScanCouponActivity['pageData'] = {},
    ): ScanCouponActivity {
      const words = { title, sub, tone }
      const coupons = couponsOf(cid).map(offered)
      return {
        baseData: {
          activityId: cid,
          actType: 'CommonCoupon',
          startTime: longAgo,
          endTime: farAhead,
          period: periodOf(cid),
          ...baseData,
        },
        pageData: {
          title: '领取优惠券',
          actRule: rulesOf(cid),
          bgImg: `${origin}/pictures/scanGround/${grounds[tone]}.svg`,
          topImg: poster(dish, 'w=750&h=740', words),
          groundColour: `#${grounds[tone]}`,
          successImg: `${origin}/pictures/scanPrize/coupon.svg?${new URLSearchParams({ text: coupons[0]?.price ?? '' })}`,
          coupons,
          useLink: { appJumpPath: `${menu}?label=delivery` },
          failText: '领取没有成功，请稍后再试',
          ...pageData,
        },
      }
    }

    const feast: Look = { title: '扫码有礼', sub: '三张好券，一次领走', dish: '10406', tone: 'night' }
    const files: Record<string, ScanCouponActivity> = {
      feast: campaign(
        'feast',
        feast,
        {},
        {
          coupons: [
            offered('S1001'),
            offered('S1002'),
            offered('S1003'),
            {
              activityId: 'Z1001',
              name: 'Zedoka+炸鸡尝鲜券',
              price: '立减¥6',
              time: '领取后7天内有效',
              picture: `${origin}/pictures/coupon/amount.svg`,
              ofSibling: true,
            },
          ],
          jumpTitle: '更多好礼',
          jumpList: [
            {
              text: 'V金换券',
              picture: poster('10403', 'w=200&h=200', { tone: 'orange' }),
              jumpLink: { appJumpPath: `${marketing}/@/qv/pointsCoupon/home?cid=exchange` },
            },
            {
              text: '当季尝鲜',
              picture: poster('10401', 'w=200&h=200', { tone: 'green' }),
              jumpLink: { appJumpPath: `${marketing}/@/qv/publicPicturePlus/home?cid=season` },
            },
            {
              text: '我的券包',
              picture: poster('10106', 'w=200&h=200', { tone: 'night' }),
              jumpLink: { appJumpPath: wallet },
            },
          ],
        },
      ),
      nearby: campaign(
        'nearby',
        { title: '就近有礼', sub: '走到餐厅附近就能领', dish: '10403', tone: 'green' },
        { actType: 'LBSCoupon' },
      ),
      phrase: campaign(
        'phrase',
        { title: '口令领好券', sub: '对上口令，立减18元', dish: '10401', tone: 'night' },
        { hasPhrase: true },
      ),
      group: campaign(
        'group',
        { title: '社群福利日', sub: '进群先领，周周有券', dish: '10403', tone: 'orange' },
        {},
        { nonMember: { link: { appJumpPath: `${marketing}/@/qv/pointsCoupon/home?cid=community` } } },
      ),
      students: campaign(
        'students',
        { title: '学生专享券', sub: '认证学生，每月可领', dish: '10401', tone: 'green' },
        { isForStudents: true },
      ),
      weekly: campaign(
        'weekly',
        { title: '周周有好券', sub: '每周一次，记得来领', dish: '10406', tone: 'orange' },
        {},
        { extObj: { periodSubBtn: { btnText: '看看我的优惠券', jumpLink: { appJumpPath: wallet } } } },
      ),
      gone: campaign('gone', { ...feast, title: '限量抢券', sub: '数量有限，先到先得' }),
      tea: campaign('tea', {
        title: '下午茶时光',
        sub: '14点到17点，来领茶点券',
        dish: '10106',
        tone: 'orange',
      }),
      store: campaign('store', {
        title: '到店打卡礼',
        sub: '扫餐厅里的码就能领',
        dish: '10406',
        tone: 'night',
      }),
      wechatPay: campaign(
        'wechatPay',
        { title: '微信立减', sub: '支付时自动抵扣', dish: '10401', tone: 'green' },
        { actType: 'WxPayCoupon' },
        { coupons: [paidWith('微信支付', 8)] },
      ),
      alipayPay: campaign(
        'alipayPay',
        { title: '付款立减', sub: '支付时自动抵扣', dish: '10403', tone: 'night' },
        { actType: 'ZfbPayCoupon' },
        { coupons: [paidWith('支付宝', 6)] },
      ),
      weapp: campaign('weapp', feast, { onlyIn: 'weapp' }),
      alipay: campaign('alipay', feast, { onlyIn: 'alipay' }),
      soon: campaign(
        'soon',
        feast,
        { startTime: farAhead, endTime: undefined },
        {
          notStartBg: poster('10406', 'w=750&h=740', {
            title: '好券在路上',
            sub: '到时候再来扫',
            tone: 'orange',
          }),
        },
      ),
      over: campaign(
        'over',
        feast,
        { endTime: longAgo },
        {
          endBg: poster('10406', 'w=750&h=740', {
            title: '活动已结束',
            sub: '菜单里还有别的优惠',
            tone: 'grey',
          }),
          endJumpConfig: orderNow,
        },
      ),
    }
    return Object.fromEntries(
      Object.entries(files).map(([cid, file]) => [`qvapp/campaigns/scanCoupon/${cid}.json`, file]),
    )
  },
  seed(chain) {
    chain.scenes.keep({ cid: 'nearby', channel: 'poster' }, 'SCANNEAR')
    const [inGroup, regular] = [1, 3].map((end) => chain.members.find(`1380000000${end}`)!)
    inGroup.inChatGroup = true
    receive(chain, regular, 'weekly', {})
  },
}

export default scanCoupon
