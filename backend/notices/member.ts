import { myOrdersLink } from '@/qv/newOrderList/myOrders'
import type { NoticeContent } from '../api/noticeContent'
import { heldCoupons } from '../model/offers/coupons'
import { vGoldBalance } from '../model/offers/vGoldBalance'
import { signPicture } from '../pictures/signs'

const delivery = { url: 'qvapplinkurl://t1/qv_mube_newinfra/indexEntry?label=delivery' }
const orders = { url: myOrdersLink }

const member: NoticeContent = {
  sites: [
    {
      siteCode: 'hl_app_my_fixbar',
      sceneName: '外送到家',
      sceneChannel: 'APP',
      siteRecommend: { pic: signPicture('fixBar'), link: delivery },
    },
    {
      siteCode: 'wq_wemini_my_coupon',
      sceneName: '新券到账提醒',
      sceneChannel: 'APP',
      siteRecommend: { pic: signPicture('newCoupons'), link: delivery },
      fits: (chain, member) => heldCoupons(chain, member).length > 0,
    },
    {
      siteCode: 'wq_wemini_my_vgold',
      sceneName: 'V金入账提醒',
      sceneChannel: 'APP',
      siteRecommend: { pic: signPicture('newVGold'), link: orders },
      // One piece of news at a time.
      fits: (chain, member) => vGoldBalance(chain, member) > 0 && heldCoupons(chain, member).length === 0,
    },
  ],
  reminders: {
    wq_wemini_my_membercenter: {
      status: 2,
      positionKey: 'wq_wemini_my_membercenter',
      positionName: '会员中心',
      showImg: signPicture('reminderSheet'),
      frequency: 1,
      frequencyType: 0,
    },
  },
}

export default member
