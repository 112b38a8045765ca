import { stateTraits } from '@/common/base-core/traits'
import { stateOrderListTraits } from '@/qv/newOrderList/traits'
import { stateOrderDetailTraits } from '@/qv/orderDetails/model/traits'

stateTraits({
  contentForListedScopesOnly: true,
  animationReportsUnfiltered: true,
  useCashierCommon: true,
  rechargePaidAsAtTable: true,
})

stateOrderDetailTraits({
  afterSalesInLayer: false,
  refundRequestPage: 'qvOrderDetailRefund_request',
  refundDetailsPage: 'qvOrderDetailRefund_details',
  estimatedTimes: false,
  mapBeforeRider: true,
  superMealsSplit: true,
  giftsMarked: false,
  tasksForAll: false,
  contentAllOrNothing: false,
  cancelBySwitch: true,
  checksAppeal: true,
  dotsForOneCoupon: true,
  modifiedMarkerKey: 'tableorder_modifyCount',
  quietModifyCodes: ['60000000'],
})

stateOrderListTraits({
  systemNumbers: false,
  shortAddresses: true,
  appendsToRedelivery: true,
  estimatedTimes: false,
  formatsByLabel: true,
  customerService: false,
})
