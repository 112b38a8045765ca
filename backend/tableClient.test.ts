import { captchaConfig } from '@table/config/captcha'
import { tablePages } from '@table/config/pages'
import { endVisit, GlobalData } from '@table/globalData'
import { joinAgain, leaveTable } from '@table/orderStep/joinTable'
import { followTableEnd } from '@table/orderStep/leaveFinishedTable'
import { orderStep } from '@table/orderStep/orderStep'
import { goMenuOneMore } from '@table/sameTable/goMenuOneMore'
import { MqttFun } from '@table/sameTable/MqttFun'
import { sameTable } from '@table/sameTable/MqttPlatformRn'
import { followDiner } from '@table/state/global/diner'
import { tableGlobal } from '@table/state/global/slice'
import { menuActions, menuState } from '@table/state/menu/slice'
import { askForOrder } from '@table/state/orders/askForOrder'
import { changeCart, getShoppingCart, replaceCartDish, updateShoppingCart } from '@table/state/orders/cart'
import { saveOrder } from '@table/state/orders/placing'
import { amountDue } from '@table/state/orders/promotions'
import { ordersState, tableOrder } from '@table/state/orders/slice'
import { takeOrder } from '@table/state/orders/takeOrder'
import { hideConfirm } from '@table/utils/dialogs'
import { TableLogin } from '@table/utils/login'
import { CODE } from '@table/wire/codes'
import { TABLE_MESSAGE } from '@table/wire/messages'
import type { TableOrder } from '@table/wire/order'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { nav } from '@/common/base-core/nav'
import { sumOf } from '@/common/base-core/number'
import { routeStack } from '@/common/base-core/router/routeStack'
import { store } from '@/common/base-core/store/store'
import { sleep } from '@/common/base-core/utilities/async'
import { hostModules } from '@/platform/host/bridge'
import { timeInHand } from '@/platform/taps'
import { cancelOrder } from './model/afterSales'
import { oneOf, seeded } from './model/random'
import { dinerOf } from './model/seating'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'
import { DinerPhone } from './testing/diner'
import { linkIdOf } from './testing/linkIdOf'
import type { Trouble } from './trouble'

vi.mock('@/platform/taps', () => ({ timeInHand: vi.fn(() => 0) }))
// The app's own core of ordering at a table against the backend, over HTTP and the broker.
const server = await vi.hoisted(async () => (await import('./testing/listen')).listen())
vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-06-10T12:00:00'), shouldAdvanceTime: true })
let backend = createBackend()
connectApp(server, () => backend)
server.on('upgrade', (request, socket, head) => void backend.upgrade(request, socket, head))
vi.mocked(hostModules.AppService!.getDeviceInfo).mockResolvedValue({ deviceId: 'ann' } as never)
const getUser = vi.spyOn(baseAuth, 'getUser').mockResolvedValue(null)

followDiner(joinAgain)
followTableEnd()
vi.stubGlobal('navigator', { onLine: true })
for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {})

let mate: DinerPhone
beforeEach(async () => {
  leaveTable()
  endVisit()
  while (dialogs().length > 0) hideConfirm()
  getUser.mockResolvedValue(null)
  await backend.close()
  backend = createBackend()
  mate = new DinerPhone(backend, 'bobthirdId')
})

const wings = linkIdOf('香辣鸡翅')
const cola = linkIdOf('可乐')
const dish = (linkId: string, quantity = 1) => ({ linkId, quantity, isMenuItem: true })
const lines = () => tableOrder()?.items.map(({ nameCn, quantity }) => `${nameCn} ${quantity}`)
const selected = () => menuState().selectedFoodList.length
const press = (text: string) =>
  tableGlobal()
    .confirms[0]?.opts.find((each) => each.text === text)
    ?.onClick()
const dialogs = () => tableGlobal().confirms
const dialog = () => dialogs()[0]?.title

async function sitTogether(seat = 'A01') {
  const step = await orderStep({ p: `sha001_${seat}`, storecode: 'sha001' })
  await mate.sitDown(seat)
  // The channel opens once the menu stands.
  store.dispatch(menuActions.updateMenu({ loading: 'done' }))
  return step
}

