import { register } from '@/common/base-core/moduleRegistry'
import { Api } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/api'
import { tableRequest } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/request/tableRequest'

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
