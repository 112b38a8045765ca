import { beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { nav } from '@/common/base-core/nav'
import { sumOf } from '@/common/base-core/number'
import { store } from '@/common/base-core/store/store'
import { hostModules } from '@/platform/host/bridge'
import { captchaConfig } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/captcha'
import { tablePages } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/pages'
import { endVisit } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/globalData'
import {
  joinAgain,
  leaveTable,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/orderStep/joinTable'
import { followTableEnd } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/orderStep/leaveFinishedTable'
import { orderStep } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/orderStep/orderStep'
import { sameTable } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/sameTable/MqttPlatformRn'
import { followDiner } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/diner'
import { tableGlobal } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/slice'
import {
  menuActions,
  menuState,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/menu/slice'
import {
  changeCart,
  getShoppingCart,
  replaceCartDish,
  updateShoppingCart,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/cart'
import { saveOrder } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/placing'
import { amountDue } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/promotions'
import {
  ordersState,
  tableOrder,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'
import { takeOrder } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/takeOrder'
import { hideConfirm } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'
import { TableLogin } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/login'
import { CODE } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/codes'
import type { TableOrder } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/order'
import { oneOf, seeded } from './model/random'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'
import { DinerPhone } from './testing/diner'
import { linkIdOf } from './testing/linkIdOf'
import type { Trouble } from './trouble'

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
  for (const each of backend.model.stores) each.soldOut.clear()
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

test('whoever changes a dish hears of it when the old one stays', async () => {
  await sitTogether()
  await changeCart([dish(wings)])
  const [oldDish] = tableOrder()!.items
  backend.trouble.ask('updateShoppingCart', { error: { code: '202002' }, after: 1, times: 1 })
  await replaceCartDish({ oldDish, newDish: { linkId: cola } })
  expect(lines()).toEqual(['香辣鸡翅 1', '可乐 1'])
  expect(tableGlobal().confirms[0]?.mes).toMatch('未能移除')
})

test('a dish can be changed up to its limit, and is left alone once a deskmate has ordered it', async () => {
  await sitTogether('A13')
  // No order holds more than two of them.
  const durian = linkIdOf('金枕榴莲比萨')
  await changeCart([dish(`${durian}-crust1-size1`, 2)])
  const change = async (linkId: string) => {
    const [oldDish] = tableOrder()!.items
    return (await replaceCartDish({ oldDish, newDish: { linkId } })).code
  }
  expect(await change(`${durian}-crust2-size1`)).toBe(0)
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

test('a guest who signs in keeps the dishes, and another table begins with nothing', async () => {
  await sitTogether()
  await changeCart([dish(wings)])
  const { token, member } = backend.model.signIn('13800000001').session
  getUser.mockResolvedValue({ token, su: { userCode: member.userCode, id: member.userCode } })
  await TableLogin.loginByOption()
  expect(tableOrder()?.currentUser?.userCode).toBe(member.userCode)
  expect(tableOrder()?.items[0].userInfo).toEqual({
    id: ordersState().orderUserId,
    userCode: member.userCode,
  })

  expect(await sitTogether('A02')).toMatchObject({ to: 'seats' })
  expect([lines(), selected(), ordersState().userList.length]).toEqual([[], 0, 1])
})

test.each([
  ['paid', tablePages.orderDetail],
  ['cleared', undefined],
])('whoever was away while the table was %s is led on', async (how, page) => {
  const moved = vi.spyOn(nav, 'reLaunch').mockResolvedValue(undefined).mockClear()
  await sitTogether()
  await changeCart([dish(wings)])
  await mate.get('saveOrder')
  const table = backend.model.tables.find(mate.orderId)!
  if (how === 'cleared') backend.model.tables.clear(table)
  else {
    const { payments } = backend.model
    const [buyer] = [backend.model.signIn('13800000002').session.member]
    const due = table.order!.bill.total
    payments.end(payments.begin(payments.purchaseOf(table.order!, buyer), 'WXPAY', due).paymentNum, true)
  }
  await changeCart([dish(cola)])
  if (!page) press('知道了')
  expect(moved.mock.calls[0][0]).toBe(page ?? tablePages.welcome)
})

test.each([
  ['an unknown store', { p: 'XXX999_A01' }, CODE.UNKNOWN_STORE],
  ['an unknown table', { p: 'SHA001_Z99' }, CODE.UNKNOWN_TABLE],
])('%s is refused', async (_case, params, code) => {
  expect(await orderStep(params)).toMatchObject({ to: 'refused', reply: { code } })
})
