/*
 * Fills the backend with popup ads and draws the pictures they show. At the start, seed()
 * publishes ads under a place and a city or store key, and sets those chosen for people, members,
 * recommendations and an experiment. The calls and the site that hand them out come from the popup
 * ads API and work on the same chain. Most records are built by one helper and differ in picture,
 * frequency and action.
 */
import type { AdRecord } from '@/common/ad-popup/ad'
import { yuan } from '@/common/base-core/number'
import { hour } from '@/common/base-core/utilities/durations'
import { popupAdFiles, popupAdsApi } from '../api/popupAds'
import type { Feature } from '../feature'
import type { Chain } from '../model/chain'
import { doubledFrom } from '../model/offers/vGoldBalance'
import { drawCampaignButton } from '../pictures/campaignButtons'
import { drawCampaign, posterOf } from '../pictures/campaigns'

const wallet = 'qvapplinkurl://t1/QV_Mube_1/qvCardbagHome'
const menu = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu?label=takeout&storeCode=NKG001'
const campaign = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/common/marketing/sample/home?cid=pizza'

/** A picture of a dish with words on it. */
export function adPicture(dish: string, title: string, sub: string, tone = 'red', size = 'w=602&h=760') {
  return posterOf(dish, size, { tone, title, sub })
}

/**
 * The extra fields are spread last, so they win over the defaults: the experiment's ad below turns
 * componentType from 'image' into 'default' this way.
 */
const image = (id: string, path: string, more?: Partial<AdRecord>): AdRecord => ({
  id,
  positionId: 'media_pop',
  positionType: 'POP',
  componentType: 'image',
  path,
  ...more,
})

/**
 * One store of a city has an ad of every kind. Each comes when its rule lets it, the most urgent first, so that
 * the next visit brings the next one.
 */
const ofTheStore = {
  popAdForLaw: {
    counDef: [
      image('law', adPicture('10106', '食品安全公示', '本店量化等级 A', 'green'), { action: undefined }),
    ],
  },
  popAdForNotLoggedIn: {
    counDef: [
      {
        ...image('guest', adPicture('10406', '会员专享价', '新会员立享好礼', 'red', 'w=560&h=560')),
        componentType: 'popAdForNotLoggedIn',
        rate: 'EachDay',
      },
      {
        ...image('join', '/pictures/joinAd/10205.svg'),
        componentType: 'register',
        rate: 'EachDay',
      },
    ],
  },
  popAdForPeopleMPS: [{ positionType: 'POP' }],
  popAdForPeople: [{ positionType: 'POP' }],
  popAdForCoupon: {
    counDef: [
      image('coupon', adPicture('10401', '你有一张好券', '满100减20，点我去用', 'orange'), {
        couponNo: 'C1001',
        rate: 'EachDay',
        action: { url: `${wallet}?ActivityID=C1001` },
      }),
    ],
  },
  popAdForMkt: [
    {
      ...image('pizza', adPicture('10406', '夏日比萨节', '招牌79元任选两份'), { action: { url: campaign } }),
      marketActiWay: 'coupon',
      marketActiId: 'pizza',
    },
  ],
  popAdForComm: {
    counDef: [
      image('evening', adPicture('10403', '夜宵来一份', '热乎的，现在就点', 'night'), {
        rate: 'EachDay',
        rateTime: { startTime: 10 * hour, endTime: 16 * hour },
      }),
      image('season', adPicture('11302', '当季新品', '清爽一夏', 'green')),
    ],
  },
}

/**
 * The same set of ads goes to three places. The two register pages use city and store as the key,
 * '320100_NKG001', while the table menu has 0 in the city's position, '0_NKG001'.
 */
function seed({ popupAds }: Chain) {
  for (const place of ['qvdeliveryregister', 'qvtakeoutregister', 'qvtablemenu'])
    popupAds.publish(place, ofTheStore, place === 'qvtablemenu' ? '0_NKG001' : '320100_NKG001')
  const pop = image('wallet', adPicture('10205', '周末双人餐', '用券更划算', 'orange', 'w=602&h=700'), {
    rate: 'EachDay',
    action: { url: menu },
  })
  // The key is the city alone, so this ad is not tied to a store.
  popupAds.publish('apppop_qvcardbag', { popAdForComm: { counDef: [pop] } }, '320100')
  popupAds.chosen.people = [
    image('regular', adPicture('10401', '好久不见', '常点的比萨上新了'), {
      periodPop: 'true',
      period: 3,
      popTimes: 2,
    }),
  ]
  // The amount in the picture is taken from the threshold of the V gold offer, so the words follow
  // when that number changes.
  popupAds.chosen.members = [
    image('friday', adPicture('10403', '会员星期五', `单笔满${yuan(doubledFrom)}元，V金翻倍`, 'orange'), {
      rate: 'EachWeek',
      rateTime: { weekDay: 4 },
    }),
  ]
  popupAds.chosen.recommended = image('taste', adPicture('11302', '猜你喜欢', '按你的口味挑的', 'green'), {
    allTimesPop: true,
  })
  // Whoever has the food delivered there is in an experiment instead.
  popupAds.chosen.experiments['qvdeliveryregister 320100'] = image(
    'weekend',
    adPicture('10403', '周末欢聚', '大份比萨更划算', 'night'),
    { componentType: 'default', rate: 'EachDay' },
  )
}

/** Invites to become a member, with the button that is part of the picture. */
function drawJoinAd(dish: string) {
  // The picture is 720 high; the button, 92 high and set at y 606, ends at 698 and so stays within
  // it.
  const words = new URLSearchParams({
    w: '560',
    h: '720',
    tone: 'orange',
    title: '加入会员',
    sub: '下单就攒V金',
  })
  const button = drawCampaignButton('440', new URLSearchParams({ h: '92', text: '立即加入' }))
  const place = '<svg x="60" y="606"'
  // The button's SVG is nested just before the final closing tag, which paints it over the poster.
  // Its position is written into its own opening tag, the first "<svg" in the string. An unknown
  // dish gives no picture at all.
  return drawCampaign(dish, words)?.replace(/<\/svg>$/, `${button?.replace('<svg', place)}</svg>`)
}

/**
 * The painter's key is part of the address: '/pictures/joinAd/10205.svg', used by the 'join' ad
 * above, reaches drawJoinAd() with '10205' as the dish.
 */
const adPopup: Feature = {
  painters: { joinAd: drawJoinAd },
  apis: popupAdsApi,
  sites: (chain) => [popupAdFiles(chain)],
  seed,
}

export default adPopup
