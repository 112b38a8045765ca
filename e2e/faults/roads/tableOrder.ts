/*
 * Registers the road on which a diner joins a table where a mate has already put one dish in the
 * cart, adds another, orders and pays. Whatever fault is met, the books must end with one order
 * that holds both dishes and a single charge of 6400.
 */
import { DinerPhone } from '../../../backend/testing/diner'
import { linkIdOf } from '../../../backend/testing/linkIdOf'
import { pay, tapped } from '../../steps/patientCustomer'
import { codeOfTable, plusOf } from '../../steps/table'
import { dishesAndCharges } from '../road'
import { underFaults } from '../underFaults'

const seat = 'A03'
const matesDish = '凯撒沙拉'
const dish = '栗子蒙布朗'

underFaults('a table with two diners orders and pays once', {
  member: '13800000001',
  spends: ['/updateShoppingCart', '/saveOrder', '/unifiedOrderPay'],
  // The rest is asked by a delivery too.
  also: '/hosts/table/',
  // Runs before the fault is armed, so the mate's own cart update cannot use it up.
  async prepare({ server }) {
    const mate = new DinerPhone(server.backend, 'mate')
    await mate.sitDown(seat)
    await mate.get('updateShoppingCart', {
      items: [{ linkId: linkIdOf(matesDish), quantity: 1, isMenuItem: true }],
    })
  },
  async begin({ page, bundle }) {
    const url = new URLSearchParams(codeOfTable(seat)).get('link')!
    await page.evaluate((url) => window.phone.openLink({ url }), url)
    return bundle('QV_Mube_Tableorder')
  },
  // The cart count guards against doubles: 1 is the mate's dish alone, so the other is still to be
  // added; 2 means both are in and the bill may follow. Once the cart shows 2, a repeated pass
  // adds nothing more.
  steps: ({ page }, app) => ({
    'the payment': () => tapped(page.getByRole('button', { name: '支付成功', exact: true })),
    'the way to pay': () => pay(app),
    // After a refusal by the cashier the order waits for its payment.
    'the unpaid order': () => tapped(app.getByRole('button', { name: '立即支付' })),
    'the order': () => tapped(app.getByRole('button', { name: '去支付' })),
    'the bill': async () =>
      (await app.getByRole('button', { name: '购物车，2件餐品' }).isVisible()) &&
      tapped(app.getByRole('button', { name: '去结算' })),
    'the dish': async () =>
      (await app.getByRole('button', { name: '购物车，1件餐品' }).isVisible()) && tapped(plusOf(app, dish)),
  }),
  isThere: (_phone, app) => app.getByRole('heading', { name: '已下单', exact: true }).isVisible(),
  books: dishesAndCharges,
  expected: [
    {
      dishes: [
        [matesDish, 1],
        [dish, 1],
      ],
      charges: [['WXPAY', 6400]],
    },
  ],
})
