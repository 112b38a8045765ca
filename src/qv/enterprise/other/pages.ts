/*
 * Lists the pages for the app's bundle, pairing each name with a loader. The import sits inside a
 * function, so a page's module is fetched when load is called and not when this list is read.
 */
import { pageConfigs } from '@/common/base-core/pageConfigs'
import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { OTHER_PAGES } from './pageNames'

/**
 * One object shared by all the entries: a page that needs another bar must be given its own
 * config.
 */
const config = pageConfigs.whiteBar

/** The pages around the company's home. */
export const enterpriseOtherPages: BundlePage[] = [
  { name: OTHER_PAGES.SHARE, config, load: () => import('./share') },
  { name: OTHER_PAGES.COMPANY, config, load: () => import('./company') },
  { name: OTHER_PAGES.COMMUNITY_ADDRESS, config, load: () => import('./communityAddress') },
  { name: OTHER_PAGES.INVITE, config, load: () => import('./invite') },
  { name: OTHER_PAGES.IDENTIFY, config, load: () => import('./identify') },
  { name: OTHER_PAGES.ME, config, load: () => import('./me') },
  { name: OTHER_PAGES.REGISTER, config, load: () => import('./register') },
]
