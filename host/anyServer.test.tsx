/*
 * Runs the app against a backend in the same process and checks that its pages survive replies
 * that are written differently or lack fields. The ask function takes the place of fetch: it
 * records a reply as the server wrote it and returns it changed by the current rewrite. The first
 * tests order and pay with all such replies rewritten; the others compare each scene's usual look
 * with its look under changed replies. Clock, backend, rewrite and records are shared, so the
 * tests have to run one after another.
 */
import '@/bundles/QV_Mube_1/traits'
import '@/bundles/qv_mube_newinfra/traits'
import '@/bundles/qv_mube_newinfra/flow'
import { IncomingMessage, ServerResponse } from 'node:http'
import { Socket } from 'node:net'
import { tablePages } from '@table/config/pages'
import { leaveTable } from '@table/orderStep/joinTable'
import { orderStep } from '@table/orderStep/orderStep'
import { changeCart } from '@table/state/orders/cart'
import { tableOrder } from '@table/state/orders/slice'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { pages as memberPages } from '@/bundles/QV_Mube_1/pages'
import { pages as orderingPages } from '@/bundles/qv_mube_newinfra/pages'
import { setUp } from '@/bundles/qv_mube_newinfra/setUp'
import { baseAuth } from '@/common/auth/baseAuth'
import { nav } from '@/common/base-core/nav'
import { startBundle } from '@/common/base-core/shell/startBundle'
import { appClient } from '@/common/network/deployment'
import { hostModules } from '@/platform/host/bridge'
import { clearStorageSync } from '@/platform/storage'
import { addressLocation } from '@/qv/address/core/addressLocation'
import { onPayOrder } from '@/qv/orderDetails/detail/actions/pay'
import { openRefund } from '@/qv/orderDetails/state/refunds'
import { tableHomePages, tableMenuPages } from '@/tableordering/ExtraWarehouse/TableorderingHome/pages'
import { tableOrderPages } from '@/tableordering/ExtraWarehouse/TableorderingOrder/pages'
import { type OrderSketch, seedOrderAt } from '../backend/model/seedOrders'
import { createBackend } from '../backend/server'
import { linkIdOf } from '../backend/testing/linkIdOf'

// With a factory given, the script itself is not loaded; whoever imports it gets an empty list.
vi.mock('../scripts/bundles.mjs', () => ({ bundleIds: [] }))

// The whole app in front of a server that writes its replies otherwise, or leaves something out. Both are in this
// process, and the clock runs only while a page is waited for, so that one opens in a moment.
const noon = new Date('2026-06-10T12:00:00')
// setImmediate is not in the list and stays real, which settle relies on.
vi.useFakeTimers({
  now: noon,
  toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date', 'requestAnimationFrame'],
})
/**
 * Created after the clock is faked, so that a time it reads is the app's time.
 */
const backend = createBackend()
const phone = '13800000001'

type Reply = Record<string, unknown>
/**
 * What is done to a reply on its way to the app. Tests replace it, and it is put back after each
 * one.
 */
let rewrite: (reply: Reply, path: string) => unknown = (reply) => reply
/**
 * The last reply for each path, without its query, as it was before the rewrite.
 */
const replies = new Map<string, string>()
/**
 * Counts the requests that the backend is still working on; settle does not end before it is zero.
 */
let underWay = 0

/**
 * Builds Node's request and response on a socket that is not connected, lets the backend handle
 * them, and turns the result into a fetch Response.
 */
async function ask(address: string, { method = 'GET', headers, body }: RequestInit = {}) {
  const { pathname, search } = new URL(address, 'http://localhost')
  const request = new IncomingMessage(new Socket())
  // Node gives header names in lower case, so they are lowered here as they would be on a real
  // connection.
  const named = Object.entries(headers ?? {}).map(([name, value]) => [name.toLowerCase(), value])
  Object.assign(request, { method, url: pathname + search, headers: Object.fromEntries(named) })
  if (body) request.push(body)
  // Ends the stream; a handler that reads the body to its end would otherwise wait for ever.
  request.push(null)
  const response = new ServerResponse(request)
  let text = ''
  // Gathers the body instead of sending it. Only what is passed to end is caught, so the server
  // has to hand over its whole body there.
  response.end = ((chunk = '') => {
    text += chunk
    return response
  }) as typeof response.end
  underWay++
  // Counted down in finally, since a handler that throws would otherwise keep settle waiting for
  // good.
  const isKnown = await backend.handle(request, response).finally(() => underWay--)
  // Only JSON objects below /hosts/ are recorded and rewritten; anything else passes as it is.
  if (pathname.startsWith('/hosts/') && text.startsWith('{')) {
    replies.set(pathname, text)
    text = JSON.stringify(rewrite(JSON.parse(text), pathname))
  }
  return new Response(text, { status: isKnown ? response.statusCode : 404 })
}
vi.stubGlobal('fetch', ask)

