import type { IconName } from './icons'

/** A place of the app that can be opened from the home screen. */
interface Entry {
  title: string
  link: string
}

/** One that stands out, with a sign of its own. */
export interface MainEntry extends Entry {
  icon: IconName
}

/** One that shows a dish of the backend's. */
export interface PicturedEntry extends Entry {
  hint: string
  picture: string
}

const menu = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu'

/** A bundle's page that shows a web page of the backend. Tests read this list where there is no address bar. */
const webPage = (page: string, path: string, title: string) =>
  `qvapplinkurl://t1/${page}?${new URLSearchParams({ url: `${globalThis.location?.origin}${path}`, title })}`

const helpCentre = (page: string) => webPage(page, '/hosts/service/entry', '帮助中心')

export const waysToOrder: PicturedEntry[] = [
  { title: '外送菜单', hint: '热乎送到家', picture: 'pizza/10401', link: `${menu}?label=delivery` },
  { title: '外带菜单', hint: '到店不排队', picture: 'coffee/11302', link: `${menu}?label=takeout` },
]

export const shortcuts: MainEntry[] = [
  { title: '附近餐厅', icon: 'table', link: 'qvapplinkurl://t1/QV_Mube_1/@/common/storesModules/pages/list' },
  { title: '地图选店', icon: 'map', link: 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/stores/pages/map' },
  { title: '地址管理', icon: 'pin', link: 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/address/pages/list' },
  { title: '扫一扫', icon: 'scan', link: 'qvapplinkurl://t3/scan' },
]

/** Links into the menu as an advertisement would carry them. */
export const suggestions: PicturedEntry[] = [
  {
    title: '双人欢享餐',
    hint: '两人刚刚好',
    picture: 'meal/10205',
    link: `${menu}?label=delivery&linkId=10205`,
  },
  {
    title: '随心双拼',
    hint: '两种口味',
    picture: 'halves/10301',
    link: `${menu}?label=delivery&linkId=10301`,
  },
  {
    title: '徐家汇餐厅',
    hint: '当季尝鲜',
    picture: 'dessert/10106',
    link: `${menu}?label=takeout&storeCode=SHA002`,
  },
]

/** Each bundle as it starts when no page is named. */
export const bundleEntries: Entry[] = [
  { title: '外送自取', link: 'qvapplinkurl://t1/qv_mube_newinfra' },
  { title: '堂食点餐', link: 'qvapplinkurl://t1/QV_Mube_Tableorder' },
  { title: '会员', link: 'qvapplinkurl://t1/QV_Mube_1' },
  { title: '活动', link: 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP' },
]

/** What only a developer opens. */
export const entryGroups: { title: string; entries: Entry[] }[] = [
  {
    title: '开发工具',
    entries: [
      { title: '开发者信息', link: 'qvapplinkurl://t1/QV_Mube_1/@/common/developer/index' },
      { title: '收银台测试', link: 'qvapplinkurl://t1/QV_Mube_1/@/common/cashier/testPage' },
      {
        title: '支付网页',
        link: webPage('QV_Mube_1/@/common/cashier/webPay', '/hosts/pay/sample', '余额支付'),
      },
      { title: '外送帮助网页', link: helpCentre('qv_mube_newinfra/@/qv/webView/index') },
      { title: '堂食帮助网页', link: helpCentre('QV_Mube_Tableorder/@/tableordering/webView/index') },
      { title: '组件示例', link: 'qvapplinkurl://t1/QV_Mube_Tableorder/@/tableordering/showcase/index' },
      {
        title: '未同意隐私政策',
        link: 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/disagreePrivacy',
      },
      {
        title: '跳过选店页',
        link: 'qvapplinkurl://t1/QV_Mube_1/@/common/storesModules/pages/list?preorderABSwitch=Y',
      },
      { title: '不存在的页面', link: 'qvapplinkurl://t1/QV_Mube_1/@/common/missing/index' },
    ],
  },
  { title: '启动程序包（堂食、会员和活动还没有首页）', entries: bundleEntries },
]

/** Codes that the scanner can pick, as they would be printed on a door or a poster. */
export const codes: Entry[] = [
  { title: '餐厅门口的点餐码', link: `${menu}?label=takeout&entrance=scan&storeCode=SHA001` },
  { title: '新品海报', link: `${menu}?label=delivery&linkId=10101` },
]
