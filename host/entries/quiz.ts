import type { FeatureEntries } from '../entry'

const page = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/quizCampaign/home'

const quiz: FeatureEntries = {
  campaigns: [
    {
      title: '深夜美食问答',
      hint: '答对得好券',
      picture: 'campaign/10404',
      tone: 'night',
      link: `${page}?cid=quiz`,
    },
  ],
  codes: {
    title: '问答',
    entries: [
      { title: '福利群的问答', link: `${page}?cid=quizForGroup` },
      { title: '还没开始的问答', link: `${page}?cid=quizSoon` },
      { title: '已经结束的问答', link: `${page}?cid=quizOver` },
    ],
  },
}

export default quiz
