/*
 * Registers two roads through the wallet that share their steps: a coupon claimed for nothing and
 * one exchanged for V-gold. The member starts each walk with the same points and without the
 * coupon in question. The books then count the coupons of that name and read the balance, so a
 * reward granted twice would show as 2 coupons.
 */
import type { FrameLocator } from 'playwright-core'
import { vGoldBalance } from '../../../backend/model/offers/vGoldBalance'
import { tapped } from '../../steps/patientCustomer'
import { underFaults } from '../underFaults'

const member = '13800000006'

/** What the wallet offers above the coupons, and which coupon it is then. */
const rewards = [
  { road: 'a coupon is claimed once', reward: '满49减6', coupon: '会员满49减6元券', left: 500 },
  { road: 'a coupon is exchanged for V-gold once', reward: '满39减5', coupon: '满39减5元券', left: 400 },
]

for (const { road, reward, coupon, left } of rewards) {
  const itsCode = (app: FrameLocator) => app.getByRole('button', { name: `使用${coupon}` }).first()
  underFaults(road, {
    member,
    spends: ['/vip/receiveReward'],
    prepare({ server }) {
      const collector = server.backend.model.members.find(member)!
      // The claim leaves these 500 untouched; the exchange costs 100 and must leave 400, not 300.
      collector.points = 500
      // A coupon of this name held beforehand would be counted in the books and could let the road
      // seem finished before anything was claimed.
      collector.coupons = collector.coupons.filter(({ name }) => name !== coupon)
    },
    async begin({ page, bundle }) {
      await page.getByRole('button', { name: '优惠券', exact: true }).tap()
      return bundle('QV_Mube_1')
    },
    steps: (_phone, app) => ({
      'the agreement': () =>
        tapped(app.getByRole('dialog', { name: 'V金兑换' }).getByText('确认兑换', { exact: true })),
      // After a lost answer the coupon lies wherever the wallet sorts it, until she asks for it.
      async 'the coupon that is hers'() {
        if (!(await tapped(app.getByRole('button', { name: `${reward}，去查看` })))) return false
        // A timeout is swallowed: the step counts as taken once the button was tapped, and isThere
        // decides whether the coupon has shown up.
        await itsCode(app)
          .waitFor({ timeout: 5000 })
          .catch(() => undefined)
        return true
      },
      'the coupon': () =>
        tapped(app.getByRole('button', { name: new RegExp(`^${reward}，立即(领取|兑换)$`) })),
    }),
    isThere: (_phone, app) => itsCode(app).isVisible(),
    books({ server }) {
      const { model } = server.backend
      const collector = model.members.find(member)!
      const coupons = collector.coupons.filter(({ name }) => name === coupon).length
      return { coupons, left: vGoldBalance(model, collector) }
    },
    expected: { coupons: 1, left },
  })
}
