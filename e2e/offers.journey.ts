import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { vGoldBalance } from '../backend/model/offers/vGoldBalance'
import { type Phone, phones } from './phone'
import { cartBar, cartHolds } from './steps/cart'
import { checkout, goPayButton, placeOrder } from './steps/checkout'
import { couponCard, openCentre } from './steps/coupons'
import { addDish, menuList, openMenu } from './steps/ordering'
import { chargesOf, payByWeChat } from './steps/paying'

const { switchOn } = phones()

/** Two salads are 64 yuan; packing is 2 and the delivery 9. */
async function withTwoSalads(number: string, place?: string) {
  const phone = await switchOn()
  const { model } = phone.server.backend
  const member = model.members.find(number)!
  member.addresses = model.members.find('13800000001')!.addresses
  const app = await openMenu(phone, { member: number, place })
  await addDish(phone, app, '凯撒沙拉', 2)
  return { phone, app, model, member }
}

const button = (within: Pick<FrameLocator, 'getByRole'>, name: string | RegExp) =>
  within.getByRole('button', { name })
const sheet = (app: FrameLocator, name: string) => app.getByRole('region', { name, exact: true })
const row = (app: FrameLocator, name: string) => app.getByRole('group', { name, exact: true })
const openRow = (app: FrameLocator, name: string) => row(app, name).getByRole('button').last().tap()

async function isDue(app: FrameLocator, yuan: number) {
  const due = () => app.getByRole('status', { name: '应付金额' }).innerText()
  await expect.poll(async () => Number((await due()).replace(/[^\d.]/g, ''))).toBe(yuan)
}

async function paysExactly(phone: Phone, app: FrameLocator, fen: number) {
  const order = await placeOrder(phone, app)
  await payByWeChat(phone, app)
  await expect.poll(() => order.paidAt).toBeDefined()
  expect(order.bill.total).toBe(fen)
  expect(chargesOf(phone, order.id)).toHaveLength(1)
  return order
}

test('a red packet grows and V-gold pays a part; a cancelled order gives the V-gold back', async () => {
  const { phone, app, model, member } = await withTwoSalads('13800000001')
  // The strip has gone under the header with the list.
  await menuList(app).evaluate((list) => void (list.scrollTop = 0))
  await button(app, /去膨胀/).tap()
  await button(row(app, '膨胀神券'), /免费膨胀/).tap()
  await button(app.getByRole('dialog', { name: '红包膨胀' }), '立即膨胀').dblclick()
  await button(app, '已为您使用').tap()
  await checkout(app)
  await isDue(app, 75 - 12)

  await openRow(app, 'V金抵扣')
  await app.getByRole('radio', { name: /1000V金抵扣/ }).tap()
  await isDue(app, 75 - 12 - 10)
  const order = await paysExactly(phone, app, 5300)
  expect(vGoldBalance(model, member)).toBe(8640 - 1000)
  model.orders.cancel(order, '不想要了')
  expect(vGoldBalance(model, member)).toBe(8640)
})

test('a double tap draws one random packet', async () => {
  const { app, model, member } = await withTwoSalads('13800000003')
  await checkout(app)
  await openRow(app, 'V金抵扣')
  await button(app, /400V金兑/).dblclick()
  await expect.poll(() => member.vGoldPackets?.length).toBe(1)
  await app
    .getByRole('radio', { name: /随机红包/ })
    .or(app.getByText('已为您自动使用'))
    .first()
    .waitFor()
  expect(vGoldBalance(model, member)).toBe(960 - 400)
})

test('a trade-up is added and taken off, and the smart order reaches the free delivery', async () => {
  const { phone, app } = await withTwoSalads('13800000001')
  await button(app, '去凑单').tap()
  await sheet(app, '凑单助手').getByRole('listitem').first().waitFor()
  await button(sheet(app, '凑单助手'), '关闭').tap()
  await checkout(app)
  const bread = app.getByRole('listitem', { name: '蒜香面包' })
  await button(bread, '查看蒜香面包').tap()
  const details = app.getByRole('dialog', { name: '蒜香面包' })
  await button(details, /^¥\s*9\b.*加入购物车/).waitFor()
  await phone.page.evaluate(() => window.phone.back())
  await details.waitFor({ state: 'detached' })
  await button(bread, '增加').tap()
  await isDue(app, 75 + 9 + 1)
  await button(bread, '减少').tap()
  await isDue(app, 75)

  await button(app, '去凑单').last().tap()
  const helper = sheet(app, '凑单助手')
  const freeDelivery = helper.getByRole('tab', { name: /免配送费/ })
  await button(helper.getByRole('listitem').last(), '增加').tap()
  await freeDelivery.getByText('已满足').waitFor()
  await button(helper, '选好了').tap()
  const order = await placeOrder(phone, app)
  expect(order.bill.fees.find(({ kind }) => kind === 'delivery')?.price).toBe(0)
})

test('a card is bought with the order only once its agreement is ticked, and counts at once', async () => {
  const { phone, app, model, member } = await withTwoSalads('13800000004')
  await checkout(app)
  const card = row(app, 'Velocard')
  await card.getByRole('checkbox', { name: '购买Velocard' }).tap()
  await isDue(app, 75 - 9 + 15)
  await goPayButton(app).tap()
  await card.getByText('请阅读并勾选').waitFor()
  expect(model.orders.of(member)).toEqual([])

  await card.getByRole('link', { name: '服务协议' }).tap()
  await app.getByText('一、服务内容').waitFor()
  await phone.page.evaluate(() => window.phone.back())
  await card.getByText('我已阅读并同意').tap()
  await paysExactly(phone, app, 8100)
  expect(member.deliveryCardUntil).toBeGreaterThan(model.now())
})

test('a buy-one-get-one coupon brings two of the chosen dish for the price of one', async () => {
  const { app } = await withTwoSalads('13800000004')
  await openCentre(app)
  await button(couponCard(app, '咖啡买一送一券'), '立即使用').tap()
  await button(sheet(app, '买一送一'), /卡布奇诺/).tap()
  await button(app, /选好了|加入购物车/).tap()
  await cartHolds(app, 4)
  await expect.poll(() => cartBar(app).innerText()).toContain(String(64 + 24 + 4 + 9))
})

test('V-gold is used again after a look at the menu, and a quick tap on pay does not order without it', async () => {
  const { phone, app, model, member } = await withTwoSalads('13800000001')
  await checkout(app)
  await openRow(app, 'V金抵扣')
  await app.getByRole('radio', { name: /1000V金抵扣/ }).tap()
  await isDue(app, 75 - 10)
  await sheet(app, 'V金抵扣').waitFor({ state: 'detached' })
  const takenOff = phone.page.waitForResponse('**/api/v2/cart/refresh*')
  await phone.page.evaluate(() => window.phone.back())
  await (await takenOff).finished()
  await goPayButton(app).waitFor({ state: 'detached' })

  let letThrough = () => {}
  const tapped = new Promise<void>((resolve) => {
    letThrough = resolve
  })
  await phone.page.route('**/api/v2/vgold/query*', (route) => tapped.then(() => route.continue()))
  const before = model.orders.of(member).length
  await button(app, '去结算').tap()
  await goPayButton(app).waitFor()
  const heard = phone.page.waitForRequest('**/init/serverTime*')
  await goPayButton(app).tap()
  await heard
  letThrough()
  await app.getByText('当前应付 ¥65').waitFor()
  expect(model.orders.of(member)).toHaveLength(before)
})
