/*
 * Builds the content of the member pages as JSON and answers it under fixed paths of the `folder`
 * below. A request reaches `vipContentSite`, which takes the origin from the headers and the time
 * from the chain and passes both to `vipConfig`. That joins the texts for each level, the feeds,
 * the banners and the rules into one object. Dishes are looked up by name in the standard menu and
 * levels come from `levels`, so prices, pictures and thresholds follow the model. `vipFiles`
 * stands apart: it needs only the origin, not the time.
 */
import { addDays, midnightOf, weekdayOf } from '@/common/base-core/utilities/clock'
import type { FeedEntry, FeedItem, LevelContent, VipConfig } from '@/qv/mineVip/wire'
import { json, originOf, type Site } from '../../http'
import type { Chain } from '../../model/chain'
import { levels } from '../../model/levels'
import { dishNamed, standardMenu } from '../../model/products'
import { memberSign } from '../../pictures/member'
import { servedDish } from '../../pictures/servedDish'
import { dishLink } from '../dishLink'
import { gridVip } from './grid'

/**
 * Both the address of the sale animation and the paths that `vipContentSite` answers are built
 * from this, so they move together.
 */
const folder = '/CRM/qvad/vip'
const saleAnimation = `/hosts/res${folder}/sale.json`

const takeout = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu?label=takeout'
/**
 * The name goes in unencoded and may therefore bring its own query, as `equity?code=BIRTHDAY` does
 * below.
 */
const memberPage = (name: string) => ({ url: `qvapplinkurl://t1/QV_Mube_1/@/qv/mineVip/${name}` })

/**
 * `more` is spread last, so it can add a tag or replace the title, picture, price or link taken
 * from the menu.
 */
function dish(name: string, more?: Partial<FeedEntry>): FeedEntry {
  // The name must match a product of the standard menu exactly. Without a match there is nothing
  // to destructure, and the whole config fails with a TypeError.
  const { linkId, picture, price } = standardMenu.products.find((product) => product.name === name)!
  return { title: name, pic: picture, price, link: { url: dishLink(linkId) }, ...more }
}

/**
 * The dish gives the picture and, unless `url` is passed, the link too. The takeout banner keeps
 * the picture of its dish but leads to the menu. Inside, `dish` is the name passed in and hides
 * the function above. `URLSearchParams` encodes the Chinese texts.
 */
const banner = (
  dish: string,
  title: string,
  sub: string,
  width = 750,
  height = 288,
  url = dishLink(dishNamed(dish)),
): FeedEntry => ({
  title,
  pic: `/pictures/banner/${dishNamed(dish)}.svg?${new URLSearchParams({ w: String(width), h: String(height), title, sub })}`,
  link: { url },
})

const serviceLink = (origin: string, scene: string) => ({
  url: `qvapplinkurl://t2?title=${encodeURIComponent('在线客服')}`,
  body: { h5: `${origin}/hosts/service/entry?scene=${scene}` },
})

/** By level. */
const descriptions = [
  '每消费1元得1点V金累计值，攒够即升级',
  '白银会员每月可领专享优惠券',
  '白金会员客服优先接入，每天抢券',
  '黑金会员每月免一次外送费',
]

/**
 * `index` picks from `levels` and `descriptions` alike, so the two lists must keep the same order,
 * and a new level needs a description at the same place.
 */
function levelContent(origin: string, index: number): LevelContent {
  const { name, level } = levels[index]
  const appLink = serviceLink(origin, `level${level}`)
  return {
    customerService: { icon: memberSign('service'), appLink },
    description: descriptions[index],
    upgrade: {
      title: `恭喜升级为${name}`,
      text: '新的等级礼和专享券已经备好',
      btnText: '去领取',
    },
    demoteContent: {
      title: `你的等级调整为${name}`,
      text: '过去一年的V金累计值不够保级，再点几次餐就能升回来',
      btnText: '看看当前权益',
    },
  }
}

const midnight = (now: number) => addDays(midnightOf(now), 1)

/**
 * The origin is needed for the animation, whose full address leads back to the `sale.json` that
 * `vipContentSite` answers.
 */
