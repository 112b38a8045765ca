/*
 * Supplies the ZAP portal's scene, with banners, a grid of entries and feeds, and seeds its pop-up
 * ad. Small helpers turn a few words into picture addresses and link targets, zapScene puts the
 * parts together, and sceneFiles turns the result into files. The link constants are shared, so a
 * change to takeout reaches a banner, a grid entry, the feeds and the ad.
 */
import type { PortalItem } from '@/qv/storePortal/wire'
import type { ZapScene } from '@/qv/zapStorePortal/home/wire'
import type { Feature } from '../feature'
import { dishNamed } from '../model/products'
import { posterOf } from '../pictures/campaigns'
import { memberSign } from '../pictures/member'
import { adPicture } from './adPopup'
import { sceneFiles } from './storePortal'

const ordering = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu'
const member = (page: string) => `qvapplinkurl://t1/QV_Mube_1/@/qv/${page}`
/**
 * {storeCode} has no dollar sign and is therefore not filled in here: the braces stay in the link
 * as a placeholder.
 */
const takeout = `${ordering}?label=takeout&storeCode={storeCode}`
const points = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/pointsCoupon/home?cid=exchange'

/**
 * The sign is both the entry's id and the name of its picture, so it must not occur twice in the
 * grid. Login is asked for only where the caller passes true.
 */
const entry = (sign: string, title: string, url: string, needLogin = false): PortalItem => ({
  id: sign,
  title,
  needLogin,
  path: memberSign(sign),
  action: { url },
})

function zapScene(origin: string): ZapScene {
  const poster = (size: string, dish: string, title: string, sub: string, tone: string) =>
    origin + posterOf(dish, size, { tone, title, sub })
  // The tuple has the same order as the parameters of poster after size, because it is spread into
  // them. As they are all strings, the compiler would not notice two that were swapped on one
  // side.
  const banner = (...words: [dish: string, title: string, sub: string, tone: string]) => ({
    id: `ZAP-${words[0]}`,
    title: words[1],
    path: poster('w=750&h=680', ...words),
  })
  // The F keeps feed ids apart from banner ids: dish 10401 becomes ZAP-F10401, while a banner's id
  // has the number alone. Two feeds for one dish would share an id.
  const feed = (dish: string, title: string, sub: string, url: string) => ({
    id: `ZAP-F${dish}`,
    title,
    needLogin: false,
    path: `${origin}/pictures/banner/${dish}.svg?${new URLSearchParams({ w: '686', h: '316', title, sub })}`,
    action: { url },
  })
  // The first feed appends &linkId= to takeout, which works because takeout already has a query.
  return {
    banners: [
      {
        ...banner('10403', '快，就是ZAP', '提前点，到店就取', 'night'),
        needLogin: false,
        action: { url: takeout },
      },
      {
        ...banner('10106', '会员权益', '等级越高越多', 'orange'),
        needLogin: true,
        action: { url: member('mineVip/level') },
      },
    ],
    grid: [
      entry('delivery', '外送', `${ordering}?label=delivery&storeCode={storeCode}`),
      entry('store', '自取', takeout),
      entry('scan', '扫码点餐', 'qvapplinkurl://t3/scan'),
      entry('gift', '附近ZAP', member('nearByStore/index?storeType=28')),
      entry('calendar', '签到', member('signInCenter/home'), true),
      entry('vGold', 'V金换券', points),
      entry('crown', '会员等级', member('mineVip/level'), true),
      entry('battery', '充电宝', member('toBattery/home'), true),
      entry('bill', '年度账单', member('annualBill/home'), true),
      entry('report', '十年报告', member('tenYears/home'), true),
    ],
    feeds: [
      feed('10401', '9寸比萨', '一个人刚刚好', `${takeout}&linkId=${dishNamed('海陆至尊比萨')}`),
      feed('10205', '省心套餐', '搭配好了，更划算', takeout),
      feed('10406', '夜里也开', '24小时营业', takeout),
    ],
  }
}

const zapPortal: Feature = {
  files: (origin) => sceneFiles('zap', zapScene(origin)),
  seed({ popupAds }) {
    // Seeding knows no origin, so this path is made without one, whereas the scene's banners and
    // feeds have it in front.
    const ad = {
      id: 'zap-news',
      positionId: 'media_pop',
      positionType: 'POP',
      componentType: 'image',
      path: adPicture('10403', 'ZAP快取', '提前点，到店就取', 'night'),
      action: { url: takeout },
      rate: 'EachDay',
    }
    popupAds.publish('qvzapportal', { popAdForComm: { counDef: [ad] } }, '310100')
  },
}

export default zapPortal
