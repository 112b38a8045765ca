import type { Entry, FeatureEntries } from './entry'

/** Those that one orders with come first. */
const features = Object.values(
  import.meta.glob<FeatureEntries>('./entries/*.ts', { eager: true, import: 'default' }),
).sort((a, b) => Number('waysToOrder' in b) - Number('waysToOrder' in a))

export const waysToOrder = features.flatMap((feature) => feature.waysToOrder ?? [])
export const shortcuts = features.flatMap((feature) => feature.shortcuts ?? [])
export const campaigns = features.flatMap((feature) => feature.campaigns ?? [])
export const suggestions = features.flatMap((feature) => feature.suggestions ?? [])
export const codeGroups = features.flatMap((feature) => feature.codes ?? [])

/** Each bundle as it starts when no page is named. */
export const bundleEntries: Entry[] = [
  { title: '外送自取', link: 'qvapplinkurl://t1/qv_mube_newinfra' },
  { title: '堂食点餐', link: 'qvapplinkurl://t1/QV_Mube_Tableorder' },
  { title: '会员', link: 'qvapplinkurl://t1/QV_Mube_1' },
  { title: '活动', link: 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP' },
]

/** What only a developer opens. */
export const toolGroups: { title: string; entries: Entry[] }[] = [
  { title: '开发工具', entries: features.flatMap((feature) => feature.tools ?? []) },
  { title: '启动程序包（活动还没有首页）', entries: bundleEntries },
]
