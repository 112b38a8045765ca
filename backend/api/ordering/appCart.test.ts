/** The app's cart and menu actions against this backend, with a network between them that a test can upset. */

import { beforeEach, describe, expect, test, vi } from 'vitest'
import { store } from '@/common/base-core/store/store'
import { clearStorageSync, setStorageSync } from '@/platform/storage'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { FetchUtil } from '@/qv/ordering/core/FetchUtil'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import {
  doCreateCart,
  doRefreshCart,
  doSubmitOrder,
  doUpdateCart,
  doUsePrime,
  reCreateCartByPre,
} from '@/qv/ordering/state/cart/actions'
import { asInitial, formatCartData } from '@/qv/ordering/state/cart/formatCartData'
import { provideCartSteps } from '@/qv/ordering/state/cart/laterSteps'
import {
  doUpdateVGold,
  getVGoldRedPacketReward,
  queryVGoldRedPacketInfo,
} from '@/qv/ordering/state/cart/offerActions'
import { placeOfCart } from '@/qv/ordering/state/cart/recoverCart'
import { readRememberedCart } from '@/qv/ordering/state/cart/rememberedCart'
import { cartState, doResetCartData, doUpdateCartData } from '@/qv/ordering/state/cart/slice'
import { doUpdateInitialData } from '@/qv/ordering/state/initial/slice'
import { doGetYouLike, manipulationMenuLabelFilter } from '@/qv/ordering/state/menu/actions'
import { doResetMenuData, doUpdateMenuData, menuState } from '@/qv/ordering/state/menu/slice'
import type { OrderingReply } from '@/qv/ordering/wire/calls'
import type { CartReply, ItemChange } from '@/qv/ordering/wire/cart'
import { REFUSAL } from '@/qv/ordering/wire/codes'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { Chain } from '../../model/chain'
import { standardMenu } from '../../model/products'
import type { Refusal } from '../../model/Refusal'
import { linkIdOf } from '../../testing/linkIdOf'
import type { Call } from '../family'
import { orderListApi } from '../orderList/orders'
import { brandOf } from '../orderList/records'
import { cartApi } from './carts'
import { menuApi } from './menu'
import { offerApi } from './offers'
import { startApi } from './start'
import { submitApi } from './submit'

// The whole module is mocked, so no toast appears and the tests can count the messages a customer
// would get.
vi.mock('@/qv/ordering-shared/toast')

const salad = linkIdOf('凯撒沙拉')
const fries = linkIdOf('黄金薯条')
/**
 * Resolves to something truthy when the change went through and to false when it was refused or
 * stayed unanswered; several tests rely on that.
 */
const change = (...items: ItemChange[]) => store.dispatch(doUpdateCart({ items }))
const applyAppendCart = vi.fn(async () => {})
/**
 * Six hours after the chain's clock, which stands still at noon of the same day.
 */
const evening = new Date('2026-06-10T18:00:00').getTime()
/**
 * The cart is read when the function is called, so there must be one by then. It resolves to a
 * result whose `cart` is missing if the move got no answer.
 */
const bookLater = () =>
  store.dispatch(
    doCreateCart({ ...placeOfCart(cartState().cartInfo!), bookingDate: evening, changeMode: '1' }),
  )
const selectBookingTime = vi.fn(async () => {})

/** What happens to the next replies on their way. */
let detours: ((reply: OrderingReply) => OrderingReply | Promise<OrderingReply>)[]
/** What becomes of the next requests: each is without an answer, and a late one is still on its way. */
let fates: ('lost' | 'unheard' | 'late')[]
/**
 * Holds requests that the backend has not yet handled; calling one lets it arrive.
 */
let late: (() => unknown)[]
/**
 * Set up before each test, because it has to change the session id that the mocked network sends
 * along.
 */
let loseSession: () => Promise<void>
let chain: Chain
/**
 * Looked up at each call, because every test gets a new chain with new members.
 */
const member = () => chain.members.find('13800000001')!

