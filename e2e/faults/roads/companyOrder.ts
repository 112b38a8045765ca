/*
 * Takes an invited person from the company's home page through joining, choosing a time, ordering
 * and paying, with the company's allowance covering a part. As on the other roads, the steps stand
 * from the last to the first and each tells whether it could be done, so the customer resumes
 * wherever a fault has left the app. The books hold the membership as well as the order, since
 * both are to come about once.
 */
import type { FrameLocator } from 'playwright-core'
import { cartBar } from '../../steps/cart'
import { goPayButton } from '../../steps/checkout'
import { openCompanyHome } from '../../steps/company'
import { menuList } from '../../steps/ordering'
import { chooseTwo, pay, tapped } from '../../steps/patientCustomer'
import { dishesAndCharges } from '../road'
import { underFaults } from '../underFaults'

const member = '13800000005'
const dish = '凯撒沙拉'
const invitation = { b: 'QVHS', e: 'ENT10001', a: 'ENT10001-1' }

/** The company's allowance pays its part. */
async function payWithAllowance(app: FrameLocator): Promise<boolean> {
  // Only a switch that is still off matches. Once it is on, the tap finds nothing and answers
  // false, and the same step goes on to pay the rest.
  const allowance = app.getByRole('switch', { name: '企业餐补', checked: false })
  return (await tapped(allowance)) || pay(app)
}

/** The menu draws only the dishes of the class that is seen. */
async function chooseDish(app: FrameLocator): Promise<boolean> {
  const card = menuList(app).getByRole('group', { name: dish, exact: true })
  // The count answers at once. With no card drawn, the step opens the salad class instead, and the
  // dish is chosen in a later round.
  return (await card.count()) > 0
    ? chooseTwo(app, dish)
    : tapped(app.getByRole('tablist', { name: '分类' }).getByRole('tab', { name: '沙拉' }))
}

// The bill of 75 is split into 30 from the allowance and 45 by WeChat. An allowance taken twice or
// a missing remainder would change the list of charges.
underFaults('who is invited joins the company, and orders and pays once', {
  member,
  spends: ['/user/bind', '/order/submit', '/unifiedOrderPay'],
  begin: (phone) => openCompanyHome(phone, { params: invitation }),
  steps: ({ page }, app) => ({
    'the payment': () => tapped(page.getByRole('button', { name: '支付成功', exact: true })),
    'the way to pay': () => payWithAllowance(app),
    'the order': () => tapped(goPayButton(app)),
    // The allowance has paid its part already.
    'the rest of the payment': () => tapped(app.getByRole('button', { name: '继续支付' })),
    'the bill': async () =>
      (await cartBar(app).getByRole('button', { name: '购物车，2件餐品' }).isVisible()) &&
      tapped(app.getByRole('button', { name: '去结算' })),
    'the dish': async () => (await menuList(app).isVisible()) && chooseDish(app),
    'the company': () => tapped(app.getByRole('button', { name: '确认绑定' })),
    'the time': () => tapped(app.getByRole('button', { name: '送达时间：请选择时间' })),
    'the menu': () => tapped(app.getByRole('button', { name: '立即点餐' })),
  }),
  async isThere(_phone, app) {
    const cancel = app.getByRole('toolbar', { name: '订单操作' }).getByRole('button', { name: '取消订单' })
    const status = app.getByRole('heading', { name: /^(支付成功|餐厅已接单|餐品制作中)$/ })
    // The heading alone could be showing beneath a layer, so the trial tap also makes sure that
    // the toolbar can be reached.
    return (await status.isVisible()) && (await tapped(cancel, { trial: true }))
  },
  // Someone who belongs to no company gives undefined here, which differs from the expected code
  // and does not throw.
  books: (phone, placed) => ({
    company: phone.server.backend.model.companies.companyOf(phone.server.backend.model.members.find(member)!)
      ?.code,
    orders: dishesAndCharges(phone, placed),
  }),
  expected: {
    company: 'ENT10001',
    orders: [
      {
        dishes: [[dish, 2]],
        charges: [
          ['CBPAY', 3000],
          ['WXPAY', 4500],
        ],
      },
    ],
  },
})
