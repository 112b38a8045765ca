import type { NoticeContent } from '../api/noticeContent'
import { signPicture } from '../pictures/signs'

const LIVE = 2

const wallet: NoticeContent = {
  sites: [
    {
      siteCode: 'hl_app_coupon_fixbar',
      sceneName: '外送到家',
      sceneChannel: 'APP',
      siteRecommend: {
        pic: signPicture('fixBar'),
        link: { url: 'qvapplinkurl://t1/qv_mube_newinfra/indexEntry?label=delivery' },
      },
    },
  ],
  reminders: {
    wq_app_mycoupon: {
      status: LIVE,
      positionKey: 'wq_app_mycoupon',
      positionName: '我的卡券',
      groupKey: 'coupons',
      showText: '开启通知，优惠券到期前提醒你',
      showImg: signPicture('reminder'),
      template: [],
    },
  },
  // A week's worth of reminders, however often the wallet is opened.
  groups: { coupons: { status: 1, groupKey: 'coupons', frequency: 7, frequencyType: 1 } },
}

export default wallet