// The store is shared by all tests, so cart and menu are reset before the new session's data goes
// in. The start call must come first, since it brings the session id, the cart and the menu that
// the later steps put into the store.
beforeEach(async () => {
  vi.clearAllMocks()
  clearStorageSync()
  detours = []
  fates = []
  late = []
  chain = new Chain(() => new Date('2026-06-10T12:00:00').getTime())
  const families = [startApi, menuApi, cartApi, offerApi, submitApi].map((api) => api(chain))
  const { token } = chain.signIn('13800000001').session
  let sessionId = ''

  // Every request of the app ends up here and is handed to the family that has its route, without
  // any real network. Token and session are filled in first, so a request's own parameters win
  // over them, and the request's number is put in last.
  vi.spyOn(FetchUtil, 'exec').mockImplementation(async ({ url, params, requestId }) => {
    const family = families.find(({ routes }) => routes[`POST ${url}`])!
    const call = { params: { token, sessionId, ...params, requestId } } as unknown as Call
    function answer() {
      try {
        return family.routes[`POST ${url}`](call)
      } catch (error) {
        // A refusal becomes the reply its family would send, so the app sees a code and not an
        // exception.
        return family.failure(error as Refusal)
      }
    }
    // One fate is used up per request, and with none left the request goes through. `lost` lets
    // the backend act but drops its answer, `unheard` never reaches it, and `late` is put aside
    // for the test to run. The app cannot tell them apart: it gets -102 each time.
    const fate = fates.shift()
    if (fate === 'late') late.push(answer)
    if (fate === 'lost') answer()
    if (fate) return { code: -102 }
    // The round trip through JSON drops undefined fields and leaves the app with copies, as a
    // network would; otherwise the store would share objects with the backend's model.
    const sent = JSON.parse(JSON.stringify(await answer()))
    // A detour runs after the backend has acted, so a reply replaced by a refusal code does not
    // undo what was done. Without a detour, or when it returns nothing, the reply goes on as it
    // was.
    return (await detours.shift()?.(sent)) ?? sent
  })
  loseSession = async () => {
    // The old id is cleared first, so that the new session is asked for without it. The store must
    // get the new id as well, or app and network would disagree.
    sessionId = ''
    sessionId = (await orderingApi.initSession({})).data!.sessionId
    store.dispatch(doUpdateInitialData({ sessionId }))
  }

  provideCartSteps({ refreshOffers: async () => {}, applyAppendCart, selectBookingTime })
  DataControl.setValues('saleMode', 1)
  const body = { geoLocation: { lat: '31.23518', lng: '121.48042' } }
  const started = (await orderingApi.combineDelivery({ body })).data!
  sessionId = started.sessionId
  store.dispatch(doResetCartData())
  store.dispatch(doResetMenuData())
  store.dispatch(doUpdateInitialData({ sessionId, userInfo: { token, userCode: 'first' } }))
  store.dispatch(formatCartData(asInitial(started)))
  store.dispatch(
    manipulationMenuLabelFilter({ code: 0, data: started.dataMenu!.menuLabel }, true, started.dataMenu),
  )
})

test('a plus changes counts and totals to the fen, and no list of the menu', async () => {
  const { showMenuClassList, originFormatList } = menuState()
  await change({ linkId: salad, quantity: 2 }, { linkId: fries, quantity: 1 })

  const { cartInfo, foodInfo } = cartState()
  // The sum is taken from the cart's own lines, so the menu's total is checked against the cart
  // and not against a fixed price.
  const charged = cartInfo!.orderItems.reduce((sum, line) => sum + line.realPrice * line.quantity, 0)
  expect(menuState().productCountMap).toEqual({ [salad]: 2, [fries]: 1 })
  expect(menuState().totalPriceInfo).toMatchObject({ totalCount: 3, priceInfo: { originPrice: charged } })
  expect(foodInfo.foodList.map(({ nameCN }) => nameCN)).toEqual(['凯撒沙拉', '黄金薯条'])
  // These compare identity, not content: a rebuilt list with the same dishes would fail as well.
  expect(menuState().showMenuClassList).toBe(showMenuClassList)
  expect(menuState().originFormatList).toBe(originFormatList)
})