test('two diners at a table see each other’s dishes, as they change and after a loss of the connection', async () => {
  expect(await sitTogether()).toMatchObject({ to: 'seats' })
  await changeCart([dish(wings, 2)])
  expect([lines(), selected()]).toEqual([['香辣鸡翅 2'], 2])

  await vi.waitFor(() => expect(sameTable.isReady).toBe(true), 5000)
  await mate.get('updateShoppingCart', { items: [dish(cola)] })
  await vi.waitFor(() => expect(lines()).toEqual(['香辣鸡翅 2', '可乐 1']))
  expect(ordersState().multiPersonOrderingMessage.menu?.[0].message).toBe('同桌加了新的餐品')

  backend.broker.dropAll()
  await mate.get('updateShoppingCart', { items: [dish(cola)] })
  await vi.waitFor(() => expect(lines()).toEqual(['香辣鸡翅 2', '可乐 2']), 5000)
})

test('a change whose answer is lost is made once, and the diner is asked to try again', async () => {
  await sitTogether()
  backend.trouble.ask('updateShoppingCart', { lost: true, times: 1 })
  const adding = changeCart([dish(wings)])
  await vi.waitFor(() => expect(dialog()).toBe('网络不稳定'))
  press('再试一下')
  expect(await adding).toMatchObject({ code: 0 })
  expect([lines(), dialog()]).toEqual([['香辣鸡翅 1'], undefined])
})

/** Pays first at A01, later at A13. */
test.each(['A01', 'A13'])('table %s comes to one placed order, also when an answer is lost', async (seat) => {
  env.addConfig(captchaConfig)
  await sitTogether(seat)
  await changeCart([dish(wings, 2)])
  await mate.get('updateShoppingCart', { items: [dish(cola)] })
  expect(await saveOrder()).toMatchObject({ code: CODE.ORDER_CHANGED })

  await getShoppingCart()
  const requestGT = vi
    .mocked(hostModules.GTService!.requestGT)
    .mockClear()
    .mockResolvedValue({
      result: { geetest_challenge: 'c', geetest_validate: 'v', geetest_seccode: 's' },
    } as never)
  backend.trouble.ask('saveOrder', { risk: 'slide', times: 1 })
  backend.trouble.ask('saveOrder', { lost: true, times: 1, after: 1 })
  const placed = await saveOrder()
  expect(requestGT).toHaveBeenCalledOnce()
  expect(placed).toMatchObject({ code: 0, data: { transactionNum: expect.any(String) } })
  const orders = backend.model.orders.all().filter(({ id }) => id === tableOrder()!.orderId)
  expect(orders.map(({ bill }) => bill.total)).toEqual([amountDue(placed.data!.order)])
})

test('a captcha that the diner closes stops the order, and nothing is left to say', async () => {
  env.addConfig(captchaConfig)
  await sitTogether('A13')
  await changeCart([dish(wings)])
  const requestGT = vi.mocked(hostModules.GTService!.requestGT).mockClear().mockRejectedValue(new Error())
  onTestFinished(backend.trouble.ask('saveOrder', { risk: 'slide' }))
  expect(await saveOrder()).toMatchObject({ code: CODE.BAD_REQUEST, isShowConfirm: true })
  expect(requestGT).toHaveBeenCalledOnce()
})

test('whoever changes a dish hears of it when the old one stays', async () => {
  await sitTogether()
  await changeCart([dish(wings)])
  const [oldDish] = tableOrder()!.items
  backend.trouble.ask('updateShoppingCart', { error: { code: '202002' }, after: 1, times: 1 })
  await replaceCartDish({ oldDish, newDish: { linkId: cola } })
  expect(lines()).toEqual(['可乐 1', '香辣鸡翅 1'])
  expect(tableGlobal().confirms[0]?.mes).toMatch('未能移除')
})

test('a dish can be changed up to its limit, and is left alone once a deskmate has ordered it', async () => {
  await sitTogether('A13')
  // No order holds more than two of them.
  const durian = linkIdOf('金枕榴莲比萨')
  await changeCart([dish(`${durian}-crust1-size1`)])
  const [opened] = tableOrder()!.items
  // Its plus was tapped just before it was opened.
  await changeCart([dish(`${durian}-crust1-size1`)])
  const change = async (linkId: string, [oldDish] = tableOrder()!.items) =>
    (await replaceCartDish({ oldDish, newDish: { linkId } })).code
  expect(await change(`${durian}-crust2-size1`, [opened])).toBe(0)
  expect(tableOrder()!.items).toMatchObject([{ linkId: `${durian}-crust2-size1`, quantity: 2 }])

  await mate.get('saveOrder')
  expect(await change(`${durian}-crust3-size1`)).toBe(CODE.LINES_GONE)
  expect(tableOrder()!.items).toMatchObject([{ linkId: `${durian}-crust2-size1`, isPlacedItem: 1 }])
})

