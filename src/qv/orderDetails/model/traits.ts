/** Where the bundles' order pages differ. The values here are the delivery bundle's. */
interface OrderDetailTraits {
  /** One after-sales button opens a layer of services; otherwise the button itself says how a refund stands. */
  afterSalesInLayer: boolean
  refundRequestPage: string
  refundDetailsPage: string
  /** Times come from what the service estimates, and lateness is told of for every kind of promise. */
  estimatedTimes: boolean
  /** The map shows from the moment the restaurant has the order, not only once the rider has it. */
  mapBeforeRider: boolean
  /** Add-ons and gifts of a super meal deal stand under it with prices of their own. */
  superMealsSplit: boolean
  /** What a super meal deal gives along is marked as a gift. */
  giftsMarked: boolean
  /**
   * Everybody sees the task that an order counts for, and those without gifts what is promised should it be late.
   * Otherwise it is the other way round, and late means a carry-out order.
   */
  tasksForAll: boolean
  /** The content is taken whole or not at all. */
  contentAllOrNothing: boolean
  /** The editors decide whether a paid carry-out order can be cancelled. */
  cancelBySwitch: boolean
  /** Table orders that are paid afterwards can be appealed. */
  checksAppeal: boolean
  /** The swiper of second coupons has its dots even for one. */
  dotsForOneCoupon: boolean
  modifiedMarkerKey: string
  /** Refusals of a change after which no alert is shown. */
  quietModifyCodes: string[]
}

export const orderDetailTraits: OrderDetailTraits = {
  afterSalesInLayer: true,
  refundRequestPage: '@/qv/orderDetails/refundRequest',
  refundDetailsPage: '@/qv/orderDetails/afterSalesDetail',
  estimatedTimes: true,
  mapBeforeRider: false,
  superMealsSplit: false,
  giftsMarked: true,
  tasksForAll: true,
  contentAllOrNothing: true,
  cancelBySwitch: false,
  checksAppeal: false,
  dotsForOneCoupon: false,
  modifiedMarkerKey: 'modifyCount',
  quietModifyCodes: ['60000000', '151150017'],
}

export function stateOrderDetailTraits(stated: Partial<OrderDetailTraits>) {
  Object.assign(orderDetailTraits, stated)
}
