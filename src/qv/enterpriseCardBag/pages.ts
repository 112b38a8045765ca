/*
 * Lists the wallet's three pages with their names, settings and loaders. Each loader imports its
 * page only when called.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { CARD_BAG_DETAIL, CARD_BAG_ENTRY, CARD_BAG_HOME } from './pageNames'

const config = { navigationStyle: 'custom', disableScroll: true } as const

/** The coupons of those who order for a company. */
export const enterpriseCardBagPages: BundlePage[] = [
  { name: CARD_BAG_ENTRY, config, load: () => import('./index') },
  {
    name: '@/qv/enterpriseCardBag/home',
    oldNames: [CARD_BAG_HOME],
    config: { ...config, enableShareAppMessage: true },
    // `CARD_BAG_HOME`, to which the entry page redirects, is found through `oldNames` above.
    load: () => import('./home'),
  },
  { name: CARD_BAG_DETAIL, config, load: () => import('./cardBagDetail/index') },
]
