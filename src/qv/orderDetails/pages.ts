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
  { name: ORDER_PAGES.MODIFY, config: ownFrame, load: () => import('./modify') },
  { name: ORDER_PAGES.REASON, config: ownFrame, load: () => import('./reason') },
  { name: ORDER_PAGES.APPEAL, config: ownFrame, load: () => import('./appeal') },
  { name: ORDER_PAGES.APPEAL_REQUEST, config: ownFrame, load: () => import('./appealRequest') },
  { name: ORDER_PAGES.COMPLAINT, config: ownFrame, load: () => import('./complaint') },
  { name: ORDER_PAGES.AFTER_SALES_DETAIL, config: ownFrame, load: () => import('./afterSalesDetail') },
  {
    name: ORDER_PAGES.REFUND_REQUEST,
    oldNames: ['qvOrderDetailRefund_request'],
    config: ownFrame,
    load: () => import('./refundRequest'),
  },
  {
    name: ORDER_PAGES.REFUND_DETAILS,
    oldNames: ['qvOrderDetailRefund_details'],
    config: ownFrame,
    load: () => import('./refundDetails'),
  },
  {
    name: ORDER_PAGES.STORE_GUIDE,
    config: {
      ...ownFrame,
      navigationBarTitleText: '位置',
      navigationBarBackgroundColor: '#fff',
      navigationBarTextStyle: 'black',
      titlePenetrate: 'YES',
      transparentTitle: 'always',
    },
    load: () => import('./store-guide'),
  },
]
