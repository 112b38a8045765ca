import { TdSdk } from '@/qv/ordering/core/BaseSdk'
import { BRAND, ENV_PREFIX } from '@/qv/ordering/core/constants'

const events = {
  enterprisetopic_page_load: ['enterprisetopic_page_load', '企业送主题页加载'],
  enterprisetopic_share_click: ['enterprisetopic_share_click', '点击分享'],
  enterprisetopic_employeebinding_clickd: ['enterprisetopic_employeebinding_click', '点击员工绑定'],
  enterprisetopic_enterpriseregistration_click: [
    'enterprisetopic_enterpriseregistration_click',
    '点击企业注册',
  ],
  enterprisetopic_orderingentrance_click: ['enterprisetopic_orderingentrance_click', '点击点餐入口'],
  enterprisetopic_mycardbag_click: ['enterprisetopic_mycardbag_click', '点击我的卡包'],
  enterprisetopic_myorder_click: ['enterprisetopic_myorder_click', '点击我的订单'],
  enterprisetopic_address_click: ['enterprisetopic_address_click', '点击地址'],
  enterprisetopic_time_click: ['enterprisetopic_time_click', '点击时间'],
  enterprisetopic_bannerpage_load: ['enterprisetopic_bannerpage_load', 'banner模块曝光加载'],
  enterprisetopic_banner_click: ['enterprisetopic_banner_click', '点击banner'],
} as const

type EnterpriseEvent = keyof typeof events

/** An event of the channel: its full name and what it is called in reports. */
export function enterpriseTrackIds(key: EnterpriseEvent): [name: string, label: string] {
  const [id, label] = events[key]
  return [`${ENV_PREFIX}${BRAND}_${id}`, label]
}

export const trackEnterprise = (key: EnterpriseEvent, params: Record<string, unknown> = {}) =>
  TdSdk.onEvent(...enterpriseTrackIds(key), params)
