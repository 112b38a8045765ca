import { webPageConfig } from '@/common/base-components/webPageConfig'
import type { BundlePage } from '@/common/base-core/shell/appConfig'

const ownFrame = { navigationStyle: 'custom', disableScroll: true } as const

export const cashierPages: BundlePage[] = [
  {
    name: '@/common/cashier/index',
    oldNames: ['cashierIndex'],
    config: ownFrame,
    load: () => import('./index'),
  },
  { name: '@/common/cashier/webPay', config: webPageConfig('收银台'), load: () => import('./webPay') },
  ...(import.meta.env.FOR_CUSTOMERS
    ? []
    : [{ name: '@/common/cashier/testPage', config: ownFrame, load: () => import('./testPage') }]),
]
