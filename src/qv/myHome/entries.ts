import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { loadContent } from '@/qv/mineVip/loading'
import { skipMyGold } from '@/qv/mineVip/skipMyGold'
import { mineHome } from '@/qv/mineVip/state'
import { myOrders, ORDER_LIST } from '@/qv/newOrderList/myOrders'
import { goBalance, goToCardbag, openAsMember } from './links'

export interface MyEntry {
  title: string
  subtitle?: string
  open(): unknown
}

/** The customer service of the member's level, or that of the first one. */
async function openCustomerService() {
  const known = () =>
    mineHome().levelState.customerServiceLink ?? mineHome().vipConfig[1]?.customerService?.appLink
  if (!known()) await loadContent()
  const link = known()
  if (link) await nav.navigateWithAction(link)
  else oru.showToast('暂时联系不上客服，请稍后再试')
}

/** What 我的 leads to. It is there before any reply has come. */
export const entries = {
  myVgold: { title: 'V金', open: () => openAsMember(skipMyGold) },
  myBalance: { title: '余额', open: () => openAsMember(goBalance) },
  myPrime: { title: '尊享卡', open: () => nav.navigateTo('@/qv/mineVip/level', { section: 'prime' }) },
  myOrder: {
    title: '订单',
    subtitle: '查看最近的订单',
    open: () => nav.navigateTo(ORDER_LIST, myOrders),
  },
  myCoupon: { title: '卡劵', open: () => openAsMember(goToCardbag) },
  myCustomerService: { title: '客服', open: openCustomerService },
  mySetting: { title: '设置', open: () => nav.navigateTo('@/qv/mySetting/home') },
  myScan: { title: '扫码', open: () => nav.navigateWithAction({ url: 'qvapplinkurl://t3/scan' }) },
  myCode: { title: '会员码', open: () => openAsMember(() => nav.navigateTo('@/qv/vipCode/home')) },
} satisfies Record<string, MyEntry>
