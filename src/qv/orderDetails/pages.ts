import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { ORDER_PAGES } from './pageNames'

const ownFrame = { navigationStyle: 'custom', disableScroll: true } as const

/** The pages of a placed order, which the delivery bundle and the table's both carry. */
export const orderDetailPages: BundlePage[] = [
  {
    name: ORDER_PAGES.DETAIL,
    oldNames: ['qvOrderDetailDetail'],
    config: ownFrame,
    load: () => import('./detail'),
  },
]
