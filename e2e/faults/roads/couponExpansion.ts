/*
 * Prepares a wallet with two equal packets, has the customer expand one, and compares the values
 * that are left. A fault may make the customer repeat a step, and the values show whether that
 * cost the second packet too: one expansion leaves 1800 and 500, two would leave 1800 twice.
 */
import { issue } from '../../../backend/model/offers/issue'
import { tapped } from '../../steps/patientCustomer'
import { underFaults } from '../underFaults'

const member = '13800000006'
const packet = '聚餐膨胀神券'

/** Two packets lie in the wallet, so that a second expansion would show in the books. */
underFaults('one packet grows, once', {
  member,
  spends: ['/expandCoupon/claim'],
  prepare({ server }) {
    const { model } = server.backend
    const collector = model.members.find(member)!
    // The activity is read from a packet that the member owns already, so this has to come before
    // the wallet is emptied.
    const { activityId } = collector.coupons.find(({ name }) => name === packet)!
    collector.coupons = []
    for (let count = 0; count < 2; count++) issue(collector, activityId, model.now())
  },
  async begin({ page, bundle }) {
    await page.getByRole('button', { name: '优惠券', exact: true }).tap()
    return bundle('QV_Mube_1')
  },
  // The dialog's steps come before the packet that opens it. The size matches only while it is not
  // chosen; after that the tap answers false and the expansion has its turn.
  steps(_phone, app) {
    const question = app.getByRole('dialog', { name: '神券膨胀' })
    return {
      'the size': () => tapped(question.getByRole('radio', { name: '18元，满99可用', checked: false })),
      'the expansion': () => tapped(question.getByRole('button', { name: '立即膨胀' })),
      'the packet': () => tapped(app.getByRole('button', { name: `膨胀${packet}` })),
    }
  },
  isThere: (_phone, app) => app.getByRole('button', { name: `使用${packet}` }).isVisible(),
  // Whoever begins anew may take the other packet.
  books: ({ server }) =>
    server.backend.model.members
      .find(member)!
      .coupons.map(({ value }) => value)
      .sort((one, other) => other - one),
  expected: [1800, 500],
})
