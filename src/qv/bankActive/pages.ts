/*
 * Lists the bank pages with their shared configuration; each page's code is imported when its load
 * is called.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { BANK_DETAIL } from './openActivity'

const config = { navigationStyle: 'custom', disableScroll: true } as const

export const bankPages: BundlePage[] = [
  { name: '@/qv/bankActive/home', config, load: () => import('./home') },
  { name: BANK_DETAIL, config, load: () => import('./bankDetail') },
]
