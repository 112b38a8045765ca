import { addDays, midnightOf } from '@/common/base-core/utilities/clock'
import type { JumpLink } from '@/common/marketing/jumpLinks'
import { PEOPLE_TYPE } from '@/qv/superFanChannel/constants'
import type {
  ActivityLand,
  Block,
  BlockConfigs,
  BlockType,
  ChannelActivity,
  CouponConfig,
} from '@/qv/superFanChannel/wire'
import { dishLink } from '../api/dishLink'
import { superFansApi } from '../api/superFans'
import type { Feature } from '../feature'
import type { Site } from '../http'
import { farAhead, longAgo } from '../model/campaignDays'
import { dishNamed, standardMenu } from '../model/products'
import { posterOf } from '../pictures/campaigns'
import { drawFanCoupon, noActivity } from '../pictures/superFans'

/** One block of the page, with what its kind shows. */
type AnyBlock = {
  [Type in BlockType]: Omit<Block<BlockConfigs[Type]>, 'sortNo'> & { componentType: Type }
}[BlockType]

const marketing = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP'
const channel = `${marketing}/@/qv/superFanChannel/index`
const menu = { appJumpPath: 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu?label=delivery' }
const wallet = { appJumpPath: 'qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home' }

/** The member centre opens this one, and so does a mini-program in which members verify. */
const fanDay = '98b56285904730985723'

const rules = `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>活动规则</title>
<body style="margin:0;padding:24px;font:15px/1.8 system-ui,Roboto,sans-serif;color:#444"><h1 style="font-size:20px;color:#222">超级粉丝活动规则</h1><ol style="padding-left:20px"><li>每张优惠券每位会员限领一次，领取后自动放入“优惠券”。</li><li>学生专享优惠需先完成学生认证。</li><li>部分优惠仅限所示城市的粉丝领取。</li><li>优惠券不可兑换现金。</li></ol></body></html>`

const rulesSite: Site = ({ path }) =>
  path === '/hosts/fans/rules.html' ? { status: 200, type: 'text/html', body: rules } : undefined

/** Where the codes on the restaurants' doors lead, by city. */
const landings: Record<string, JumpLink> = {
  0: { appJumpPath: `${channel}?cid=${fanDay}` },
  330100: { appJumpPath: `${channel}?cid=fanCity` },
  320100: wallet,
}
const landing = Object.fromEntries([
  [
    'qvapp/campaigns/activityLand/index.json',
    { commonActivityLand: { version: 1, scopeGb: { 330100: true, 320100: true } } },
  ],
  ...Object.entries(landings).map(([city, jumpLinkObj]): [string, ActivityLand] => [
    `qvapp/campaigns/activityLand/commonActivityLand_${city}_1.json`,
    { data: { jumpLinkObj } },
  ]),
])

const superFans: Feature = {
  seed({ identities }) {
    identities.campaignsBySource.set('campusFair', 'fanCampus')
  },
  sites: () => [rulesSite],
  apis: superFansApi,
  painters: { fanCoupon: drawFanCoupon },
  pictures: { 'uatfile/autoJson/20260611/7d0330d296074d2988434a38a718efcc.png': noActivity },
  files(origin) {
    const poster = (dish: string, size: string, words: Record<string, string> = {}) =>
      origin + posterOf(dishNamed(dish), size, words)

    function coupon(
      look: { value: string; name: string; note: string; dish: string; colour?: string; w?: string },
      more: CouponConfig = {},
    ): CouponConfig {
      const { colour = 'd62f35', dish, ...words } = look
      const query = new URLSearchParams({ ...words, dish: dishNamed(dish) })
      return {
        title: look.name,
        notReceiveBgImg: `${origin}/pictures/fanCoupon/${colour}.svg?${query}`,
        scanCouponId: 'fanCoupon',
        jumpLinkObj: menu,
        ...more,
      }
    }

    /** In this order, with some room between them. */
    function blocksOf(blocks: AnyBlock[]): Block[] {
      return blocks.flatMap((block, index) => [
        { ...block, sortNo: 2 * index },
        {
          componentId: `room-${index}`,
          componentType: 'Decoration',
          sortNo: 2 * index + 1,
          putCityCodes: block.putCityCodes,
          configObj: {},
        },
      ])
    }

    const student: AnyBlock = {
      componentId: 'fan-student',
      componentType: 'VerifyCoupon',
      configObj: {
        ...coupon({
          value: '¥15',
          name: '学生满49减15元',
          note: '认证学生专享，30天内有效',
          dish: '夏威夷风光比萨',
          colour: '1f6f4a',
        }),
        featurePerson: PEOPLE_TYPE.STUDENT,
      },
    }
    const verify: AnyBlock = { componentId: 'fan-verify', componentType: 'Verify', configObj: {} }
    const welcome: AnyBlock = {
      componentId: 'fan-welcome',
      componentType: 'NormalCoupon',
      configObj: coupon({
        value: '¥16',
        name: '粉丝满69减16元',
        note: '外送、外带都能用',
        dish: '海陆至尊比萨',
      }),
    }
    const ofCity = (id: string, name: string, code: string, value: number): AnyBlock => ({
      componentId: id,
      componentType: 'NormalCoupon',
      putCityCodes: code,
      configObj: coupon({
        value: `¥${value}`,
        name: `${name}粉丝满99减${value}元`,
        note: `${name}粉丝专享`,
        dish: '西冷牛排',
        colour: 'e36414',
      }),
    })
    const gone: AnyBlock = {
      componentId: 'fan-gone',
      componentType: 'NormalCoupon',
      configObj: coupon({ value: '¥30', name: '粉丝满59减30元', note: '每天限量100张', dish: '黄金薯条' }),
    }
    const shanghai = ofCity('fan-shanghai', '上海', '310100', 26)
    const hangzhou = ofCity('fan-hangzhou', '杭州', '330100', 28)

    const products = ['提拉米苏', '黄金薯条', '凯撒沙拉', '香辣鸡翅', '奶油蘑菇汤', '拿铁'].map((name) => {
      const linkId = dishNamed(name)
      const { price, formerPrice } = standardMenu.products.find((product) => product.linkId === linkId)!
      return {
        name,
        imgUrl: origin + posterOf(linkId, 'w=296&h=296', { tone: 'orange' }),
        price,
        listPrice: formerPrice,
        jumpLinkObj: { appJumpPath: dishLink(linkId) },
      }
    })

    const everything = blocksOf([
      { componentId: 'fan-head', componentType: 'Decoration', configObj: {} },
      {
        componentId: 'fan-banners',
        componentType: 'BannerSwiper',
        configObj: {
          uiMode: 1,
          imgObj: [
            {
              imgUrl: poster('海陆至尊比萨', 'w=750&h=320', { title: '粉丝日', sub: '好券一次领够' }),
              title: '粉丝日',
              jumpLinkObj: menu,
            },
            {
              imgUrl: poster('提拉米苏', 'w=750&h=320', {
                title: 'V金换好礼',
                sub: '积分当钱花',
                tone: 'night',
              }),
              title: 'V金换好礼',
              jumpLinkObj: { appJumpPath: `${marketing}/@/qv/pointsCoupon/home?cid=exchange` },
            },
          ],
        },
      },
      verify,
      student,
      welcome,
      {
        componentId: 'fan-pair',
        componentType: 'MultiCoupon',
        configObj: {
          left: coupon({ w: '351', value: '免费', name: '黄金薯条', note: '任意订单可用', dish: '黄金薯条' }),
          right: coupon(
            { w: '351', value: '¥0', name: '外送费', note: '每天10点到22点可领', dish: '拿铁' },
            { scanCouponId: 'fanDaytime' },
          ),
        },
      },
      shanghai,
      hangzhou,
      {
        componentId: 'fan-limited',
        componentType: 'TimeLimited',
        configObj: {
          title: '今日推荐',
          imgUrl: poster('香辣鸡翅', 'w=702&h=320', { title: '香辣鸡翅', sub: '趁热来一份', tone: 'orange' }),
          /** With the day, whenever somebody looks. */
          get endTime() {
            return addDays(midnightOf(Date.now()), 1)
          },
          jumpLinkObj: menu,
        },
      },
      { componentId: 'fan-products', componentType: 'ProductList', configObj: { products } },
      {
        componentId: 'fan-pictures',
        componentType: 'Graphic',
        configObj: {
          imgObj: [
            {
              imgUrl: poster('凯撒沙拉', 'w=343&h=260', { title: '轻食', sub: '少油少盐', tone: 'green' }),
              title: '轻食',
              jumpLinkObj: menu,
            },
            {
              imgUrl: poster('拿铁', 'w=343&h=260', { title: '咖啡', sub: '我的券包', tone: 'night' }),
              title: '我的券包',
              jumpLinkObj: wallet,
            },
          ],
        },
      },
      {
        componentId: 'fan-film',
        componentType: 'MediaVideo',
        configObj: { videoUrl: `${origin}/hosts/media/pizza.webm` },
      },
      {
        componentId: 'fan-sound',
        componentType: 'AudioPlayer',
        configObj: {
          audioUrl: `${origin}/hosts/media/melody.wav`,
          bgImg: `${origin}/pictures/scanGround/ffe3c4.svg`,
          title: '粉丝日主题曲',
        },
      },
      {
        componentId: 'fan-retired',
        componentType: 'VerifyCoupon',
        configObj: {
          ...coupon({
            value: '¥18',
            name: '退休会员满59减18元',
            note: '登记过的退休会员专享',
            dish: '奶油蘑菇汤',
            colour: '5b3f9e',
          }),
          featurePerson: PEOPLE_TYPE.RETIRED,
        },
      },
    ])

    function activity(
      activityId: string,
      components: Block[],
      { marketExtObj, ...baseData }: ChannelActivity['baseData'] = {},
    ): ChannelActivity {
      return {
        baseData: {
          activityId,
          title: '超级粉丝',
          startTime: longAgo,
          endTime: farAhead,
          putCityCodes: '0',
          ...baseData,
          marketExtObj: {
            actRule: `${origin}/hosts/fans/rules.html`,
            bgColor: '#fdeeee',
            ...marketExtObj,
          },
        },
        components,
      }
    }
    const whole = (title: string, sub: string, tone: string) =>
      poster('海陆至尊比萨', 'w=750&h=1400', { title, sub, tone })

    const head: AnyBlock = {
      componentId: 'fan-head',
      componentType: 'Decoration',
      configObj: { heightInterval: 420 },
    }
    const campusWords = { title: '校园专享', sub: '认证学生，多省15元', tone: 'green' }
    const campusLook = { bgImg: poster('夏威夷风光比萨', 'w=750&h=460', campusWords), bgColor: '#1f6f4a' }
    const campus = blocksOf([head, verify, student, welcome])
    const files = [
      activity(fanDay, everything),
      activity('fanCampus', campus, { title: '校园专享', marketExtObj: campusLook }),
      activity('fanCity', blocksOf([head, hangzhou, gone, welcome]), {
        title: '杭州南京粉丝日',
        putCityCodes: '330100,320100',
        marketExtObj: {
          bgImg: poster('西冷牛排', 'w=750&h=460', {
            title: '双城粉丝日',
            sub: '杭州南京，同城有礼',
            tone: 'orange',
          }),
          bgColor: '#e36414',
        },
      }),
      activity('fanAfar', blocksOf([welcome]), {
        putCityCodes: '110100',
        notCityAreaBgImg: whole('北京见', '这次活动只在北京，先逛逛别的', 'night'),
      }),
      activity('fanSoon', campus, {
        startTime: farAhead,
        marketExtObj: { notStartImg: whole('即将开始', '粉丝日就快到了', 'orange') },
      }),
      activity('fanOver', campus, {
        endTime: longAgo,
        marketExtObj: {
          actEndImg: whole('活动已结束', '点这里看看正在进行的活动', 'grey'),
          endJumpLink: { appJumpPath: `${channel}?cid=${fanDay}&storeCode={storeCode}` },
        },
      }),
    ]
    return {
      ...Object.fromEntries(
        files.map((file) => [`qvapp/campaigns/superFanChannel/${file.baseData?.activityId}.json`, file]),
      ),
      ...landing,
      'qvapp/campaigns/scanCoupon/fanCoupon.json': { baseData: { activityId: 'fanCoupon' } },
      'qvapp/campaigns/scanCoupon/fanDaytime.json': {
        baseData: { activityId: 'fanDaytime', startTimePeriod: '10:00', endTimePeriod: '22:00' },
      },
    }
  },
}

export default superFans
