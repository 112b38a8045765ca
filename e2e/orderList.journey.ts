/*
 * Walks through the order list as a customer would, in a real browser against a backend that runs
 * beside the test. The start helper switches on a phone and ties its helpers to that phone's
 * backend, so a test puts orders straight into the model and then finds their cards by order id.
 * Because the test holds the same order objects as the backend, it can cancel, invoice or close
 * something while the page still shows the earlier state. Network failures are asked for by path,
 * just before the step that should meet them.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import type { Order, Stage } from '../backend/model/orders'
import { type OrderSketch, seedOrderAt } from '../backend/model/seedOrders'
import { phones } from './phone'
import { cartBar } from './steps/cart'
import { checkout, placeOrder } from './steps/checkout'
import { addDish, DELIVERY_BUNDLE, openMenu } from './steps/ordering'
import { cardOf, cardsOf, chooseTab, openCard, openOrdersTab, pressOnCard } from './steps/orderList'
import { chargesOf, payByWeChat } from './steps/paying'
import { signInOnSheet } from './steps/signIn'

/**
 * Registers the hooks that connect the browser and close each test's phones, so it has to run at
 * the top of the file and not inside a test.
 */
const { switchOn } = phones()
/** Has an address, and no orders but those that a journey gives. */
const number = '13800000004'
const listCall = '/order/queryOrderList'

/**
 * The backend is new for each test and exists once the phone is on, so seeding has to come after
 * switchOn. Every journey here that seeds orders gets them through this function.
 */
async function start() {
  const phone = await switchOn()
  const { model, trouble } = phone.server.backend
  // The later spread wins, so a sketch in "more" can replace the store. The member is fixed:
  // whoever signs in with another number owns none of these orders.
  const seed = (kind: Order['kind'], stage: Stage, more?: Partial<OrderSketch>) =>
    seedOrderAt(model, number, kind, stage, { store: 'SHA003', ...more })
  const back = () => phone.page.evaluate(() => window.phone.back())
  return { phone, page: phone.page, trouble, seed, back }
}

/**
 * Serves as the sign that an order's own page has opened. It is looked for inside a bundle's
 * frame, so it also proves which bundle drew it.
 */
const orderPage = (app: FrameLocator) => app.getByRole('toolbar', { name: '订单操作' })

/** Waits for the toast's end too: a tap that follows at once counts as the second of a double tap. */
async function isTold(app: FrameLocator, text: string | RegExp) {
  await app.getByText(text).waitFor()
  await app.getByText(text).waitFor({ state: 'detached' })
}

test('a member pages through the tabs, and the stored copy is shown to nobody else', async () => {
  const { phone, page, trouble, seed } = await start()
  // The ages run from 1 to 23 days, 86,400,000 ms each. With 20 cards to a page, the second page
  // holds the remaining 3.
  for (let day = 1; day <= 23; day++) seed('delivery', 'done', { age: day * 86_400_000 })
  const [carryOut, atTable] = [seed('takeout', 'done'), seed('table', 'done')]
  const app = await openOrdersTab(phone)
  await app.getByRole('button', { name: '立即登录' }).waitFor()
  await page.evaluate((member) => window.phone.signIn(member), number)

  await chooseTab(app, '外带')
  await cardOf(app, carryOut.id).waitFor()
  // No card is awaited between these tabs. The count of 1 further down then shows that 堂食 lists
  // its own order and nothing left over from 外带.
  for (const tab of ['V金商城', '其他', '堂食']) await chooseTab(app, tab)
  await cardOf(app, atTable.id).waitFor()
  expect(await cardsOf(app).count()).toBe(1)

  await chooseTab(app, '外送')
  await expect.poll(() => cardsOf(app).count()).toBe(20)
  // Asked for after the first 20 cards are in, so the failure meets the request for the next page.
  // One time is enough: the retry button's request gets through.
  trouble.ask(listCall, { dropped: true, times: 1 })
  await cardsOf(app).last().scrollIntoViewIfNeeded()
  // Bringing the last card into view may stop short of the list's end, so the list is pushed on by
  // up to 1000 pixels more.
  await app.getByLabel('订单列表').evaluate((list) => list.scrollBy(0, 1000))
  await app.getByRole('button', { name: '重新尝试' }).tap()
  await expect.poll(() => cardsOf(app).count()).toBe(23)

  // Without a number of times this failure lasts for the rest of the test. The takeout card that
  // still appears below can therefore come from the stored copy alone, and the next member has no
  // list of their own to show.
  trouble.ask(listCall, { dropped: true })
  await chooseTab(app, '外带')
  await app.getByText(/当前网络状况不佳/).waitFor()
  await cardOf(app, carryOut.id).waitFor()

  await page.evaluate(() => window.phone.signIn('13800000005'))
  await chooseTab(app, '外送')
  // count() does not wait, and zero would also be true before the page has reacted. The retry
  // button marks the moment at which the failed request has been dealt with.
  await app.getByRole('button', { name: /重试|刷新|重新/ }).waitFor()
  expect(await cardsOf(app).count()).toBe(0)
})

