import { timeFromLink } from './fromLink'
import { withLateReplies } from './lateReplies'
import type { BenchRow, BenchTools } from './rows'

const link = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/scanCouponPro/home?cid=feast'
const coupon = { link, bundle: 'QV_MUBE_MKT_COUPON_GROUP', selector: '[role=button]', text: '立即领取' }

/** How long a customer who opens a campaign waits for the button that gives the coupon. */
export async function measure(tools: BenchTools): Promise<BenchRow[]> {
  const time = () => timeFromLink(tools, coupon)
  return withLateReplies(tools.backend, 'scan coupon: from the link to the button that gives it', time)
}
