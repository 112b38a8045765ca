import type { FeatureEntries } from '../entry'

const page = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/vote/home'

const vote: FeatureEntries = {
  campaigns: [
    { title: '美食对决', hint: '投出你的一票', picture: 'campaign/10402', link: `${page}?cid=vote` },
  ],
  codes: {
    title: '投票',
    entries: [
      { title: '已经有结果的投票', link: `${page}?cid=voteResult` },
      { title: '还没开始的投票', link: `${page}?cid=voteSoon` },
    ],
  },
}

export default vote
