import { webPageConfig } from '@/common/base-components/webPageConfig'
import type { BundlePage } from '@/common/base-core/shell/appConfig'

const ownFrame = { navigationStyle: 'custom', disableScroll: true } as const

/** Written so that the bundler can decide it, and leave the test page's code out. */
const isForCustomers =
  import.meta.env.VITE_ENV_NAME === 'prod' ||
  import.meta.env.VITE_ENV_NAME === 'release' ||
  import.meta.env.VITE_ENV_NAME === 'pre'

export const cashierPages: BundlePage[] = [
  {
    name: '@/common/cashier/index',
    oldNames: ['cashierIndex'],
    config: ownFrame,
    load: () => import('./index'),
  },
  { name: '@/common/cashier/webPay', config: webPageConfig('收银台'), load: () => import('./webPay') },
  ...(isForCustomers
    ? []
    : [{ name: '@/common/cashier/testPage', config: ownFrame, load: () => import('./testPage') }]),
]
