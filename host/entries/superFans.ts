import type { FeatureEntries } from '../entry'

const area = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/superFanChannel'
const page = `${area}/index`

const superFans: FeatureEntries = {
  campaigns: [
    {
      title: '超级粉丝日',
      hint: '学生另有好券',
      picture: 'campaign/10501',
      link: `${page}?cid=98b56285904730985723`,
    },
  ],
  codes: {
    title: '超级粉丝',
    entries: [
      { title: '校园海报', link: `${page}?cid=fanCampus&storeCode=SHA001&utm_source=poster` },
      { title: '校园迎新展台', link: `${page}?cid=fanCampus&source=campusFair` },
      { title: '所在城市的活动', link: `${area}/redirectPage/index?utm_source=door` },
      { title: '杭州和南京的粉丝日', link: `${page}?cid=fanCity` },
      { title: '北京的粉丝日', link: `${page}?cid=fanAfar` },
      { title: '还没开始的粉丝日', link: `${page}?cid=fanSoon` },
      { title: '已经结束的粉丝日', link: `${page}?cid=fanOver&storeCode=SHA001` },
    ],
  },
}

export default superFans
