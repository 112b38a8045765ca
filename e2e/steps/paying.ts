import type { FrameLocator } from 'playwright-core'
import { cashierParamsOf } from '../../backend/api/cashierRecords'
import type { Order } from '../../backend/model/orders'
import { type OrderSketch, seedOrder } from '../../backend/model/seedOrders'
import type { Phone } from '../phone'

/** The buttons of the phone's pay sheet. */
type SheetAnswer = '支付成功' | '支付失败' | '放弃支付' | '没有回应' | '已扣款，但没有回应'

export const payButton = (app: FrameLocator) => app.getByRole('button', { name: /^(确认|余额|还需)支付/ })

/** Waits until the cashier has made its first selection, and its rows have stopped moving. */
export async function cashierIsReady(app: FrameLocator) {
  await payButton(app).and(app.locator(':not([aria-disabled=true])')).waitFor()
  await app.locator('[aria-label=支付方式列表][aria-busy=true]').waitFor({ state: 'detached' })
}

/** On the name: the notice under the balance takes taps for itself. */
export const tapPayType = (app: FrameLocator, name: string) => app.getByText(name, { exact: true }).tap()

export async function answerPaySheet({ page }: Phone, channel: string, answer: SheetAnswer = '支付成功') {
  await page.getByRole('dialog', { name: channel }).getByRole('button', { name: answer, exact: true }).tap()
}

/** In an open cashier: pays all of the order through WeChat. */
export async function payByWeChat(phone: Phone, app: FrameLocator, answer?: SheetAnswer) {
  await cashierIsReady(app)
  await tapPayType(app, '微信支付')
  await payButton(app).tap()
  await answerPaySheet(phone, '微信支付', answer)
}

/** The backend's books for one order, as pairs of channel and fen. */
export const chargesOf = ({ server }: Phone, orderId: string) =>
  server.backend.model.payments.charges
    .filter((charge) => charge.orderId === orderId)
    .map(({ channel, amount }) => [channel, amount])

/** Signs the member in, who has just placed an order. */
export async function unpaidOrder(
  { page, server }: Phone,
  member = '13800000001',
  sketch: Partial<OrderSketch> = {},
) {
  await page.evaluate((number) => window.phone.signIn(number), member)
  const { model } = server.backend
  const dishes = ['海陆至尊比萨', '鲜柠檬红茶']
  return seedOrder(model, model.members.find(member)!, {
    kind: 'takeout',
    dishes,
    age: 0,
    unpaid: true,
    ...sketch,
  })
}

/** Opens the cashier from its test page, which lists the callbacks that it hears in its "log". */
export async function openCashier({ page, bundle }: Phone, order: Order, bundleId = 'QV_Mube_1') {
  const link = {
    url: `qvapplinkurl://t1/${bundleId}/@/common/cashier/testPage`,
    body: { params: JSON.stringify(cashierParamsOf(order)) },
  }
  await page.evaluate((given) => window.phone.openLink(given), link)
  const app = bundle(bundleId)
  await app.getByRole('button', { name: '测试下单' }).tap()
  return app
}