test('whatever gets lost or comes late, both phones see the same order', async () => {
  await sitTogether()
  const random = seeded('table')
  const pick = <Item>(...items: Item[]) => oneOf(random, items)
  const answerDialogs = store.subscribe(() => {
    if (dialog()) queueMicrotask(() => press('再试一下'))
  })
  for (let round = 0; round < 12; round++) {
    backend.trouble.ask(
      'updateShoppingCart',
      pick<Trouble>({ lost: true, times: 1 }, { delay: 40, times: 1 }),
    )
    const line = pick(...tableOrder()!.items)
    const ours = line && random() < 0.4 ? { dish: line, quantity: -1 } : undefined
    await Promise.all([
      ours ? updateShoppingCart(ours) : changeCart([dish(pick(wings, cola))]),
      changeCart([dish(pick(wings, cola), 2)]),
      mate.ask('updateShoppingCart', { items: [dish(pick(wings, cola))] }).catch(() => undefined),
    ])
  }
  answerDialogs()
  const theirs = await mate.get('getShoppingCart')
  await getShoppingCart()
  const bill = (order: TableOrder | null) => [
    order?.payMoney,
    order?.items.map(({ itemId, quantity }) => [itemId, quantity]),
  ]
  expect(bill(tableOrder())).toEqual(bill(theirs))
  expect(selected()).toBe(sumOf(theirs.items, ({ quantity }) => quantity))
})

test('a refused change puts the counts back and tells why', async () => {
  await sitTogether()
  await changeCart([dish(wings)])
  store.dispatch(menuActions.updateSelectedFoodList([]))
  expect((await changeCart([dish('nothing')])).code).not.toBe(0)
  expect(selected()).toBe(1)
  expect(tableGlobal().toastParams?.title).toBeTruthy()
})

test('an answer that comes late does not replace a newer one', async () => {
  await sitTogether()
  const before = tableOrder()!
  await changeCart([dish(wings)])
  takeOrder(before)
  takeOrder({ ...before, orderId: 'another', orderSnapId: 99 })
  expect([lines(), tableOrder()?.orderId]).toEqual([['香辣鸡翅 1'], before.orderId])
})

async function signIn() {
  const { session } = backend.model.signIn('13800000001')
  const { userCode } = session.member
  getUser.mockResolvedValue({ token: session.token, su: { userCode, id: userCode } })
  await TableLogin.loginByOption()
  return session
}

test('a guest who signs in keeps the dishes, also at another table', async () => {
  await sitTogether()
  await changeCart([dish(wings)])
  const { member } = await signIn()
  expect(tableOrder()?.currentUser?.userCode).toBe(member.userCode)
  expect(tableOrder()?.items[0].userInfo).toEqual({
    id: ordersState().orderUserId,
    userCode: member.userCode,
  })

  expect(await sitTogether('A02')).toMatchObject({ to: 'seats' })
  expect([lines(), selected(), ordersState().userList.length]).toEqual([['香辣鸡翅 1'], 1, 1])
})

/** A mate has chosen a cola and the diner wings, and the diner's phone hears no more of the table. */
async function loseSight(seat: string) {
  const shown = { appId: routeStack.APP_ID, page: tablePages.menu, params: {} }
  vi.mocked(hostModules.RouteStackService!.getRoutes).mockResolvedValue([shown])
  await sitTogether(seat)
  await mate.get('updateShoppingCart', { items: [dish(cola)] })
  if (seat === 'A13') await mate.get('saveOrder')
  await changeCart([dish(wings)])
  await vi.waitFor(() => expect(sameTable.isReady).toBe(true))
  vi.spyOn(nav, 'curPageName', 'get').mockReturnValue(tablePages.menu)
  const { topic } = sameTable
  sameTable.close()
  const { orders, payments, tables } = backend.model
  const table = tables.find(mate.orderId)!
  function pay(amount = orders.due(table.order!)) {
    const purchase = payments.purchaseOf(table.order!, table.party.guest)
    payments.end(payments.begin(purchase, 'WXPAY', amount).paymentNum, true)
  }
  return { table, pay, topic }
}