test('what was bought before leads the menu, until the next customer has bought nothing', async () => {
  const { length } = menuState().showMenuClassList
  const menuList = standardMenu.products.slice(0, 5).map(({ linkId, name }) => ({ linkId, showNameCn: name }))
  // Five dishes are sent and three are expected to show, with a button for the rest.
  detours.push(() => ({ code: 0, data: { menuData: [{ classId: '100', menuList }] } }))
  await store.dispatch(doGetYouLike(true))
  expect(menuState().showMenuClassList[0]).toMatchObject({ showMoreBtn: true, data: { length: 3 } })

  // The detour is used up, so the backend itself answers, and this member has ordered nothing yet.
  // The extra class must go, which brings the list back to its first length.
  await store.dispatch(doGetYouLike(true))
  expect(menuState().showMenuClassList).toHaveLength(length)
})

test('changes made at once wait for each other, and no older cart comes back', async () => {
  let arrive = () => {}
  let older: CartReply = {}
  // Keeps the first reply back until `arrive` is called, and remembers the cart in it, which has
  // the salad alone.
  detours.push((reply) => {
    older = reply.data as CartReply
    return new Promise((resolve) => (arrive = () => resolve(reply)))
  })
  const both = Promise.all([change({ linkId: salad, quantity: 1 }), change({ linkId: fries, quantity: 1 })])
  // Waits until the backend has handled the first change, because before that `arrive` still does
  // nothing.
  await vi.waitFor(() => expect(older.cart).toBeDefined())
  arrive()
  expect((await both).every(Boolean)).toBe(true)
  // Feeds the first reply in again after both changes are done. If it were accepted, the count
  // would fall from 2 to 1.
  store.dispatch(formatCartData(older))
  expect(menuState().totalPriceInfo.totalCount).toBe(2)
  expect(readRememberedCart().cartItems).toHaveLength(2)
})

test('a refused change takes back the count that was raised ahead of it', async () => {
  // Raises the count by hand, as happens in the menu before the answer is there. The refusal must
  // bring it back to what the cart holds, which is nothing.
  store.dispatch(doUpdateMenuData({ productCountMap: { [salad]: 1 } }))
  detours.push(() => ({ code: REFUSAL.CART_TOO_LARGE }))
  expect(await change({ linkId: salad, quantity: 1 })).toBe(false)
  expect(menuState().productCountMap).toEqual({})
  expect(toastInMiddle).toHaveBeenCalledWith('请去购物车减餐品哦~')
})

/** Puts another dish in the place of the first line. */
function editSalad(linkId: string) {
  const [line] = cartState().foodInfo.foodList
  // Takes one away from the old line and names that line in `replaces`. A line with quantity 1
  // disappears by this, while one with 2 keeps a dish.
  return change(
    { id: line.id, linkId: line.linkId, quantity: -1 },
    { linkId, quantity: 1, replaces: line.id },
  )
}

/** The ways to change a cart or an offer, and what each brings when nothing goes wrong. */
const ways = {
  'a plus': {
    // Each run starts with one salad in the cart, so a plus made exactly once ends at 2; a repeat
    // that counted twice would give 3.
    tap: () => change({ linkId: salad, quantity: 1 }),
    outcome: () => menuState().productCountMap[salad],
    once: 2,
  },
  'an edited line': {
    tap: () => editSalad(fries),
    outcome: () => menuState().productCountMap,
    once: { [fries]: 1 },
  },
  'a draw for V-gold': {
    async tap() {
      // The offers are read at the moment of the tap, so they must have been fetched before.
      const { vGoldList } = cartState().vGoldInfo
      return store.dispatch(getVGoldRedPacketReward(vGoldList[0], 0))
    },
    outcome: () => member().vGoldPackets?.length,
    once: 1,
  },
  'a move': {
    // Only the cart tells success here, because the move resolves to an object even when it got no
    // answer.
    tap: async () => (await bookLater()).cart,
    outcome: () => cartState().cartInfo?.time.bookingDate,
    once: evening,
  },
}

