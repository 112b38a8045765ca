/*
 * Adds power bank rental to the backend: an API, a device site, a config file with the coupon and
 * the terms, and two members to try it with. The seed and the config share chargingCoupon, so the
 * coupon that the borrower holds is the one the config lists. The seed uses the chain's first two
 * stores as the places of the devices.
 */
import { hour } from '@/common/base-core/utilities/durations'
import type { BatteryConfig } from '@/qv/toBattery/wire'
import { batteryApi, batteryDevice } from '../api/member/battery'
import type { Feature } from '../feature'
import type { Chain } from '../model/chain'
import { issue } from '../model/offers/issue'
import { chargingCoupon, deviceOf } from '../model/powerBanks'

const config: BatteryConfig = {
  monsterChargingDetailArray: [
    {
      couponSwitch: true,
      exchangeExplainDesc: [
        '1. 充电券用V金兑换，兑换后立即到账，30天内有效。',
        '2. 每张充电券抵扣1小时，归还充电宝时自动使用，可以同时使用多张。',
        '3. 没有充电券时，每小时扣100V金，每天最多计5小时；不足1小时按1小时计算，5分钟内归还免费。',
        '4. 兑换后不能退回V金，充电券不能转赠。',
      ].join('\n'),
      coupons: [chargingCoupon],
    },
  ],
}

/** One member has a power bank out, and one has brought one back. */
function seed({ members, stores, powerBanks, now }: Chain) {
  const borrower = members.join('13800000007')
  const returner = members.join('13800000008')
  borrower.points = 800
  returner.points = 260
  issue(borrower, chargingCoupon.activityId, now())
  // By the terms above, 1.6 hours count as two, and the borrower's single coupon covers one of
  // them.
  powerBanks.borrow(borrower, { cid: deviceOf(stores[0]) }, now() - 1.6 * hour)
  // giveBack needs the id of the loan, which borrow returns, so the two calls are nested and this
  // loan is over before the seed ends.
  powerBanks.giveBack(powerBanks.borrow(returner, { cid: deviceOf(stores[1]) }, now() - 0.8 * hour).id)
}

const battery: Feature = {
  apis: (chain) => [batteryApi(chain)],
  sites: (chain) => [batteryDevice(chain)],
  files: () => ({ 'qvapp/battery/config.json': config }),
  seed,
}

export default battery