// As in a browser, nobody has to catch what an animation says when it is cancelled.
const { animate } = Element.prototype
Element.prototype.animate = function (...how) {
  const animation = animate.apply(this, how)
  animation.finished.catch(() => {})
  return animation
}

/** Lets the app go on until it asks for nothing more. */
async function settle() {
  // Twelve quiet rounds in a row are needed, which is 1.2 seconds of the app's time; a request
  // still under way sets the count back to 0.
  for (let quiet = 0; quiet < 12; quiet = underWay > 0 ? 0 : quiet + 1) {
    await vi.advanceTimersByTimeAsync(100)
    // Gives Node's own event loop a turn, since streams and the like do not move with the fake
    // clock.
    await new Promise(setImmediate)
  }
}

/**
 * Times such as 11:59:58 and table codes such as A03 are cut out, so that they do not count as a
 * difference between two looks.
 */
const shown = () => document.body.textContent?.replace(/\d\d:\d\d:\d\d|A\d\d桌?/g, '') ?? ''

let orders: Record<'coming' | 'mixed' | 'unpaid' | 'eaten', string>

beforeAll(async () => {
  for (const level of ['log', 'warn', 'info', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {})
  const { token, member } = backend.model.signIn(phone).session
  const user = { token, su: { userCode: member.userCode, id: member.userCode } }
  // The same signed-in member comes from the common auth and from the host's user service, and the
  // orders below are seeded for that member's phone number.
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue(user)
  vi.mocked(hostModules.UserService!.getUser).mockResolvedValue(user as never)
  vi.mocked(hostModules.AppService!.getDeviceInfo).mockResolvedValue({ ...appClient, deviceId: 'd' } as never)
  vi.spyOn(addressLocation, 'getCurrentLatLon').mockResolvedValue({
    latitude: 31.23518,
    longitude: 121.48042,
  })
  const seed = (kind: OrderSketch['kind'], stage: Parameters<typeof seedOrderAt>[3], more = {}) =>
    seedOrderAt(backend.model, phone, kind, stage, more).id
  const dishes = ['解馋小食三件套', '随心双拼比萨', '海陆至尊比萨', '拿铁']
  orders = {
    coming: seed('delivery', 'delivering'),
    mixed: seed('delivery', 'done', { dishes, refunded: ['拿铁'] }),
    unpaid: seed('takeout', 'unpaid'),
    eaten: seed('table', 'cooking'),
  }
  vi.mocked(hostModules.AppService!.getCachedLocation).mockResolvedValue({ lat: 31.23518, lng: 121.48042 })
  // Removed before startBundle is called, so the app starts without this service.
  delete hostModules.RouteStackService
  document.body.innerHTML = '<div id="root"></div>'
  // Where lists share a page name, the filter below keeps the first, so the order of the lists
  // decides which page wins.
  const pages = [...orderingPages, ...memberPages, ...tableHomePages, ...tableMenuPages, ...tableOrderPages]
  const names = pages.map(({ name }) => name)
  startBundle({
    pages: pages.filter(({ name }, place) => names.indexOf(name) === place),
    defaultPage: '@/qv/newOrderList/home',
    labelName: 'delivery',
    setUp,
  })
})

/** What leads to a page is answered as usual. */
async function asUsual(steps: () => Promise<unknown>) {
  const given = rewrite
  rewrite = (reply) => reply
  await steps()
  // Replies still on their way must arrive before the rewrite is put back, or they would be
  // changed too.
  await settle()
  rewrite = given
}

const openOrder = (order: keyof typeof orders) =>
  nav.reLaunch('@/qv/orderDetails/detail', { orderId: orders[order] })
const openCart = () =>
  nav.reLaunch('@/qv/ordering/menu/menu', { entrance: 'buyAgain', orderId: orders.mixed, label: 'delivery' })
async function openTable(seat = 'A03') {
  leaveTable()
  // Not awaited, because only settle moves the clock and a step that waits for a timer would hang.
  void orderStep({ p: `sha001_${seat}`, storecode: 'sha001' })
  await settle()
  await nav.reLaunch(tablePages.menu)
}

interface Scene {
  open: () => unknown
  /** The replies that the page is made of. */
  of: RegExp
  /**
   * Has to match on the whole page. The matched text itself is compared later, so a total that
   * turns into another number fails as well.
   */
  total: RegExp
  /** Fields without which there is no such page, or no such total. */
  needs: RegExp
}

/**
 * Matches parents as well as leaves, since dropping data.items would take data.items.nameCN with
 * it. A path that does not match, such as data.items.price, is one the page must do without.
 */
const order = /^data(\.order)?(\.(items(\.(nameCN|lineKind))?|totalFee|status|order))?$/
const coupons =
  /^data(\.(availableCoupons(\.(couponCode|realCouponCode|DiscountPrice|priceRule|benefitText))?))?$/
const levels = /^data(\.(userLevel|levelExpireTime|levelList(\.(level|name))?))?$/
const cart = /^data(\.cart(\.(id|store|time|items|total|items\.lineKind))?)?$/

const scenes: Record<string, Scene> = {
  订单列表: {
    open: () => nav.reLaunch('@/qv/newOrderList/home'),
    of: /queryOrderList/,
    total: /合计：¥\d+/,
    needs: /^data(\.datas(\.(orderId|totalFee|orderType))?)?$/,
  },
  配送中的订单: {
    open: () => openOrder('coming'),
    of: /getOrderDetail/,
    total: /(实付|合计)¥[\d.]+/,
    needs: order,
  },
  有套餐和双拼的订单: {
    open: () => openOrder('mixed'),
    of: /getOrderDetail|getComplaintHistory/,
    total: /(实付|合计)¥[\d.]+/,
    needs: order,
  },
  退款详情: {
    open: async () => {
      await openOrder('mixed')
      await settle()
      await openRefund()
    },
    of: /getOrderDetail/,
    total: /退款金额 ¥[\d.]+/,
    needs: /^data(\.(items|partialRefundInfo(\.refundAmount)?))?$/,
  },
  堂食订单: {
    open: () => openOrder('eaten'),
    of: /getOrderDetail/,
    total: /(实付|合计)¥[\d.]+/,
    needs: order,
  },
  收银台: {
    open: async () => {
      // Only the way to the order is answered as usual; what onPayOrder asks for meets the rewrite
      // in force.
      await asUsual(() => openOrder('unpaid'))
      void onPayOrder()
    },
    of: /cashier\/(?!order)/,
    total: /确认支付 ¥[\d.]+/,
    needs: /^data(\.channelList)?$/,
  },
  卡包: {
    open: () => nav.reLaunch('@/qv/cardBag/home'),
    of: /queryAvailableCouponv2|queryBenefit$/,
    total: /去使用/,
    needs: coupons,
  },
  会员: {
    open: () => nav.reLaunch('@/qv/mineVip/home'),
    of: /vip\/(?!.*json)/,
    total: /..会员有效期/,
    needs: levels,
  },
  等级权益: {
    open: () => nav.reLaunch('@/qv/mineVip/level'),
    of: /vip\/query/,
    total: /当前等级，有效期至[\d.]+/,
    needs: levels,
  },
  签到中心: {
    open: () => nav.reLaunch('@/qv/signInCenter/home'),
    of: /sign\/centre/,
    total: /已连续签到\d天/,
    needs: /^data(\.(days(\.isSigned)?|drawsLeft))?$/,
  },
  我的: {
    open: () => nav.reLaunch('@/qv/myHome/home'),
    of: /assets|getVipInfo/,
    total: /V金¥[\d.]+余额/,
    needs: /^data(\.(balance|vGold))?$/,
  },
  购物车和结算: {
    open: async () => {
      await openCart()
      await settle()
      await nav.navigateTo('@/qv/ordering/ordering/settlement')
    },
    of: /buyAgain/,
    total: /合计 ¥[\d.]+/,
    needs: cart,
  },
  餐厅列表: {
    open: () => nav.reLaunch('@/common/storesModules/pages/list'),
    of: /portal\/api/,
    total: /西藏中路268号.*?\d+m/,
    needs: /^data(\.city)?$/,
  },
  桌边菜单: {
    open: openTable,
    of: /getMenu/,
    total: /当季新品/,
    needs:
      /^data(\.(menus(\.\*\.shares)?|classes(\.(keys(\.linkId)?|className|classId))?|shared(\.sellTimes)?))?$/,
  },
  桌边订单: {
    open: async () => {
      await asUsual(openTable)
      // Added only to an empty cart, so that looking at the page again does not raise the total.
      if (!tableOrder()?.items.length)
        void changeCart([{ linkId: linkIdOf('香辣鸡翅'), quantity: 2, isMenuItem: true }])
      await settle()
      await nav.navigateTo(tablePages.settlement)
    },
    of: /getShoppingCart/,
    total: /合计 ¥[\d.]+/,
    needs: /^data(\.items)?$/,
  },
}

/** Records that are kept by their ids are alike. */
const nameIn = (key: string) => (/^\d/.test(key) ? '*' : key)

/** The paths of all fields, with those of a list's members once. */
function pathsIn(node: unknown, before = ''): string[] {
  // Members share their list's path and carry no index: items holding {a} and {b} gives items.a
  // and items.b.
  if (Array.isArray(node)) return [...new Set(node.flatMap((each) => pathsIn(each, before)))]
  if (!node || typeof node !== 'object') return []
  const found = Object.entries(node).flatMap(([name, value]) => {
    const path = before + nameIn(name)
    return [path, ...pathsIn(value, `${path}.`)]
  })
  return [...new Set(found)]
}

/**
 * Builds its paths just as pathsIn does, so what was found there matches here. A path inside a
 * list is removed from each member, and the given reply stays unchanged.
 */
function without(paths: Set<string>, node: unknown, before = ''): unknown {
  if (Array.isArray(node)) return node.map((each) => without(paths, each, before))
  if (!node || typeof node !== 'object') return node
  const kept = Object.entries(node).filter(([name]) => !paths.has(before + nameIn(name)))
  return Object.fromEntries(
    kept.map(([name, value]) => [name, without(paths, value, `${before}${nameIn(name)}.`)]),
  )
}

/** As other services write the same. */
function otherwise(value: unknown): unknown {
  // Numbers become text: 25 turns into '25'. Above 1e12 they are also cut to a thousandth, as from
  // milliseconds to seconds: 1781000000000 turns into '1781000000'.
  if (typeof value === 'number') return String(value > 1e12 ? Math.floor(value / 1000) : value)
  // An empty list becomes null, so the app has to take both for nothing.
  if (Array.isArray(value)) return value.length > 0 ? value.map(otherwise) : null
  if (!value || typeof value !== 'object') return value
  return Object.fromEntries(Object.entries(value).map(([name, each]) => [name, otherwise(each)]))
}

/**
 * Clock and storage go back to the same start, so that two looks differ only by the rewrite, which
 * the caller sets beforehand.
 */
async function look({ open }: Scene) {
  vi.setSystemTime(noon)
  clearStorageSync()
  await open()
  await settle()
  return shown()
}

afterEach(() => {
  rewrite = (reply) => reply
})

/** Halves of what lies equally deep, so that no field goes together with the record that it belongs to. */
function batchesOf(paths: string[]): string[][] {
  const depthOf = (path: string) => path.split('.').length
  const batches = new Map<string, string[]>()
  for (const [place, path] of paths.entries()) {
    // The key is the depth and whether the place is even: a, a.b, a.c and d at places 0 to 3 give
    // four batches, 1 0, 2 1, 2 0 and 1 1. There are at most two batches for each depth, which
    // keeps the number of looks low.
    const batch = `${depthOf(path)} ${place % 2}`
    batches.set(batch, [...(batches.get(batch) ?? []), path])
  }
  return [...batches.values()]
}

const longest = 120_000

/** What can be tapped on the page on top, or on a card there; its code may have to come first. */
async function tap(name: RegExp, card?: string) {
  // Takes the last match, as later pages stand further down in the document, and skips what lies
  // in an inert part. A label goes before the text, so name has to fit the label where there is
  // one.
  const find = () =>
    [...document.querySelectorAll(card ? `[role=group][aria-label="${card}"]` : 'body')]
      .flatMap((part) => [...part.querySelectorAll<HTMLElement>('[role=button], [role=radio]')])
      .findLast(
        (each) =>
          !each.closest('[inert]') && name.test(each.getAttribute('aria-label') ?? `${each.textContent}`),
      )
  // Each try lets the app settle before it searches, so code that is still loading gets its
  // chance.
  const target = await vi.waitUntil(() => settle().then(find), { timeout: 30_000, interval: 50 })
  target.click()
  await settle()
}

// The last column is the total in hundredths: 100_00 is shown as ¥100.
test.each([
  ['外送', () => nav.reLaunch('@/qv/ordering/menu/menu', { label: 'delivery' }), '满100减20元券', 100_00],
  ['堂食', () => openTable('A05'), '免费小食兑换券', 118_00],
])(
  '%s，用券下单并支付',
  async (_kind, openMenu, coupon, total) => {
    // Plays the payment service: it picks the payment number out of the order text and reports it
    // to the backend as paid before the app goes on.
    vi.mocked(hostModules.PayService!.wxPay).mockImplementation(async (order) => {
      const body = JSON.stringify({ paymentNum: /PAY\d+/.exec(order)?.[0], paid: true })
      await ask('/hosts/pay/outcome', { method: 'POST', body })
    })
    // Lets earlier requests finish, so that they still get plain replies.
    await settle()
    rewrite = otherwise
    await openMenu()
    await tap(/增加/, '三文鱼牛油果沙拉')
    await tap(/去选择/, '蟹肉奶油意面')
    await tap(/加入购物车/)
    await tap(/张券$/)
    await tap(/立即使用/, coupon)
    await tap(/^确定$/)
    await tap(/^去结算$/)
    await tap(/^去支付$/)
    await tap(/微信支付/)
    await tap(/^确认支付/)
    await vi.waitFor(() => settle().then(() => expect(shown()).toContain(`实付¥${total / 100}`)))
    // The backend's own record, which no rewrite has touched, must agree with the page.
    expect(backend.model.payments.charges.at(-1)?.amount).toBe(total)
  },
  longest,
)

test.each(Object.entries(scenes))(
  '%s',
  async (_name, scene) => {
    const totalIn = (page: string) => scene.total.exec(page)?.[0]
    let usual = ''
    // Its code comes first, and that of its ornaments later.
    await vi.waitUntil(
      async () => {
        // Looks again until two looks in a row are the same and show the total. The records are
        // cleared each time, so only those of the last look remain.
        const before = usual
        replies.clear()
        usual = await look(scene)
        return totalIn(usual) && usual === before
      },
      { timeout: longest, interval: 300 },
    )
    const own = [...replies].filter(([path]) => scene.of.test(path))
    // Without a recorded reply the loop below would check nothing and the test would pass.
    expect(own).not.toEqual([])

    // On a busy machine an ornament may come between the two looks.
    await vi.waitFor(
      async () => {
        // Both looks are taken anew in each try, so a late ornament can show up in both.
        rewrite = (reply) => reply
        usual = await look(scene)
        rewrite = otherwise
        expect(await look(scene)).toBe(usual)
      },
      { timeout: 20_000, interval: 300 },
    )

    for (const [path, text] of own) {
      // Paths without a dot, the outermost fields, are not tried, and neither is what the scene
      // needs.
      const fields = pathsIn(JSON.parse(text)).filter(
        (field) => field.includes('.') && !scene.needs.test(field),
      )
      for (const batch of batchesOf(fields)) {
        // Only the reply under test loses fields; the others arrive whole, so a failure points to
        // one path.
        rewrite = (reply, asked) => (asked === path ? without(new Set(batch), reply) : reply)
        // A soft check lets the remaining batches run after a failure, and the message names the
        // path and the fields left out.
        expect.soft(totalIn(await look(scene)), `${path} without ${batch}`).toBe(totalIn(usual))
      }
    }
  },
  longest,
)
