import type { FeatureEntries } from '../entry'

const page = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/scanCouponPro/home'

/** As printed on a table's card: the page's parameters stand in the address. */
const printed = (query: string) =>
  `${page}?q=${encodeURIComponent(`https://m.torvanel.example/scan?${query}`)}`

const scanCoupon: FeatureEntries = {
  campaigns: [{ title: '扫码有礼', hint: '三张好券', picture: 'campaign/11201', link: `${page}?cid=feast` }],
  codes: {
    title: '扫码领券',
    entries: [
      { title: '桌卡上的领券码', link: printed('cid=feast&storeId=SHA001') },
      { title: '附近餐厅送好券', link: `${page}?scene=SCANNEAR` },
      { title: '口令领券', link: printed('cid=phrase') },
      { title: '社群专享券', link: printed('cid=group&channel=wechatCommunity') },
      { title: '学生专享券', link: printed('cid=students') },
      { title: '每周一券', link: printed('cid=weekly') },
      { title: '餐厅打卡券', link: printed('cid=store&storeId=SHA001') },
      { title: '没有参加活动的餐厅', link: printed('cid=store&storeId=SHA004') },
      { title: '下午茶券', link: printed('cid=tea') },
      { title: '已抢光的券', link: printed('cid=gone') },
      { title: '微信支付券', link: printed('cid=wechatPay') },
      { title: '支付宝支付券', link: printed('cid=alipayPay') },
      { title: '仅限微信小程序', link: printed('cid=weapp') },
      { title: '仅限支付宝小程序', link: printed('cid=alipay') },
      { title: '还没开始的领券码', link: printed('cid=soon') },
      { title: '过了期的领券码', link: printed('cid=over') },
    ],
  },
}

export default scanCoupon