const feeds = (origin: string, now: number): FeedItem[] => [
  {
    id: 'sale',
    componentType: 'flashSaleProducts',
    title: '今日限时抢购',
    endTimeToMarket: midnight(now),
    list: [
      dish('鲜虾凤梨比萨', { tag: '爆款', mediaPath: origin + saleAnimation }),
      dish('小食拼盘', { tag: '加购' }),
      dish('金枕榴莲比萨'),
    ],
  },
  {
    id: 'welfare',
    componentType: 'welfareActivity',
    title: '会员福利',
    list: [
      { title: '等级礼', pic: memberSign('gift'), link: memberPage('level') },
      { title: '生日礼', pic: memberSign('birthday'), link: memberPage('equity?code=BIRTHDAY') },
      { title: 'V金翻倍', pic: memberSign('double'), link: memberPage('equity?code=VGOLD') },
      { title: '免外送费', pic: memberSign('delivery'), link: memberPage('equity?code=DELIVERY') },
    ],
  },
  { id: 'new', componentType: 'banner', list: [banner('黑松露野菌比萨', '当季新品', '会员抢先尝')] },
  {
    id: 'shelf',
    componentType: 'shelfProductsList',
    title: '会员都在点',
    subtitle: '按最近30天销量',
    list: ['经典番茄肉酱意面', '西冷牛排', '黄金薯条', '拿铁'].map((name) => dish(name)),
  },
  {
    id: 'two',
    componentType: 'shortBanner',
    title: '为你精选',
    list: [
      banner('双人欢享餐', '双人欢享餐', '两人刚刚好', 326, 188),
      banner('随心双拼比萨', '随心双拼', '两种口味', 326, 188),
    ],
  },
  {
    id: 'long',
    componentType: 'longBanner',
    title: '外带更快',
    list: [banner('拿铁', '到店不排队', '提前点，到了就拿', 686, 156, takeout)],
  },
]

/**
 * The sale runs to the end of Sunday. On a Wednesday, weekday 3, (7 - 3) % 7 adds 4 days to the
 * coming midnight. Should Sunday count as 0, the remainder turns 7 into 0, so the sale still ends
 * that same night and not a week later.
 */
const levelFeeds = (now: number): FeedItem[] => [
  {
    id: 'levelSale',
    componentType: 'flashSaleProducts',
    title: '会员周特惠',
    endTimeToMarket: addDays(midnight(now), (7 - weekdayOf(now)) % 7),
    list: [dish('肉眼牛排', { tag: '特惠' }), dish('双人欢享餐'), dish('闺蜜下午茶')],
  },
]

/**
 * The entries by level are spread first, so a fixed key such as `feeds` would win over a level of
 * the same name. `from` is a hundred times the points shown: 200000 would read as 2000. In the
 * rules, levels that start at 0 are dropped before numbering, so the rest count from 2; exactly
 * three of them fit before the fixed rule 5.
 */
const vipConfig = (origin: string, now: number): VipConfig => ({
  ...Object.fromEntries(levels.map(({ level }, index) => [level, levelContent(origin, index)])),
  levelList: levels.map(({ level, name, from }) => ({ level, name, score: from / 100 })),
  gridVip,
  feeds: feeds(origin, now),
  levelFeeds: levelFeeds(now),
  levelBanners: [
    banner('双人欢享餐', '双人餐', '两人刚刚好', 312, 302),
    banner('黑松露野菌比萨', '尝新品', '会员抢先', 312, 302),
    banner('拿铁', '喝咖啡', '现磨现做', 312, 302),
  ],
  levelRules: [
    '1. 点餐每消费1元，餐品送达或取走后得1点V金累计值，不足1元的部分不计。',
    ...levels
      .filter(({ from }) => from)
      .map(({ name, from }, index) => `${index + 2}. 一年内累计${from / 100}V金累计值，成为${name}。`),
    '5. 达到后立即升级，等级有效期一年。到期时，过去一年的V金累计值不够保级的，等级会相应调整。',
    '6. 订单取消或退款后，相应的V金累计值会扣除。',
  ].join('\n'),
  vCostOfferPop: { popPic: '/pictures/coupon/package.svg', id: 'vgold' },
})

/** The member pages' content. Its sales end at midnight, so it is made when it is asked for. */
export const vipContentSite =
  (chain: Chain): Site =>
  ({ path, headers }) => {
    // Paths are compared by their ends, so whatever stands before the folder does not matter. A
    // path that matches none of the three gets no answer from here.
    if (path.endsWith(`${folder}/index.json`)) return json({ vipCommon: { version: '1', scopeGb: {} } })
    if (path.endsWith(`${folder}/vipCommon_0_1.json`))
      return json({ data: vipConfig(originOf(headers), chain.now()) })
    // This uses the same dish that carries the animation in the sale feed; change both names
    // together. The picture's path gets the origin in front, as the drawing takes a full address.
    if (path.endsWith(`${folder}/sale.json`))
      return json(servedDish(originOf(headers) + dish('鲜虾凤梨比萨').pic))
  }

/**
 * Keyed by file path. The dollar sign before `{userCode}` is escaped, so that placeholder goes out
 * literally, while the origin and the title are filled in here.
 */
export const vipFiles = (origin: string) => ({
  'qvapp/jsonConfig/vipConfig.json': Object.fromEntries(
    levels.map(({ level }) => [
      level,
      {
        action: `${origin}/hosts/service/entry?appTitle=${encodeURIComponent('在线客服')}&user=\${userCode}`,
      },
    ]),
  ),
  'qvapp/jsonConfig/cmsSetting_VipGoldConfig.json': {
    title: 'TorvanelV金累计值',
    content:
      'V金累计值是过去一年里计入会员等级的消费，每满1元计1点。\n\n订单完成后计入，取消或退款的订单会扣除。它只决定你的等级，不能用来抵扣；可以花的V金请看“我的V金”。',
  },
})
