/*
 * Lets a member draw once from the claw lottery and checks that one payment brought one prize. The
 * draws, the coupons and the balance are compared together, so a draw that was paid for twice
 * shows up, and so does one that was paid for without a prize.
 */
import { vGoldBalance } from '../../../backend/model/offers/vGoldBalance'
import { tapped } from '../../steps/patientCustomer'
import { underFaults } from '../underFaults'

const member = '13800000006'
const bundleId = 'QV_MUBE_MKT_COUPON_GROUP'
const prize = '满39减5元券'

underFaults('a draw costs and brings one thing', {
  member,
  spends: ['/lotteryDraw/v2/drawByToken'],
  prepare({ server }) {
    const { members, lotteries } = server.backend.model
    const collector = members.find(member)!
    // A draw costs 50, so 500 leaves 450. There is enough for more draws, and a repeated one would
    // go through and show in the books.
    collector.points = 500
    collector.coupons = []
    const lottery = lotteries.find('claw')!
    // One prize remains, so the dialog that ends the road can be known by its name.
    lottery.prizes = lottery.prizes.filter(({ name }) => name === prize)
  },
  async begin({ page, bundle }) {
    const link = `qvapplinkurl://t1/${bundleId}/@/qv/scanLotteryPro/home?cid=claw`
    await page.evaluate((url) => window.phone.openLink(url), link)
    return bundle(bundleId)
  },
  // Trying again comes first: after a failure the customer takes up the draw that was begun before
  // thinking of a new one.
  steps: (_phone, app) => ({
    'the same draw': () => tapped(app.getByRole('button', { name: '再试一次', exact: true })),
    'the draw': () => tapped(app.getByRole('button', { name: '开始抓取' })),
  }),
  isThere: (_phone, app) => app.getByRole('dialog', { name: `恭喜获得 ${prize}` }).isVisible(),
  books({ server }) {
    const { model } = server.backend
    const collector = model.members.find(member)!
    return {
      draws: model.lotteries.wonBy(collector, 'claw').length,
      coupons: collector.coupons.map(({ name }) => name),
      left: vGoldBalance(model, collector),
    }
  },
  expected: { draws: 1, coupons: [prize], left: 450 },
})
