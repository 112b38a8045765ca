/*
 * Registers the report's home page and, unless FOR_CUSTOMERS is set, its test page, each loaded on
 * demand by a dynamic import.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'

const ownFrame = { navigationStyle: 'custom', disableScroll: true } as const

export const tenYearsPages: BundlePage[] = [
  { name: '@/qv/tenYears/home', config: ownFrame, load: () => import('./home') },
  ...(import.meta.env.FOR_CUSTOMERS
    ? []
    : [{ name: '@/qv/tenYears/testPage', config: ownFrame, load: () => import('./testPage') }]),
]
