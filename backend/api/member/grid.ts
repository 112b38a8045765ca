import type { GridItem } from '@/qv/mineVip/wire'
import { myOrdersLink } from '@/qv/newOrderList/myOrders'
import { memberSign } from '../../pictures/member'

const page = (name: string) => ({ url: `qvapplinkurl://t1/QV_Mube_1/@/qv/${name}` })

/** The functions on the member home, one line each. */
export const gridVip: GridItem[] = [
  {
    title: '优惠券',
    pic: memberSign('coupon'),
    link: page('cardBag/home'),
    extraValue: JSON.stringify({ type: 'coupon' }),
  },
  { title: 'V金累计', pic: memberSign('vGold'), link: page('mineVip/grandVgold') },
  {
    title: '尊享卡',
    pic: memberSign('prime'),
    link: page('mineVip/level?section=prime'),
    extraValue: JSON.stringify({ type: 'prime' }),
  },
  { title: '我的订单', pic: memberSign('orders'), link: { url: myOrdersLink } },
  { title: '签到中心', pic: memberSign('calendar'), link: page('signInCenter/home') },
  { title: '等级权益', pic: memberSign('crown'), link: page('mineVip/level') },
  { title: '充电宝', pic: memberSign('battery'), link: page('toBattery/home') },
  { title: '年度账单', pic: memberSign('bill'), link: page('annualBill/home') },
  { title: '十年报告', pic: memberSign('report'), link: page('tenYears/home') },
]