describe.each(Object.entries(ways))('%s without an answer is made once', (_way, { tap, outcome, once }) => {
  // The number is how often the customer has to tap. The app repeats an unanswered request once by
  // itself, so one bad fate is made up for within the first tap, while two use up both tries and
  // call for a second tap.
  test.each([
    ['its answer is lost', ['lost'], 1],
    ['it never arrives', ['unheard'], 1],
    ['its answer is lost for good', ['lost', 'lost'], 2],
    ['it does not arrive at the second try either', ['unheard', 'unheard'], 2],
    ['it arrives after the customer has given up', ['late', 'late'], 2],
  ] as const)('when %s', async (_case, given, taps) => {
    await change({ linkId: salad, quantity: 1 })
    await store.dispatch(queryVGoldRedPacketInfo())
    // Copied, because the network shifts fates off the list while the cases are shared by all
    // ways.
    fates = [...given]
    let tapped = 1
    while (!(await tap())) {
      tapped++
      // Lets the requests given up on reach the backend before the next tap. Taking them out with
      // splice makes each of them run once.
      for (const arrive of late.splice(0)) arrive()
    }
    expect([tapped, outcome()]).toEqual([taps, once])
    // One message for each failed tap, and none for a repeat that worked.
    expect(toastInMiddle).toHaveBeenCalledTimes(taps - 1)
  })
})

test('a plus that was made unseen is no hindrance to the next one', async () => {
  // Both tries reach the backend, so the salad is in its cart although the app was never told.
  fates = ['lost', 'lost']
  await change({ linkId: salad, quantity: 1 })
  await change({ linkId: fries, quantity: 1 })
  // The answer to the fries shows the salad too, once and not twice. The next plus is a new wish
  // and must count, which gives 2.
  expect(menuState().productCountMap).toEqual({ [salad]: 1, [fries]: 1 })
  await change({ linkId: salad, quantity: 1 })
  expect(menuState().productCountMap).toEqual({ [salad]: 2, [fries]: 1 })
})

test('a line that was edited unseen is not edited once more, and is then shown', async () => {
  await change({ linkId: salad, quantity: 1 })
  fates = ['lost', 'lost']
  await editSalad(fries)
  // The backend has already put fries in the line's place, so this edit names a line that is gone.
  // It has to fail and not add a soup beside the fries.
  expect(await editSalad(linkIdOf('罗宋汤'))).toBe(false)
  // The true cart may reach the menu only after the edit has resolved, hence the wait.
  await vi.waitFor(() => expect(menuState().productCountMap).toEqual({ [fries]: 1 }))
})

const submit = () => {
  // Total and revision are those of the cart on the screen, which lets the backend notice when its
  // own cart has moved on.
  const { id, total, revision } = cartState().cartInfo!
  return doSubmitOrder({ cartId: id, total, revision })
}

test('a dish that was changed unseen, at the same price, is not ordered before it was seen', async () => {
  await change({ linkId: salad, quantity: 2 })
  fates = ['late', 'late']
  await editSalad(linkIdOf('奥尔良风味烤翅'))
  // Both tries arrive after the app has given up, yet the dish is swapped only once.
  for (const arrive of late) arrive()
  // The total is the same before and after, so the price alone would not show the change. The
  // refusal brings the current cart, and once that has been taken in the second submit goes
  // through.
  expect(await submit()).toMatchObject({
    code: REFUSAL.SUBMIT_PRICE_CHANGED,
    data: { cart: { total: 7500 } },
  })
  expect((await submit()).code).toBe(0)
})

test('an unheard answer that brought nothing new does not keep the customer from ordering', async () => {
  await change({ linkId: salad, quantity: 2 })
  // Only a refresh is lost. It changes nothing in the backend, so the revision on the screen still
  // holds.
  fates = ['lost', 'lost']
  await store.dispatch(doRefreshCart())
  expect((await submit()).code).toBe(0)
})

test('a cart that became an order unseen, and is changed, keeps its V-gold, and is one order in the end', async () => {
  await change({ linkId: salad, quantity: 2 })
  await store.dispatch(doUpdateVGold({ vGoldRuleId: 'VG500' }))
  member().points = 500
  fates = ['lost', 'lost']
  // The order is made, but the app does not know it and still believes it has an open cart.
  await submit()
  await change({ linkId: fries, quantity: 1 })
  expect(cartState().promotionItemsInfo.vGoldPromotions).toMatchObject([{ vGoldCode: 'VG500' }])
  expect((await submit()).code).toBe(0)
  // Sorted, because only the states matter: the unseen order is cancelled and one unpaid order is
  // left.
  expect(
    chain.orders
      .of(member())
      .map((order) => chain.orders.stage(order))
      .sort(),
  ).toEqual(['cancelled', 'unpaid'])
})