test.each<[string, (topic: string) => unknown]>([
  ['a message', () => MqttFun.receiveMessage(JSON.stringify({ msgType: TABLE_MESSAGE.OPEN_ORDER_DETAIL }))],
  ['a refusal', () => changeCart([dish(cola)])],
  ['a new connection', (topic) => sameTable.initEmq(topic)],
  ['the way back to the menu', () => askForOrder()],
  ['a login', () => joinAgain()],
])('after %s, who was away reads what the table has paid and what is not coming', async (_case, learn) => {
  const { pay, topic } = await loseSight('A13')
  pay()
  void learn(topic)
  await vi.waitFor(() => expect(dialog()).toBe('同桌已支付本桌订单'))
  expect(dialogs()[0].mes).toMatch(/您选的香辣鸡翅.*还没有下单，不会上桌/)
  expect(tableOrder()?.orderId).toBe(mate.orderId)
  const opened = vi.spyOn(nav, 'redirectTo').mockResolvedValue(undefined).mockClear()
  press('查看订单')
  await vi.waitFor(() => expect(opened).toHaveBeenCalled())
})

type Scene = Awaited<ReturnType<typeof loseSight>>
const later = (minutes: number) => vi.setSystemTime(Date.now() + minutes * 60_000)

test.each<[string, (scene: Scene) => unknown, RegExp, string | undefined]>([
  ['paid by a mate', ({ pay }) => pay(), /^同桌已完成支付/, tablePages.orderDetail],
  [
    'paid by the diner',
    ({ table, pay }) => {
      table.settledBy = dinerOf(table, { thirdId: 'annthirdId' })
      pay()
    },
    /^本桌订单已支付/,
    tablePages.orderDetail,
  ],
  [
    'cancelled',
    ({ table }) => cancelOrder(backend.model, table.order!, '不想要了'),
    /^订单已取消/,
    tablePages.orderDetail,
  ],
  [
    'paid in part when its time ran out',
    ({ pay }) => {
      pay(1000)
      later(16)
    },
    /^订单超时未支付，已关闭.*已支付的¥10会原路退回/,
    tablePages.orderDetail,
  ],
  ['cleared', ({ table }) => backend.model.tables.clear(table), /^本桌已清台/, undefined],
])('an order that was %s says so, and leads on', async (_case, end, words, page) => {
  const opened = vi.spyOn(nav, 'redirectTo').mockResolvedValue(undefined).mockClear()
  const closed = vi.spyOn(nav, 'close').mockResolvedValue(undefined).mockClear()
  const scene = await loseSight('A01')
  await mate.get('saveOrder')
  end(scene)
  await getShoppingCart()
  const told = () =>
    dialogs().length > 0 ? `${dialog()} ${dialogs()[0].mes}` : tableGlobal().toastParams?.title
  await vi.waitFor(() => expect(told()).toMatch(words))
  press(page ? '查看订单' : '离开')
  await vi.waitFor(() => expect(page ? opened : closed).toHaveBeenCalled())
  if (page) expect(opened.mock.calls[0]).toMatchObject([page, { orderId: mate.orderId }])
})

test.each([
  ['is there still', '还在'],
  ['has left', '已离开'],
])('who comes back when others have ordered at the table is asked, and %s', async (_case, answer) => {
  await orderStep({ p: 'SHA001_A01', storecode: 'SHA001' })
  vi.spyOn(nav, 'curPageName', 'get').mockReturnValue(tablePages.menu)
  const shown = { appId: routeStack.APP_ID, page: tablePages.menu, params: {} }
  vi.mocked(hostModules.RouteStackService!.getRoutes).mockResolvedValue([shown])
  const { orderId } = tableOrder()!
  later(20)
  await mate.sitDown('A01')
  await mate.get('updateShoppingCart', { items: [dish(cola)] })
  const opened = vi.spyOn(nav, 'reLaunch').mockResolvedValue(undefined).mockClear()
  const closed = vi.spyOn(nav, 'close').mockResolvedValue(undefined).mockClear()
  await askForOrder()
  await vi.waitFor(() => expect(dialog()).toBe('您还在A01桌吗？'))
  expect(lines()).toEqual([])
  press(answer)
  if (answer === '已离开') return void (await vi.waitFor(() => expect(closed).toHaveBeenCalled()))
  await vi.waitFor(() => expect(opened).toHaveBeenCalled())
  expect(await orderStep(opened.mock.calls[0][1] as never)).toMatchObject({ to: 'menu' })
  expect([tableOrder()?.orderId, lines()]).toEqual([orderId, ['可乐 1']])
})

test('who comes from the waiting area with dishes says how many they are', async () => {
  await orderStep({ p: 'SHA001_W01', storecode: 'SHA001' })
  await changeCart([dish(cola)])
  expect(await orderStep({ p: 'SHA001_A01', storecode: 'SHA001' })).toMatchObject({ to: 'seats' })
  expect(lines()).toEqual(['可乐 1'])
})

