import type { Prize } from '@/common/marketing/lottery/wire'
import type { ScanLotteryActivity } from '@/qv/scanLotteryPro/wire'
import { scanLotteryApi } from '../api/scanLottery'
import type { Feature } from '../feature'
import { farAhead, longAgo } from '../model/campaignDays'
import { couponOf } from '../model/offers/couponCatalogue'
import type { Lottery } from '../model/offers/lottery/lotteries'
import { posterOf } from '../pictures/campaigns'
import { drawCoupon } from '../pictures/coupons'
import { drawLuckyGame } from '../pictures/luckyGames'
import { openingAnimation } from '../pictures/openingAnimation'

const bundle = 'qvapplinkurl://t1'
const useLink = { appJumpPath: `${bundle}/QV_Mube_1/@/qv/cardBag/home` }
const orderLink = { appJumpPath: `${bundle}/qv_mube_newinfra/@/qv/ordering/menu/menu?label=delivery` }
const pageName = '@/qv/scanLotteryPro/home'

const picture = (id: string, wishes: Record<string, string> = {}) =>
  `/pictures/luckyGame/${id}.svg?${new URLSearchParams(wishes)}`

type Drawable = Lottery['prizes'][number]

const coupon = (activityId: string, weight: number, kind: string, text = ''): Drawable => {
  const { name, rule } = couponOf(activityId, longAgo)
  const image = picture(`prize-${kind}`, text ? { text } : {})
  const couponExtandInfo = { limitationDesc: rule }
  return {
    id: activityId,
    name,
    image,
    prizeSmallImage: image,
    activityId,
    typeCode: 'Coupon',
    weight,
    couponExtandInfo,
  }
}

const gold = (amount: number, weight: number): Drawable => {
  const image = picture('prize-gold')
  return {
    id: `gold${amount}`,
    name: `${amount}V金`,
    image,
    prizeSmallImage: image,
    gold: amount,
    typeCode: 'VGold',
    weight,
  }
}

const noLuck: Drawable = {
  id: 'none',
  name: '谢谢参与',
  image: '',
  prizeSmallImage: '',
  typeCode: 'None',
  weight: 1,
}

const prizes = [
  coupon('C1001', 3, 'coupon', '20元'),
  coupon('V1002', 3, 'nuggets'),
  coupon('V1001', 5, 'coupon', '5元'),
  gold(100, 3),
  coupon('C1002', 3, 'pizza'),
  coupon('C1006', 2, 'coupon', '28元'),
  coupon('C1011', 2, 'coupon', '买一送一'),
  gold(20, 4),
]

/** In V-gold. */
const clawCost = 50

/** Each campaign with its draw, under one number. */
const lotteries: Lottery[] = [
  { id: 'slot', prizes, chances: 3, chancesForShare: 1 },
  { id: 'claw', prizes, chances: 20, cost: clawCost },
  { id: 'wheel', prizes, forOrders: true },
  { id: 'lotteryUnlucky', prizes: [noLuck], chances: 3 },
  { id: 'lotteryGone', prizes: prizes.map((prize) => ({ ...prize, stock: 0 })), chances: 3 },
  { id: 'lotteryUsedUp', prizes, chances: 0, chancesForShare: 1 },
]

const shown = (list: readonly Prize[]) => list.map(({ id, name, image }) => ({ id, name, image }))

interface Look {
  game: 'slot' | 'claw' | 'wheel'
  tone: 'red' | 'violet' | 'green'
  title: string
  sub: string
}

/** The lower edge of each ground. */
const edges = { red: '#7d0d1e', violet: '#2e1a6e', green: '#0c4a43' }
const machines = { slot: 'slot', claw: 'claw', wheel: 'disc' }