test.each([
  ['is not cancelled by', false],
  ['and paid does not come back with', true],
])('an order that the customer has found by another way %s the next cart', async (_, isPaid) => {
  await change({ linkId: salad, quantity: 2 })
  fates = ['lost', 'lost']
  await submit()
  const [order] = chain.orders.of(member())
  const { session } = chain.signIn('13800000001')
  // Asked from a second session of the same member. The brand has to be given, since without it
  // the list would find no order.
  const asked = { session, headers: {}, params: { token: session.token, brand: brandOf(order) } }
  // Being listed marks the order as known, which is what keeps the next cart from cancelling it.
  orderListApi(chain).routes['POST /order/queryOrderList'](asked as unknown as Call)
  if (isPaid) chain.orders.pay(order, { payType: 'WXPAY', name: '微信支付', amount: order.bill.total })
  await change({ linkId: fries, quantity: 1 })
  expect(chain.orders.stage(order)).toBe(isPaid ? 'paid' : 'unpaid')
  // While the order is unpaid its salads come back into the cart beside the fries. Once it is paid
  // the new cart holds the fries alone.
  expect(menuState().productCountMap).toEqual({ ...(!isPaid && { [salad]: 2 }), [fries]: 1 })
})

test('what waits behind a lost change goes with it, and the customer is told once', async () => {
  // Two fates are enough only if the second change is never sent by itself: the first one uses
  // both for its two tries, and a request of the fries' own would succeed.
  fates = ['unheard', 'unheard']
  const both = [salad, fries].map((linkId) => change({ linkId, quantity: 1 }))
  expect(await Promise.all(both)).toEqual([false, false])
  expect(menuState().productCountMap).toEqual({})
  expect(vi.mocked(toastInMiddle).mock.calls).toEqual([['网络异常（-102 超时）']])
})

test('a service that knows no numbers is asked for the cart, and makes no change twice', async () => {
  // Without `changes` the app cannot have a repeat recognised, so it must not simply send the
  // change again.
  store.dispatch(doUpdateCartData({ cartInfo: { ...cartState().cartInfo!, changes: undefined } }))
  fates = ['lost']
  // The change was made, but the app cannot be sure of that and reports false. The cart it asks
  // for afterwards shows the salad once.
  expect(await change({ linkId: salad, quantity: 1 })).toBe(false)
  expect(menuState().productCountMap).toEqual({ [salad]: 1 })
  expect(toastInMiddle).toHaveBeenCalledWith('网络异常，暂时无法确认是否成功，请查看后再操作')
})

test('header and menu follow a move that was made unseen, and the customer is told', async () => {
  await change({ linkId: salad, quantity: 1 })
  fates = ['lost', 'lost']
  expect((await bookLater()).cart).toBeUndefined()
  // The line is known by the id that it had before.
  await change({ id: cartState().foodInfo.foodList[0].id, linkId: salad, quantity: 1 })
  expect(menuState().productCountMap).toEqual({ [salad]: 2 })
  // Called a single time, although the move itself went unseen and was discovered only through the
  // next change.
  expect(applyAppendCart).toHaveBeenCalledTimes(1)
  expect(toastInMiddle).toHaveBeenLastCalledWith(expect.stringContaining('已换到'))
})

test('a dish that cannot come along is named also when the answer is lost', async () => {
  await change({ linkId: salad, quantity: 2 }, { linkId: fries, quantity: 1 })
  // Sold out in every store, so the test need not know which one the session has chosen.
  for (const { soldOut } of chain.stores) soldOut.add(fries)
  // The move is made and its first answer dropped. The dish left behind must still be named,
  // although by then it is no longer in the cart.
  detours.push(() => ({ code: -102 }))
  const { invalidItems } = await bookLater()
  expect(invalidItems).toMatchObject([{ nameCN: '黄金薯条', quantity: 1 }])
})

test('a move after the session has ended takes the lines along', async () => {
  await change({ linkId: salad, quantity: 2 })
  // The new session has no cart, so the salads must come from what the app still holds.
  await loseSession()
  expect((await bookLater()).cart).toBeDefined()
  expect(menuState().productCountMap).toEqual({ [salad]: 2 })
})