test('what a deskmate brings from the waiting area is there at once', async () => {
  await mate.sitDown('W01')
  await mate.get('updateShoppingCart', { items: [dish(wings)] })
  await orderStep({ p: 'SHA001_A01', storecode: 'SHA001' })
  store.dispatch(menuActions.updateMenu({ loading: 'done' }))
  await vi.waitFor(() => expect(sameTable.isReady).toBe(true), 5000)
  await mate.sitDown('A01')
  await vi.waitFor(() => expect(lines()).toEqual(['香辣鸡翅 1']))
})

test('who reads the menu when a late deskmate orders goes on without a question', async () => {
  await orderStep({ p: 'SHA001_A01', storecode: 'SHA001' })
  vi.spyOn(nav, 'curPageName', 'get').mockReturnValue(tablePages.menu)
  later(20)
  vi.mocked(timeInHand).mockReturnValueOnce(60_000)
  await mate.sitDown('A01')
  await mate.get('updateShoppingCart', { items: [dish(cola)] })
  await askForOrder()
  await vi.waitFor(() => expect(lines()).toEqual(['可乐 1']))
  expect(dialogs()).toEqual([])
})

test.each([
  ['是的', ['可乐 1']],
  ['不是', []],
])('dishes that were left at the table, are they a deskmate’s? %s', async (answer, dishes) => {
  await mate.sitDown('A01')
  await mate.get('updateShoppingCart', { items: [dish(cola)] })
  later(25)
  const joining = orderStep({ p: 'SHA001_A01', storecode: 'SHA001' })
  await vi.waitFor(() => expect(dialogs()[0]?.mes).toMatch(/^本桌有25分钟前选的餐品/))
  press(answer)
  await joining
  expect(lines()).toEqual(dishes)
})

test.each([
  ['free', { tableid: 'A13' }],
  ['taken by others', {}],
])('who wants more after the end begins anew at a table that is %s', async (how, params) => {
  const opened = vi.spyOn(nav, 'reLaunch').mockResolvedValue(undefined).mockClear()
  const { pay } = await loseSight('A13')
  pay()
  await changeCart([dish(cola)])
  await vi.waitFor(() => expect(dialog()).toBe('同桌已支付本桌订单'))
  if (how !== 'free') await new DinerPhone(backend, 'evethirdId').sitDown('A13')
  press('重新点餐')
  await vi.waitFor(() => expect(opened).toHaveBeenCalled())
  expect(opened.mock.calls[0]).toEqual([
    tablePages.welcome,
    how === 'free' ? expect.objectContaining(params) : {},
  ])
})

test.each<[string, Trouble, string | undefined, RegExp | undefined]>([
  ['the answers are lost', { lost: true }, 'openCart', undefined],
  ['the requests are', { dropped: true }, undefined, /上次的餐品没有加入购物车/],
])('copying an earlier order, %s: the diner is told what came of it', async (_case, trouble, opens, told) => {
  await sitTogether()
  await changeCart([dish(wings)])
  await saveOrder()
  const { orders, payments } = backend.model
  const past = orders.find(tableOrder()?.orderId)!
  payments.end(payments.begin(payments.purchaseOf(past, past.party?.guest), 'WXPAY', 3000).paymentNum, true)
  await orderStep({ p: 'sha001_A02', storecode: 'sha001', srcOrderId: past.id })
  vi.spyOn(nav, 'redirectTo').mockResolvedValue(undefined)
  backend.trouble.ask('orderOneMore', { ...trouble, times: 2 })
  await goMenuOneMore()
  const { openFlag, message } = GlobalData.isOpenShoppingCart
  expect([lines(), openFlag]).toEqual([opens ? ['香辣鸡翅 1'] : [], opens])
  expect(message).toEqual(told && expect.stringMatching(told))
})

test.each([
  ['an unknown store', { p: 'XXX999_A01' }, CODE.UNKNOWN_STORE],
  ['an unknown table', { p: 'SHA001_Z99' }, CODE.UNKNOWN_TABLE],
])('%s is refused', async (_case, params, code) => {
  expect(await orderStep(params)).toMatchObject({ to: 'refused', reply: { code } })
})

test('a slow change that is refused after the login was renewed goes on with the new one', async () => {
  const { token } = await signIn()
  await sitTogether()
  backend.model.sessions.end(token)
  backend.trouble.ask('updateShoppingCart', { delay: 300, times: 1 })
  const changed = changeCart([dish(wings)])
  await sleep(50)
  await signIn()
  await changed
  expect(lines()).toEqual(['香辣鸡翅 1'])
})
