/*
 * Supplies one pizza campaign in three states of time, together with a small site and a painter
 * for pictures. One builder makes all three JSON files from the same page data, so they differ
 * only in their start and end times. The origin is put before each poster's path, which makes the
 * picture addresses absolute. The seed keeps one scene, which names the running campaign.
 */
import type { SampleActivity } from '@/common/marketing/sample/activity'
import { campaignsApi } from '../api/campaigns'
import type { Feature } from '../feature'
import type { Site } from '../http'
import { farAhead, longAgo } from '../model/campaignDays'
import { dishNamed } from '../model/products'
import { drawCampaign, posterOf } from '../pictures/campaigns'
import { drawSign, signPicture } from '../pictures/signs'

/**
 * This link already holds a query, so the button in sample adds its linkId with an ampersand and
 * not with a question mark.
 */
const menu = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu?label=delivery'

function sample(origin: string, baseData: SampleActivity['baseData']): SampleActivity {
  const picture = (size: string, title: string, sub: string, tone = 'red') =>
    origin + posterOf('10406', size, { tone, title, sub })
  return {
    baseData,
    pageData: {
      picture: picture('w=750&h=2200', '夏日比萨节', '招牌比萨79元任选两份'),
      notStartBg: picture('w=750&h=2000', '即将开始', '活动还没开始，敬请期待', 'orange'),
      endBg: picture('w=750&h=2000', '活动已结束', '感谢参与，下次早点来', 'grey'),
      endJumpConfig: { btnText: '去点餐', linkConfig: { appJumpPath: menu } },
      rules: [
        '1. 活动期间，点“比萨买一送一”套餐，79元任选两份招牌比萨。',
        '2. 部分比萨需要加价，以选餐时显示的价格为准。',
        '3. 外送、外带均可参加，堂食以餐厅公示为准。',
        '4. 套餐售完即止。',
      ].join('\n'),
      button: { text: '马上去点', link: { appJumpPath: `${menu}&linkId=${dishNamed('比萨买一送一')}` } },
      shareObj: {
        shareTitle: '夏日比萨节',
        shareDesc: '招牌比萨79元任选两份',
        shareImg: picture('w=520&h=416', '79元任选两份', '夏日比萨节'),
      },
      newShareObj: { shareEnable: true, appShareEnable: true, shareType: 1 },
    },
  }
}

const home = `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Torvanel</title>
<body style="margin:0;padding:72px 24px;text-align:center;font:16px/1.6 system-ui,Roboto,sans-serif;color:#333"><img src="${signPicture('brand')}" alt="Torvanel" width="177"><h1 style="font-size:22px">在 Torvanel App 里打开</h1><p>安装后即可点餐、领券、参加活动。</p></body></html>`

/** What a card shows and opens that says nothing of its own. */
const cardSite: Site = ({ path }) => {
  // A path that matches neither test gives undefined, which means that this site has no reply for
  // it.
  if (path.endsWith('/CRM/superapp_wechat/home.html')) return { status: 200, type: 'text/html', body: home }
  if (/\/CRM\/superapp_wechat\/images\/\w+\.png$/.test(path))
    return { status: 200, type: 'image/svg+xml', body: drawSign('brand') ?? '' }
}

const campaigns: Feature = {
  apis: campaignsApi,
  sites: () => [cardSite],
  painters: { campaign: drawCampaign },
  // pizza.json runs from longAgo to farAhead, soon.json has only a start that lies ahead, and
  // over.json both starts and ends in the past.
  files: (origin) => ({
    'qvapp/campaigns/sample/pizza.json': sample(origin, { startTime: longAgo, endTime: farAhead }),
    'qvapp/campaigns/sample/soon.json': sample(origin, { startTime: farAhead }),
    'qvapp/campaigns/sample/over.json': sample(origin, { startTime: longAgo, endTime: longAgo }),
  }),
  seed({ scenes }) {
    // The cid is the base name of pizza.json above, so rename them together.
    scenes.keep({ pageName: '@/common/marketing/sample/home', cid: 'pizza', channel: 'poster' }, 'PZ2MERFE')
  },
}

export default campaigns
