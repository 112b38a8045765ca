import type { FeatureEntries } from '../entry'

const pointsCoupon: FeatureEntries = {
  campaigns: [
    {
      title: 'V金兑好礼',
      hint: '100V金起',
      picture: 'campaign/10801',
      tone: 'orange',
      link: 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/pointsCoupon/home?cid=exchange',
    },
  ],
}

export default pointsCoupon
