import type { MainEntry } from './entries'

/** The tab bar, in the order of the indices by which pages show and hide it. */
export const tabs: MainEntry[] = [
  { title: '首页', icon: 'home', link: 'qvapplinkurl://t1/phone/home' },
  { title: '点餐', icon: 'bag', link: 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu' },
  {
    title: '订单',
    icon: 'list',
    link: 'qvapplinkurl://t1/QV_Mube_1/@/qv/newOrderList/home?key=qvapp&getThird=false',
  },
  { title: '我的', icon: 'person', link: 'qvapplinkurl://t1/QV_Mube_1/@/common/developer/index' },
]
