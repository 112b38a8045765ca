import CommonDataService from '@/qv/common-components/advanced/CommonDataService'
import type {
  BenefitApi,
  BenefitLayerHandle,
  BenefitLayerProps,
  BenefitRefreshRequest,
} from '@/qv/common-components/business/benefit-layer/layerProps'
import { OrderExclusiveBenefitLayer } from '@/qv/common-components/business/benefit-layer/OrderExclusiveBenefitLayer'
import { giftApi } from '@/qv/orderDetails/service/giftApi'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { getOrderExclusiveGift } from '@/qv/orderDetails/state/exclusiveGift'
import { loadOrderDetail } from '@/qv/orderDetails/state/loading'
import { trackClick } from '@/qv/orderDetails/tracking'

type OrderBenefitLayerProps = Pick<
  BenefitLayerProps,
  'benefitData' | 'channelId' | 'appCouponTag' | 'onClose'
>

const apiConfig: BenefitApi = {
  queryCouponRule: giftApi.queryCouponRule,
  claimCoupons: (claim) =>
    giftApi.claimCoupons(claim).catch((failure) => {
      // The login may be over, or the order another one's by now; the page says so.
      loadOrderDetail({ silent: true })
      throw failure
    }),
}

function handleBenefitRefreshRequest({ reason, orderId, data, sessionState }: BenefitRefreshRequest) {
  if (reason === 'claimSuccess')
    trackClick('orderdetails_benefit_claim_success', { orderId, count: data?.successCoupons.length })
  return getOrderExclusiveGift(sessionState)
}

function register(orderExclusiveBenefitLayer: BenefitLayerHandle | null) {
  CommonDataService.setLayers({ orderExclusiveBenefitLayer })
}

/** The page's benefit layer, joined to the order's service. Those who open it find it by its name. */
export default function OrderBenefitLayer(props: OrderBenefitLayerProps) {
  return (
    <OrderExclusiveBenefitLayer
      {...props}
      ref={register}
      orderId={DataControl.getValue('orderId')}
      apiConfig={apiConfig}
      onRequestBenefitRefresh={handleBenefitRefreshRequest}
    />
  )
}