test('an order that was left unpaid in the delivery bundle is paid from its card', async () => {
  const { phone, page } = await start()
  const menu = await openMenu(phone, { member: '13800000001' })
  await addDish(phone, menu, '凯撒沙拉', 2)
  await checkout(menu)
  const order = await placeOrder(phone, menu)
  // Leaves the bundle before paying. The order lives in the backend, outside the page, so it is
  // still there, unpaid, for the list.
  await page.reload()

  const app = await openOrdersTab(phone)
  await pressOnCard(app, order.id, '去支付')
  await payByWeChat(phone, app)
  await orderPage(phone.bundle(DELIVERY_BUNDLE)).waitFor()
  // The whole list of charges is compared, so a second charge for the same order would fail here.
  // Amounts are in fen: 7500 is ¥75.
  expect(chargesOf(phone, order.id)).toEqual([['WXPAY', 7500]])
})

test('an order that was cancelled on another phone is not paid from its card', async () => {
  const { phone, seed } = await start()
  const order = seed('delivery', 'unpaid')
  const app = await openOrdersTab(phone, number)
  // The pay button has to be on show before the order is cancelled, or the list might already
  // arrive with the new state and the stale card would never be tested.
  await cardOf(app, order.id).getByRole('button', { name: '去支付' }).waitFor()
  // Changes the order in the backend alone. The page learns of it when the button is pressed,
  // after which the card itself must also turn to 已取消.
  phone.server.backend.model.orders.cancel(order, '未支付取消')
  await pressOnCard(app, order.id, '去支付')
  await app.getByText('订单状态已更新，无需支付').waitFor()
  await cardOf(app, order.id).getByText('已取消').waitFor()
})

test("who signs in over the table's list finds the own orders", async () => {
  const { phone, page, seed } = await start()
  const order = seed('table', 'done')
  // Opens the list inside the table bundle, without passing through the phone's orders tab, and
  // nobody is signed in yet.
  const link = 'qvapplinkurl://t1/QV_Mube_Tableorder/@/qv/newOrderList/home?key=todayOrder'
  await page.evaluate((list) => window.phone.openLink(list), link)
  const app = phone.bundle('QV_Mube_Tableorder')
  await app.getByRole('button', { name: '立即登录' }).tap()
  await signInOnSheet(phone, number)
  await cardOf(app, order.id).waitFor()
})

// The rows are constant tuples so that kind keeps its literal type, which seed requires.
test.each([
  ['delivery', '外送', DELIVERY_BUNDLE],
  ['table', '堂食', 'QV_Mube_Tableorder'],
] as const)('a %s order opens in its own bundle, and back finds the list', async (kind, tab, bundle) => {
  const { phone, seed, back } = await start()
  const order = seed(kind, 'done')
  const app = await openOrdersTab(phone, number)
  await chooseTab(app, tab)
  await openCard(app, order.id)
  await orderPage(phone.bundle(bundle)).waitFor()
  await back()
  await cardOf(app, order.id).waitFor()
})

