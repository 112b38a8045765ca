import type { DominateScreenActivity } from '@/qv/dominateScreen/wire'
import type { DownloadGiftActivity } from '@/qv/downloadGift/wire'
import { storeCampaignsApi } from '../api/storeCampaigns'
import type { Feature } from '../feature'
import { json, type Site } from '../http'
import { farAhead } from '../model/campaignDays'
import { campaignButton } from '../pictures/campaignButtons'
import { posterOf } from '../pictures/campaigns'

const poster = (dish: string, size: string, title: string, sub: string, tone: string) =>
  posterOf(dish, size, { tone, title, sub })

const download: DownloadGiftActivity = {
  baseData: {},
  pageData: {
    title: '到店领好券',
    picture: poster('10406', 'w=750&h=1200', 'App专享礼', '到店就领，两张好券', 'orange'),
    ruleContent: [
      '1. 打开定位，在附近餐厅即可领取，每位会员限领一次。',
      '2. 领取后券自动放入卡包，7天内有效，外送、外带、堂食均可使用。',
      '3. 优惠券不可兑换现金，不可转赠。',
    ],
    sendButtonImg: campaignButton(680, 98, '立即领取'),
    useLink: { appJumpPath: 'qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home' },
  },
}

const greetings = [
  '生日快乐，天天开心',
  '毕业快乐，前程似锦',
  '今天也要好好吃饭',
  '谢谢你一直都在',
  '周末愉快，吃好喝好',
]
const nickNames = ['妈妈', '爸爸', '老公', '老婆', '宝贝', '闺蜜', '兄弟', '同学', '同事', '老师']

const screen: DominateScreenActivity = {
  baseData: {},
  pageData: {
    pageTitle: '餐厅霸屏',
    bgColor: '#241a4d',
    bgImg: poster('10403', 'w=750&h=1180&soft&bare', '让祝福上大屏', '到餐厅就能点亮', 'night'),
    ruleType: '2',
    ruleContent:
      '1. 到达餐厅后点击“到达餐厅 开启霸屏”，祝福会在餐厅屏幕上显示1分钟。\n2. 普通会员每期1次，白金及以上会员每期3次。\n3. 请文明用语，餐厅可视情况暂停播放。',
    nickNameInfo: nickNames.map((nickName) => ({ nickName })),
    greetingGroup: greetings.map((text, index) => ({
      id: `B${index + 1}`,
      text,
      picture: posterOf(['10106', '10401', '10406', '10403', '11302'][index], 'w=100&h=100'),
    })),
    poster: poster('10106', 'w=600&h=896&foot=306', '霸屏成功', '今日主角就是你', 'night'),
  },
}

const screens: Record<string, DominateScreenActivity | undefined> = {
  june: screen,
  over: { ...screen, baseData: { endTime: Date.UTC(2026, 0) } },
}

/** The marketing service's own place for files. */
const screenFiles: Site = ({ path }) => {
  const cid = /^\/hosts\/mktres\/(?:uat\/)?wap\/qv\/sm\/dominateScreen\/(\w+)\.json$/.exec(path)?.[1]
  const content = cid && Object.hasOwn(screens, cid) && screens[cid]
  if (content) return json(content)
}

const storeCampaigns: Feature = {
  apis: storeCampaignsApi,
  sites: () => [screenFiles],
  files: () => ({
    'qvapp/campaigns/downloadGift/app.json': download,
    'qvapp/campaigns/downloadGift/soon.json': { ...download, baseData: { startTime: farAhead } },
  }),
}

export default storeCampaigns
