import { myOrdersLink } from '@/qv/newOrderList/myOrders'
import type { PortalItem, SceneData } from '@/qv/storePortal/wire'
import { nearStoresApi, storePictureSite } from '../api/nearStores'
import type { Feature, Files } from '../feature'
import { drawChatInvite } from '../pictures/chatInvite'
import { memberSign } from '../pictures/member'

const ordering = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu'
const member = (page: string) => `qvapplinkurl://t1/QV_Mube_1/@/qv/${page}`
const campaign = (page: string) => `qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/${page}`

/** Everything at "{storeCode}" happens at the store whose code was scanned. */
const links = {
  takeout: `${ordering}?label=takeout&storeCode={storeCode}`,
  delivery: `${ordering}?label=delivery`,
  wallet: member('cardBag/home'),
  orders: myOrdersLink,
  level: member('mineVip/level'),
  nearby: member('nearByStore/index'),
  chatCode: member('nearByStore/storeQrCode?storeCode={storeCode}'),
  points: campaign('pointsCoupon/home?cid=exchange'),
  pizza: 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/common/marketing/sample/home?cid=pizza',
  scanCoupon: campaign('scanCouponPro/home?cid=feast&storeId={storeCode}'),
}

type Words = [dish: string, title: string, sub: string, tone?: string]

/** Pictures of dishes in one size, each with where it leads. */
const pictures =
  (origin: string, positionType: string, width: number, height: number) =>
  (sortRank: number, ...items: [words: Words, link?: string, more?: Partial<PortalItem>][]): PortalItem[] =>
    items.map(([[dish, title, sub, tone = 'red'], url, more]) => ({
      id: `${positionType}-${dish}`,
      positionType,
      sortRank,
      title,
      needLogin: false,
      path: `${origin}/pictures/${width > 1.5 * height ? 'banner' : 'campaign'}/${dish}.svg?${new URLSearchParams({ w: String(width * 2), h: String(height * 2), tone, title, sub })}`,
      ...(url && { action: { url } }),
      ...more,
    }))

const icon = (sign: string, title: string, url: string, needLogin = false): PortalItem => ({
  id: sign,
  positionType: 'horizontalGrid',
  sortRank: 3,
  title,
  needLogin,
  path: memberSign(sign),
  action: { url },
})

