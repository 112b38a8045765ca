import type { FeatureEntries } from '../entry'

const bundle = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP'
const sample = `${bundle}/@/common/marketing/sample/home`

/** The address on a poster; the page and its parameters stand in its query. */
const poster = 'https://m.torvanel.example/c?pageName=@/common/marketing/sample/home&cid=pizza&channel=door'

const campaigns: FeatureEntries = {
  campaigns: [
    { title: '夏日比萨节', hint: '招牌79元任选两份', picture: 'campaign/10406', link: `${sample}?cid=pizza` },
  ],
  codes: {
    title: '活动',
    entries: [
      { title: '桌贴上的小程序码', link: `${bundle}/start?scene=PZ2MERFE` },
      { title: '门口海报的二维码', link: `${bundle}/start?q=${encodeURIComponent(poster)}` },
      { title: '过期的码', link: `${bundle}/start?scene=OLD00000` },
      { title: '未开始的活动', link: `${sample}?cid=soon` },
      { title: '已结束的活动', link: `${sample}?cid=over` },
    ],
  },
}

export default campaigns
