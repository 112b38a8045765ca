import '@/platform/lazyStyles'
import '@/bundles/QV_Mube_1/traits'
import { setUp } from '@/bundles/QV_Mube_1/setUp'
import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { startPage } from '@/common/base-core/shell/commonPages'
import { startBundle } from '@/common/base-core/shell/startBundle'

/** The member bundle as it is, but for its pages: one that asks the server for this and that. */
const defaultPage = '@/requests'
const pages: BundlePage[] = [
  startPage,
  { name: defaultPage, config: { navigationStyle: 'custom' }, load: () => import('./RequestsPage') },
]

startBundle({ pages, defaultPage, setUp })
