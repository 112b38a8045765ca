import type { FeatureEntries } from '../entry'

const picturePage: FeatureEntries = {
  campaigns: [
    {
      title: '当季尝鲜季',
      hint: '马上送到',
      picture: 'campaign/10401',
      tone: 'green',
      link: 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/publicPicturePlus/home?cid=season',
    },
  ],
}

export default picturePage