/** A scene with a block of every kind. */
function storeScene(origin: string): SceneData {
  const sized = (position: string, width: number, height: number) => pictures(origin, position, width, height)
  const group = (width: number, height: number) => sized('marketingBlockNewA', width, height)
  const [left, banner] = [group(169.5, 79), group(169.5, 169.5)]
  return {
    topLocation: { positionType: 'topLocation', sortRank: 1 },
    slideshow: sized('slideshow', 351, 200)(
      2,
      [['10406', '到店自取更快', '现在下单，到店就能拿'], links.takeout],
      [['10403', '夏日比萨节', '招牌比萨79元任选两份', 'orange'], links.pizza],
      [['10401', '每日现擀面团', '看得见的新鲜', 'green']],
    ),
    horizontalGrid: [
      icon('store', '到店自取', links.takeout),
      icon('delivery', '外送到家', links.delivery),
      icon('coupon', '我的卡包', links.wallet, true),
      icon('orders', '我的订单', links.orders, true),
      icon('scan', '扫一扫', 'qvapplinkurl://t3/scan'),
    ],
    couponCenter: { positionType: 'couponCenter', sortRank: 4 },
    marketingBlockNewALeftUp: left(5, [['10205', '双人餐', '超值', 'orange'], links.takeout])[0],
    marketingBlockNewALeftDown: left(5, [['10106', '甜品', '饭后刚好', 'green'], links.takeout]),
    marketingBlockNewABanner: banner(
      5,
      [['10401', '本店人气', '回头客最爱'], links.takeout],
      [['10403', 'V金换券', '100V金起', 'night'], links.points],
    ),
    title: { positionType: 'title', sortRank: 6, title: '在餐厅' },
    entWechatAd: {
      id: 'chat',
      positionType: 'entWechatAd',
      sortRank: 7,
      title: '加入本店福利群',
      subTitle: '群内每周有专享券',
      needLogin: false,
      path: `${origin}/pictures/chatInvite/store.svg`,
      action: { url: links.chatCode },
    },
    marketingBlockB: sized('marketingBlockB', 143, 90)(
      8,
      [['10401', '看看比萨', '12款口味'], links.takeout, { blockTitle: '店长推荐' }],
      [['10106', '来份甜品', '配咖啡正好', 'green'], links.takeout],
      [['10205', '欢享套餐', '两个人吃', 'orange'], links.takeout],
    ),
    marketingBlockNewALeftUp_2: left(9, [['10406', '会员权益', '等级越高越多', 'night'], links.level]),
    marketingBlockNewALeftDown_2: left(9, [['10403', '附近餐厅', '都在这里', 'green'], links.nearby]),
    marketingBlockNewABanner_2: banner(9, [['10106', '下午茶', '来点甜的', 'orange'], links.takeout]),
    horizontalBar: sized('horizontalBar', 109, 109)(
      10,
      [['10401', '比萨', '', 'orange'], links.takeout],
      [['10205', '套餐', ''], links.takeout],
      [['11302', '咖啡', '', 'night'], links.takeout],
    ),
    marketingBlockC: sized('marketingBlockC', 143, 90)(
      11,
      [['10205', '聚餐', '多人更划算'], links.takeout],
      [['10106', '生日', '当月有好礼', 'orange'], links.level],
      [['10401', '亲子', '周末做比萨', 'green']],
    ),
    // Nobody has given them a place.
    fullWidthPicture: sized(
      'fullWidthPicture',
      351,
      120,
    )(0, [['10403', '扫码有礼', '到店专享好券'], links.scanCoupon]),
  }
}

/** A scene's current file and the index that names it. */
export const sceneFiles = (sceneKey: string, data: object, version = '12'): Files => ({
  [`CRM/qvad/portal/${sceneKey}/rn/index.json`]: { version },
  [`CRM/qvad/portal/${sceneKey}/rn/${sceneKey}_0_${version}.json`]: data,
})

/** How a store's score comes about. */
const scoreRules = {
  ruleText: [
    '1. 评分由近半年内到店、自取和外送的顾客评价计算而来，满分5分。',
    '2. 每笔订单可评价一次，越近的评价占比越高。',
    '3. 内容过短、重复或与用餐无关的评价会被折叠，不计入评分。',
    '4. 还没有评价的餐厅暂不显示评分。',
  ].join('\n'),
}

const storePortal: Feature = {
  apis: nearStoresApi,
  sites: () => [storePictureSite],
  painters: { chatInvite: drawChatInvite },
  files: (origin) => ({
    ...sceneFiles('store', storeScene(origin)),
    // It is announced, but its pictures are not ready.
    ...sceneFiles('soon', {
      slideshow: [{ positionType: 'slideshow', title: '即将上线' }],
      title: { positionType: 'title', title: '新店筹备中' },
    }),
    ...sceneFiles('empty', {}),
    'CRM/qvad/service/storeScoreRules.json': scoreRules,
    'CRM/qvad/service/index.json': { nearby: { version: 4, scopeGb: { 310100: [] } } },
    'CRM/qvad/service/nearby_0_4.json': {},
    'CRM/qvad/service/nearby_310100_4.json': {
      notice: '上海部分餐厅夜宵营业到凌晨，下单前请看营业时间',
    },
  }),
  seed({ scenes, couponsBusy }) {
    scenes.keep({ sceneKey: 'store', storeCode: 'SHA003' }, 'LJZDR888')
    // Too many want it: a package that has it can only be claimed in part.
    couponsBusy.add('L2005')
  },
}

export default storePortal
