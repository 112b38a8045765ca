import { getBenefitABFlag } from '@/common/network/ab/benefitAB'
import { newestOnly } from '@/platform/newestOnly'
import CommonDataService from '@/qv/common-components/advanced/CommonDataService'
import type { BenefitSession } from '@/qv/common-components/business/benefit/claimSession'
import {
  buildGiftABParams,
  shouldTrackGiftABTest,
} from '@/qv/common-components/business/benefit/giftTracking'
import {
  getEmptyOrderExclusiveGift,
  type OrderExclusiveGiftData,
  parseSuperBannerResponse,
} from '@/qv/common-components/business/benefit/orderExclusiveGiftModel'
import { adShownWithObject } from '@/qv/common-components/common/tracker/tracker'
import { shouldFetchOrderDetailMarketingActivities } from '@/qv/orderDetails/model/marketingGate'
import { giftApi } from '@/qv/orderDetails/service/giftApi'
import { orderDetailSlots } from '@/qv/orderDetails/service/slots'
import { DataControl, thisVisit } from './DataControl'
import { doUpdateOrderDetailData, orderDetail } from './slice'

const queries = newestOnly()

/** Also the control group, which sees no gifts, is counted with those that it would have had. */
function reportExperiment(flag: boolean, { items, obtainedCount }: OrderExclusiveGiftData) {
  const experimentID = shouldTrackGiftABTest(flag, items) && buildGiftABParams(flag, items, obtainedCount > 0)
  if (experimentID)
    adShownWithObject({
      id: 'exclusive_gift_ab',
      positionId: 'orderdetails_abbenefits',
      ext: { experimentID },
    })
}

/** Asks for the order's gifts. Answers false when that has failed; the gifts of before stay then. */
export async function getOrderExclusiveGift(sessionState?: BenefitSession): Promise<boolean> {
  const [isNewest, isSameVisit] = [queries.ask(), thisVisit()]
  const { orderItemsData: order, user, orderExclusiveGift: before } = orderDetail()
  const customer = { user, currentType: DataControl.getCurrentType() }
  if (!order || !shouldFetchOrderDetailMarketingActivities(order, customer)) {
    doUpdateOrderDetailData({ orderExclusiveGift: getEmptyOrderExclusiveGift() })
    return true
  }
  const session = { ...before?.sessionState, ...sessionState }
  // Kept at once: the next question needs it also when this one fails or is overtaken.
  if (before && sessionState)
    doUpdateOrderDetailData({ orderExclusiveGift: { ...before, sessionState: session } })
  try {
    const asked = { orderId: DataControl.getValue('orderId'), channelId: order.channelId ?? '' }
    const reply = await (orderDetailSlots.queryOrderExclusiveGift?.(order) ??
      giftApi.queryOrderExclusiveBenefit(asked))
    const gift = parseSuperBannerResponse(reply, session)
    if (!isNewest() || !isSameVisit()) return true
    const flag = getBenefitABFlag()
    reportExperiment(flag, gift)
    doUpdateOrderDetailData({ orderExclusiveGift: flag ? gift : getEmptyOrderExclusiveGift() })
    return true
  } catch (error) {
    console.warn('[getOrderExclusiveGift] 接口调用失败', error)
    return false
  }
}

/** The customer is back on the page, and may have drawn a prize, spent a gift or had it taken back by a refund. */
export function followGifts() {
  const isFromLottery = CommonDataService.getLayer('orderExclusiveBenefitLayer')?.notifyHostPageShow()
  if (!isFromLottery && orderDetail().orderExclusiveGift?.show) getOrderExclusiveGift()
}