const scanLottery: Feature = {
  apis: (chain) => [scanLotteryApi(chain)],
  painters: { luckyGame: drawLuckyGame },
  // For a prize without one of its own.
  pictures: { 'ocmsuat/uat/coupon/202603/202603261504508202.png': drawCoupon('amount') },
  files(origin) {
    function campaign({ game, tone, title, sub }: Look, more: ScanLotteryActivity = {}): ScanLotteryActivity {
      const words = {
        shareTitle: title,
        shareDescription: sub,
        shareImage: origin + posterOf('10406', 'w=520&h=416', { title, sub }),
      }
      return {
        baseData: {
          startTime: longAgo,
          endTime: farAhead,
          canShareToIncrease: game === 'slot',
          ...more.baseData,
        },
        pageData: {
          game,
          prizes: shown(prizes),
          ground: picture('ground', { tone, text: title, sub }),
          groundColour: edges[tone],
          machine: picture(machines[game], {
            tone,
            text: game === 'claw' ? '夹住美味' : '转出好运',
            count: String(prizes.length),
          }),
          prizeCard: picture('card', { tone }),
          share: {
            shareEnable: true,
            appShareEnable: true,
            shareType: 1,
            appShareConfig: words,
            miniParamConfig: words,
          },
          rules: [
            '1. 活动期间，点击抽奖按钮即可参与，奖品以实际抽中为准。',
            '2. 抽中的优惠券自动放入“优惠券”，V金直接到账。',
            '3. 通过订单获得的优惠券，订单退款后将一并收回。',
            '4. 奖品数量有限，送完即止。',
          ].join('\n'),
          notStartBg:
            origin +
            posterOf('10406', 'w=750&h=2000', {
              tone: 'orange',
              title: '即将开始',
              sub: '活动还没开始，敬请期待',
            }),
          endBg:
            origin +
            posterOf('10406', 'w=750&h=2000', {
              tone: 'grey',
              title: '活动已结束',
              sub: '感谢参与，下次早点来',
            }),
          endJumpConfig: { btnText: '去点餐', linkConfig: orderLink },
          useLink,
          orderLink,
          ...more.pageData,
        },
      }
    }
    const slot: Look = { game: 'slot', tone: 'red', title: '好运转转转', sub: '每天3次，次次有好礼' }
    const claw: Look = { game: 'claw', tone: 'violet', title: '美味夹夹乐', sub: '50V金抓一次' }
    const wheel: Look = { game: 'wheel', tone: 'green', title: '下单转好礼', sub: '每笔订单抽一次' }
    const campaigns: Record<string, ScanLotteryActivity> = {
      slot: campaign(slot, {
        pageData: { openAnimation: `${origin}/hosts/res/qvapp/campaigns/opening.json` },
      }),
      claw: campaign(claw, { pageData: { drawType: 'VGOLD', cost: clawCost } }),
      wheel: campaign(wheel, {
        pageData: {
          drawType: 'ORDER',
          letter: {
            lines: [
              { text: '亲爱的你：', isBold: true },
              { text: '谢谢你的每一次光临。愿热乎乎的美味，陪你过好每一个平常的日子。' },
              { text: '下一顿，我们还在这里等你。' },
              { text: 'Torvanel 餐厅', atRight: true },
            ],
            btnText: '再来一单',
            link: orderLink,
          },
        },
      }),
      lotterySoon: campaign(slot, { baseData: { startTime: farAhead } }),
      lotteryOver: campaign(slot, { baseData: { endTime: longAgo + 1 } }),
      lotteryUnlucky: campaign(slot),
      lotteryGone: campaign(claw),
      lotteryUsedUp: campaign(slot),
      lotteryEmpty: { baseData: {}, pageData: {} },
    }
    // Tests and developers read the folder for tests.
    return {
      'qvapp/campaigns/opening.json': openingAnimation,
      ...Object.fromEntries(
        Object.entries(campaigns).flatMap(([cid, file]) =>
          ['', 'uat/'].map((root) => [`${root}wap/qv/lc/rulePage/${cid}.json`, file]),
        ),
      ),
    }
  },
  seed(chain) {
    chain.lotteries.add(...lotteries)
    // What is printed on the bill of an order that has been paid.
    const member = chain.members.find('13800000001')
    const paid =
      member && chain.orders.of(member).find(({ paidAt, bill }) => paidAt !== undefined && bill.total > 0)
    if (paid) chain.scenes.keep({ pageName, cid: 'wheel', orderId: paid.id }, 'BN7WHEEL')
  },
}

export default scanLottery
