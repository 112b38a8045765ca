import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { startPage, systemErrorPage } from '@/common/base-core/shell/commonPages'

export const pages: BundlePage[] = [
  startPage,
  systemErrorPage,
  {
    name: '@/common/developer/index',
    config: { navigationStyle: 'custom', disableScroll: true },
    load: () => import('@/common/developer/index'),
  },
]

/** The member's home takes this place when it exists. */
export const defaultPage = '@/common/developer/index'
