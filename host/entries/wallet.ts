import type { FeatureEntries } from '../entry'

const wallet: FeatureEntries = {
  shortcuts: [{ title: '优惠券', icon: 'coupon', link: 'qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home' }],
}

export default wallet
