/*
 * Times a campaign's link until its coupon button is there, five times in turns as usual and with
 * the geocoder's reply asked to come 3 s late. The late median may be 1.2 times the usual one, so
 * an opening that waited for the geocoder would go over.
 */
import { timeFromLink } from './fromLink'
import { type BenchRow, type BenchTools, median } from './rows'

const link = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/superFanChannel/index?cid=98b56285904730985723'
const coupon = { link, bundle: 'QV_MUBE_MKT_COUPON_GROUP', selector: '[role=button]', text: '立即领取' }
const runs = 5

/** An activity for all cities shows its coupons while the phone still asks where it is. */
export async function measure(tools: BenchTools): Promise<BenchRow[]> {
  const time = () => timeFromLink(tools, coupon)
  const times = { usual: [] as number[], late: [] as number[] }
  for (let run = 0; run < runs; run++) {
    times.usual.push(await time())
    const release = tools.backend.trouble.ask('/geocode/regeo', { delay: 3000 })
    times.late.push(await time())
    // Ends the delay before the next round, whose first timing has to be a usual one.
    release()
  }
  const usual = median(times.usual)
  return [
    { name: 'super fans: from the link to the first coupon', value: usual, unit: 'ms' },
    {
      name: 'the same with the geocoder 3 s late',
      value: median(times.late),
      unit: 'ms',
      limit: 1.2 * usual,
    },
  ]
}
