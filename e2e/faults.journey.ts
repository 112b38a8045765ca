/*
 * Describes the delivery road from the menu to a paid order and hands it to underFaults, which is
 * to find the same books at the end although requests fail on the way. The steps are listed from
 * the last to the first, since the first one that can be done is done: a customer thrown back some
 * pages simply carries on from there.
 */
import type { Locator } from 'playwright-core'
import { dishesAndCharges } from './faults/road'
import { underFaults } from './faults/underFaults'
import { cartBar } from './steps/cart'
import { goPayButton } from './steps/checkout'
import { followMenuLink, menuList } from './steps/ordering'
import { chooseTwo, pay, tapped } from './steps/patientCustomer'

const dish = '凯撒沙拉'

/**
 * Answers false without trying the step when the target is not in view, so that the search moves
 * on to the next step.
 */
const ifSeen = async (target: Locator, step: () => Promise<boolean>) => (await target.isVisible()) && step()

// Two salads at 32, 2 for packing and 9 for delivery make 75, booked as 7500. A second order or a
// second charge would add an entry and break the match.
underFaults('a delivery is ordered and paid once', {
  member: '13800000001',
  spends: ['/order/submit', '/unifiedOrderPay'],
  also: '/hosts/',
  begin: (phone) => followMenuLink(phone),
  // The order of these entries matters. The bill comes before the dish and asks for exactly two
  // pieces in the cart; if the dish came first, it would be chosen again while the menu is in
  // view.
  steps: ({ page }, app) => ({
    'the payment': () => tapped(page.getByRole('button', { name: '支付成功', exact: true })),
    // An app that could not learn its experiments asks which store is to deliver.
    'the store': () =>
      tapped(
        app.getByRole('dialog').filter({ hasText: '选择配送餐厅' }).getByRole('button', { name: '关闭' }),
      ),
    'the way to pay': () => pay(app),
    'the order': () => tapped(goPayButton(app)),
    'the bill': () =>
      ifSeen(cartBar(app).getByRole('button', { name: '购物车，2件餐品' }), () =>
        tapped(app.getByRole('button', { name: '去结算' })),
      ),
    'the dish': () => ifSeen(menuList(app), () => chooseTwo(app, dish)),
    'the class': () =>
      ifSeen(menuList(app), () =>
        tapped(app.getByRole('tablist', { name: '分类' }).getByRole('tab', { name: '沙拉' })),
      ),
  }),
  async isThere(_phone, app) {
    // The page tells of the paid order, and nothing lies over it.
    const cancel = app.getByRole('toolbar', { name: '订单操作' }).getByRole('button', { name: '取消订单' })
    // The order moves on by itself while the customer looks, so any of the three headings counts
    // as paid.
    const status = app.getByRole('heading', { name: /^(支付成功|餐厅已接单|餐品制作中)$/ })
    // A trial makes the checks of a tap without tapping, so the order is not cancelled; it fails
    // if something covers the button.
    return (await status.isVisible()) && (await tapped(cancel, { trial: true }))
  },
  books: dishesAndCharges,
  expected: [{ dishes: [[dish, 2]], charges: [['WXPAY', 7500]] }],
})
