import { Api } from '@table/config/api'
import { tableRequest } from '@table/request/tableRequest'
import { register } from '@/common/base-core/moduleRegistry'

const getCouponActivityRuleChannelId = () => '1'

/** What can be read about a coupon's activity. */
export const queryCouponActivityRule = ({ activityId = '' }: { activityId?: string } = {}) =>
  tableRequest({
    url: Api.queryActivityByActivityId,
    param: { activityId, channelId: getCouponActivityRuleChannelId() },
    showLoading: false,
  })

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonApiCouponActivityRule', {
  queryCouponActivityRule,
  getCouponActivityRuleChannelId,
})