test.each([
  ['the card', () => store.dispatch(doUsePrime(false))],
  ['V-gold', () => store.dispatch(doUpdateVGold({ vGoldRuleId: 'VG500' }))],
])('%s can still be chosen after the session has ended', async (_case, choose) => {
  // The choice is made on a session without a cart, which therefore has to be built again first;
  // the count shows that no line was lost or doubled on the way.
  await change({ linkId: salad, quantity: 2 })
  await loseSession()
  expect(await choose()).toBeTruthy()
  expect(menuState().productCountMap).toEqual({ [salad]: 2 })
})

test('a cart that the server has forgotten is made again with its V-gold, and the change finds its line there', async () => {
  await change(
    { linkId: linkIdOf('葡式蛋挞'), quantity: 2 },
    { linkId: salad, quantity: 2 },
    { linkId: fries, quantity: 2 },
  )
  const [tarts, salads] = cartState().foodInfo.foodList
  // Removing the first line makes places in the old cart differ from those in the cart made anew,
  // so a line cannot be found again by its old place.
  await change({ id: tarts.id, linkId: tarts.linkId, quantity: -2 })
  await store.dispatch(doUpdateVGold({ vGoldRuleId: 'VG500' }))
  await loseSession()

  await change({ id: salads.id, linkId: salad, quantity: -1 })
  // One salad fewer and both fries kept shows that the change hit the line that was meant, not one
  // that merely took over its id or place.
  expect(menuState().productCountMap).toEqual({ [salad]: 1, [fries]: 2 })
  expect(cartState().promotionItemsInfo.vGoldPromotions).toMatchObject([{ vGoldCode: 'VG500' }])
})

test('what was ordered comes back neither with the next plus nor with the next visit', async () => {
  await change({ linkId: salad, quantity: 2 })
  const { id, total } = cartState().cartInfo!
  expect((await doSubmitOrder({ cartId: id, total })).code).toBe(0)
  // The lines must be forgotten as soon as the order is placed, because the next visit would
  // otherwise fill the cart with them again.
  expect(readRememberedCart().cartItems).toEqual([])

  await change({ linkId: fries, quantity: 1 })
  expect(menuState().productCountMap).toEqual({ [fries]: 1 })
})

// The last column is how many lines stay remembered. After a failure that says nothing about the
// cart they are kept for another try; a refusal by the service is final and clears them.
test.each([
  ['a time-out', -102, 1],
  ['no connection', -101, 1],
  ['a gateway that is down', 502, 1],
  ['a risk check that is given up', 5910060, 1],
  ['a refusal', REFUSAL.STORE_UNAVAILABLE, 0],
])('the remembered lines after a re-creation that meets %s', async (_case, code, left) => {
  await change({ linkId: salad, quantity: 1 })
  detours.push(() => ({ code }))
  await store.dispatch(
    reCreateCartByPre({ ...placeOfCart(cartState().cartInfo!), order: readRememberedCart() }),
  )
  expect(readRememberedCart().cartItems).toHaveLength(left)
})

test("another customer's remembered cart, and one of an older make, count as none", async () => {
  await change({ linkId: salad, quantity: 1 })
  // Only the user code changes and the storage stays as it was, so the lines must be tied to the
  // customer who made them.
  store.dispatch(doUpdateInitialData({ userInfo: { userCode: 'second' } }))
  expect(readRememberedCart().cartItems).toEqual([])

  // From nothing at all to a list whose entries lack what a line needs; reading any of these must
  // give an empty cart and must not throw.
  for (const stored of [null, 'text', { shopCartItems: 5 }, { shopCartItems: [null, { linkId: salad }] }]) {
    setStorageSync('SHOPPING_CART_ITEMS_DELIVERY', stored)
    expect(readRememberedCart().cartItems).toEqual([])
  }
})

// The two codes differ by a single zero, so the code has to be compared as a whole: only the
// longer one asks for a time.
test.each([
  [100090014, 1],
  [10090014, 0],
])('the refusal %i opens the choice of a time %i times', async (code, times) => {
  detours.push(() => ({ code }))
  await change({ linkId: salad, quantity: 1 })
  expect(selectBookingTime).toHaveBeenCalledTimes(times)
})
