import { myOrdersLink } from '@/qv/newOrderList/myOrders'
import type { MainEntry } from './entry'

interface Tab extends MainEntry {
  /** The page has a bar of its own at the bottom, so it opens above the tabs and not under them. */
  coversTabs?: boolean
}

/** The tab bar, in the order of the indices by which pages show and hide it. */
export const tabs: Tab[] = [
  { title: '首页', icon: 'home', link: 'qvapplinkurl://t1/phone/home' },
  { title: '会员', icon: 'crown', link: 'qvapplinkurl://t1/QV_Mube_1/@/qv/mineVip/home' },
  { title: '订单', icon: 'list', link: myOrdersLink },
  {
    title: '点餐',
    icon: 'bag',
    link: 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu',
    coversTabs: true,
  },
  { title: '我的', icon: 'person', link: 'qvapplinkurl://t1/QV_Mube_1/@/qv/myHome/home' },
]
