/*
 * Registers the developer page, or an empty list when FOR_CUSTOMERS is set; the page's module is
 * imported when load is called.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const developerPages: BundlePage[] = import.meta.env.FOR_CUSTOMERS
  ? []
  : [
      {
        name: '@/common/developer/index',
        config: { navigationStyle: 'custom', disableScroll: true },
        load: () => import('./index'),
      },
    ]