test("a running order's card shows its dishes, and the rider comes nearer on its map", async () => {
  const { phone, seed } = await start()
  const order = seed('delivery', 'delivering')
  const app = await openOrdersTab(phone, number)
  // Takes the first run of digits from the text on the card. For "距您约850米" the match holds "850",
  // which Number turns into 850.
  const metres = async () =>
    Number(
      /\d+/.exec(
        await cardOf(app, order.id)
          .getByText(/距您约/)
          .innerText(),
      ),
    )
  await cardOf(app, order.id).locator('img[src*="/pictures/"]').first().waitFor()
  const first = await metres()
  // Moves the shared clock by a minute instead of waiting for one. The page picks up the rider's
  // new place in its own time, hence the poll.
  await phone.clock.advance(60_000)
  await expect.poll(metres).toBeLessThan(first)
})

test('more is appended from a card, also after a failed question, and an old order is ordered again', async () => {
  const { phone, page, trouble, seed } = await start()
  // The running order can take more dishes. The old one names the same dish twice, which is why
  // the cart is expected to hold 2 items after ordering again.
  const [running, old] = [
    seed('delivery', 'paid'),
    seed('delivery', 'done', { dishes: ['凯撒沙拉', '凯撒沙拉'] }),
  ]
  const app = await openOrdersTab(phone, number)
  // Fails the first press only, so the second press on the same card shows that a failed question
  // leaves the button usable.
  trouble.ask('/order/orderDetail', { dropped: true, times: 1 })
  await pressOnCard(app, running.id, '追加商品')
  await isTold(app, /^网络异常/)
  await pressOnCard(app, running.id, '追加商品')
  const menu = phone.bundle(DELIVERY_BUNDLE)
  await menu.getByText(/尽快完成追加商品/).waitFor()

  // While its restaurant is closed, others deliver to the same address.
  old.store.state = 'closed'
  // Returns from the menu to a fresh start. No number is passed to openOrdersTab this time, so the
  // login has to outlast the reload.
  await page.reload()
  await pressOnCard(await openOrdersTab(phone), old.id, '再来一单')
  await menu.getByRole('button', { name: /^Torvanel店/ }).tap()
  await cartBar(menu).getByRole('button', { name: '购物车，2件餐品' }).waitFor()
  await menu.getByRole('button', { name: `切换地址 ${old.address!.address}` }).waitFor()
})

test('each answer of the invoice service is told', async () => {
  const { phone, page, trouble, seed } = await start()
  // The test sets the invoice state of the first order by hand. The second is left without an
  // invoice, so its press leads to the form.
  const [order, uninvoiced] = [seed('delivery', 'done'), seed('delivery', 'done')]
  const app = await openOrdersTab(phone, number)
  const ask = () => pressOnCard(app, order.id, '开发票')
  const answers = {
    underWay: '开票中，请耐心等待',
    issued: '订单已开票',
    reversed: '订单发票已红冲,不可开票哦',
  } as const
  // The state changes in the backend while the same card stays on show, so each press has to ask
  // the service anew. The cast is needed because Object.entries types its keys as plain strings.
  for (const [state, text] of Object.entries(answers)) {
    order.invoice = state as keyof typeof answers
    await ask()
    await isTold(app, text)
  }
  trouble.ask('/order/queryInvStatus', { dropped: true, times: 1 })
  await ask()
  await isTold(app, '网络异常，请稍后重试')

  order.invoice = 'byHand'
  await ask()
  const byHand = app.getByRole('dialog', { name: '此订单目前无法自助开票' })
  await byHand.getByRole('button', { name: '关闭' }).tap()
  // The next press goes to a card behind this dialog, so the dialog must be gone first.
  await byHand.waitFor({ state: 'detached' })
  await pressOnCard(app, uninvoiced.id, '开发票')
  // The form is drawn by the phone's page and not in the app's frame. The transaction number shows
  // that it was opened for the right order.
  await page.getByText('申请开票').first().waitFor()
  await page.getByText(uninvoiced.transactionNum).first().waitFor()
  await page.getByRole('button', { name: '已提交，等待开票' }).tap()
  await pressOnCard(app, uninvoiced.id, '开发票')
  await isTold(app, answers.underWay)
})
