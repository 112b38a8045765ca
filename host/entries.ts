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

/** The parts of the app as customers know them, one for each bundle. */
export const mainEntries: MainEntry[] = [
  { title: '外送自取', icon: 'bag', link: 'qvapplinkurl://t1/qv_mube_newinfra' },
  { title: '堂食点餐', icon: 'table', link: 'qvapplinkurl://t1/QV_Mube_Tableorder' },
  { title: '会员', icon: 'crown', link: 'qvapplinkurl://t1/QV_Mube_1' },
  { title: '活动', icon: 'gift', link: 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP' },
]

/** Straight into single pages, by area. */
export const entryGroups: { title: string; entries: Entry[] }[] = [
  {
    title: '点餐',
    entries: [
      { title: '外送菜单', link: 'qvapplinkurl://t1/qv_mube_newinfra/indexEntry?label=delivery' },
      { title: '外带菜单', link: 'qvapplinkurl://t1/qv_mube_newinfra/indexEntry?label=takeout' },
      { title: '地图选店', link: 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/stores/pages/map' },
      { title: '附近餐厅', link: 'qvapplinkurl://t1/QV_Mube_1/@/common/storesModules/pages/list' },
      { title: '地址管理', link: 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/address/pages/list' },
    ],
  },
  {
    title: '基础',
    entries: [
      { title: '开发者信息', link: 'qvapplinkurl://t1/QV_Mube_1/@/common/developer/index' },
      { title: '收银台测试', link: 'qvapplinkurl://t1/QV_Mube_1/@/common/cashier/testPage' },
      { title: '扫一扫', link: 'qvapplinkurl://t3/scan' },
      { title: '不存在的页面', link: 'qvapplinkurl://t1/QV_Mube_1/@/common/missing/index' },
    ],
  },
]

/** Codes that the scanner can pick, as they would be printed on a table or a poster. */
export const codes: Entry[] = [{ title: '会员海报', link: 'qvapplinkurl://t1/QV_Mube_1' }]
