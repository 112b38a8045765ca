import { pageConfigs } from '@/common/base-core/pageConfigs'
import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { bulkDelivery } from '@/qv/address/services/bulkDelivery'
import { CARD_BAG_DETAIL, CARD_BAG_ENTRY, CARD_BAG_HOME } from '@/qv/enterpriseCardBag/pageNames'
import { COMPANY_HOME } from '@/qv/ordering/core/company'
import type { LatePage } from './latePages'

const late = (page: LatePage) => () => import('./latePages').then(({ loadLatePage }) => loadLatePage(page))

// A link may open the address form before any page of the community, whose code takes this one's place.
bulkDelivery.save = async (address) => {
  await late('communityAddress')()
  return bulkDelivery.save(address)
}

const other = (page: LatePage): BundlePage => ({
  name: `@/qv/enterprise/other/${page}`,
  config: pageConfigs.whiteBar,
  load: late(page),
})

const custom = { navigationStyle: 'custom', disableScroll: true } as const

/** All that belongs to ordering for a company, with the coupons of those who do. */
export const enterprisePages: BundlePage[] = [
  { name: '@/qv/enterprise/entry/index', config: pageConfigs.enterpriseEntry, load: late('entry') },
  { name: COMPANY_HOME, config: pageConfigs.enterpriseHome, load: late('home') },
  ...(['share', 'company', 'communityAddress', 'invite', 'identify', 'me', 'register'] as const).map(other),
  { name: CARD_BAG_ENTRY, config: custom, load: late('coupons') },
  {
    name: '@/qv/enterpriseCardBag/home',
    oldNames: [CARD_BAG_HOME],
    config: { ...custom, enableShareAppMessage: true },
    load: late('couponList'),
  },
  { name: CARD_BAG_DETAIL, config: custom, load: late('coupon') },
]
