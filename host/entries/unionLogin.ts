import type { FeatureEntries } from '../entry'

const unionLogin: FeatureEntries = {
  campaigns: [
    {
      title: '一个账号通用',
      hint: '会员权益一起享',
      picture: 'campaign/11001',
      tone: 'green',
      link: 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/unionLoginActivity/home',
    },
  ],
}

export default unionLogin
