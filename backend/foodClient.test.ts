/*
 * Drives the app's ordering code from the menu to the cart against a backend and checks the cart
 * that comes back. Before each test a new backend is created, the member signs in to it and
 * ordering starts again, so carts and sold-out marks do not carry over. No product page is drawn:
 * adding or editing leaves its parameters in componentsData, and the test calls their onConfirm
 * with the choices a customer would make. Cart prices are in hundredths of the displayed amounts,
 * so 69 on a page is 6900 in a line.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { layoutService } from '@/common/base-core/layoutService'
import { nav } from '@/common/base-core/nav'
import { sumOf } from '@/common/base-core/number'
import { store } from '@/common/base-core/store/store'
import { clearStorageSync } from '@/platform/storage'
import { addressLocation } from '@/qv/address/core/addressLocation'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { onCouponSelect } from '@/qv/ordering/discount/couponService'
import { productActions } from '@/qv/ordering/menu/productActions'
import type { BogoOffer } from '@/qv/ordering/order-offers/BogoMealLayer'
import { oneLessOf } from '@/qv/ordering/order-offers/smart-order/gaps'
import { addFood, editCartLine } from '@/qv/ordering/services/foodService'
import { initService } from '@/qv/ordering/services/start/initService'
import { setInitialParam } from '@/qv/ordering/services/start/setInitialParam'
import { doUpdateCart, doUsePrime } from '@/qv/ordering/state/cart/actions'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { menuState } from '@/qv/ordering/state/menu/slice'
import type { ItemChange } from '@/qv/ordering/wire/cart'
import { connectApp } from './testing/connectApp'
import '@/qv/ordering/state/reduxPages'
import { formatData } from '@/qv/product-detail/customise/comboState'
import { getterDisplayedPrices } from '@/qv/product-detail/customise/confirm'
import { formattingMealData } from '@/qv/product-detail/model/meal/mealData'
import { condimentsOf, entryOf, type Lines, linesOfChoices } from '@/qv/product-detail/model/portion'
import { jumpComboView } from '@/qv/product-detail/state/jumps'
import type { ComboConfirmPayload, MealConfirmPayload } from '@/qv/product-detail/state/openParams'
import { componentsData } from '@/qv/product-detail/state/slice'
import { issue } from './model/offers/issue'
import { dishNamed } from './model/products'
import { createBackend } from './server'

// The app's way from a product to the cart against the backend, over HTTP; the tests stand in for the product pages.
const server = await vi.hoisted(async () => (await import('./testing/listen')).listen())
vi.mock('@/qv/ordering/core/loading/OrderingLoading', () => ({ OrderingLoading: () => null }))

let backend = createBackend()

// A fixed noon keeps results that depend on the date the same from run to run. Only Date is faked:
// the timers stay real for the HTTP calls and waitFor, and shouldAdvanceTime lets the clock move
// on.
vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-06-10T12:00:00'), shouldAdvanceTime: true })
// Passed as a function because beforeEach replaces the backend; the server must reach the current
// one.
connectApp(server, () => backend)
for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {})
vi.spyOn(addressLocation, 'getCurrentLatLon').mockResolvedValue({ latitude: 31.23518, longitude: 121.48042 })
const toast = vi.spyOn(layoutService, 'toast').mockImplementation((() => {}) as never)
const tip = vi.spyOn(DataControl, 'openTipLayer').mockResolvedValue()
const navigateTo = vi.spyOn(nav, 'navigateTo').mockResolvedValue(undefined as never)
/**
 * Stands in for the popup's layer. Opening it is only recorded, and the test reads the parameters
 * from componentsData.
 */
const combo_view_ref = { openAction: vi.fn() }

beforeEach(async () => {
  await backend.close()
  backend = createBackend()
  // The sign-in has to follow the creation of the backend, since the token comes from that
  // backend's own session.
  const { token, member } = backend.model.signIn('13800000001').session
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue({
    token,
    su: { userCode: member.userCode, id: member.userCode },
  })
  clearStorageSync()
  // Storage, user and parameters are settled first, because the restart loads the menu and cart
  // that foodOf and lines read.
  setInitialParam({})
  await initService.restart()
  // Comes after the restart so that calls made while starting do not count. mockClear forgets the
  // calls but keeps the replaced implementations.
  for (const spy of [toast, tip, navigateTo, combo_view_ref.openAction]) spy.mockClear()
  jumpComboView.cancel()
})

/**
 * Looks the product up again on each call, so a changed price or sold-out mark is seen. The result
 * is undefined for a product that is not on the menu, despite the exclamation mark.
 */
const foodOf = (linkId: string) =>
  menuState()
    .originFormatList.flatMap(({ menuOriginList }) => menuOriginList)
    .find((item) => item.linkId === linkId)!
/**
 * The extra fields come last and so can override the defaults.
 */
const add = (linkId: string, more = {}) =>
  addFood({ food: foodOf(linkId), screen: 'MENU', isMinPlus: true, combo_view_ref, ...more })
const lines = () => cartState().foodInfo?.foodList ?? []
/**
 * Polls, since the cart arrives some time after a confirmation returns. The whole list is compared
 * in order, so an unexpected extra line fails as well.
 */
const cartHolds = (...expected: [name: string, quantity: number, price: number][]) =>
  vi.waitFor(() =>
    expect(lines().map(({ nameCN, quantity, realPrice }) => [nameCN, quantity, realPrice])).toEqual(expected),
  )
/**
 * Plays the customer's press on the popup's button. With no popup open it does nothing, and the
 * failure shows up in the cart check that follows.
 */
const confirmPopup = (selectProductItemArr: Lines, comboCount: number) =>
  componentsData().combo?.onConfirm?.({ selectProductItemArr, comboCount } as ComboConfirmPayload)

test('a pizza is customised, added twice, opened again with its choices and changed', async () => {
  // Two taps at once must open a single popup. The jump holds back one that follows closely, which
  // is why later openings are preceded by jumpComboView.cancel().
  await Promise.all([add('10403'), add('10403')])
  expect(combo_view_ref.openAction).toHaveBeenCalledOnce()
  const pizza = componentsData().combo!.detailInfo!
  const pineapple = backend.model.product('10403')!.extras.find(({ name }) => name === '菠萝')!
  // Quantity 0 leaves out a topping that belongs to the pizza, and 2 orders an extra twice; the
  // reopened line shows them as (去)菠萝 and 多加培根*2.
  const condimentItems = [
    { linkId: pineapple.linkId, quantity: 0 },
    { linkId: '9003', quantity: 2 },
  ]
  confirmPopup(linesOfChoices(pizza, { linkId: '10403-crust3-size1', condimentItems }), 2)
  // The price is for one pizza although the line holds two: 7500, 1200 for the crust and 1800 for
  // the double extra make 10500.
  await cartHolds(['夏威夷风光比萨', 2, 7500 + 1200 + 1800])

  jumpComboView.cancel()
  await editCartLine(lines()[0], { combo_view_ref })
  const [portion] = componentsData().combo!.updateInfo!.data!
  expect(portion.specsInfo).toBe('芝心/9寸/多加培根*2/(去)菠萝')
  // Goes back to the first crust but keeps the other choices, so only the 1200 falls away and 9300
  // remains. The count of 1 given here does not change the line, which still holds two.
  confirmPopup([pizza.roundList[0].itemList[0], ...condimentsOf(portion)], 1)
  await cartHolds(['夏威夷风光比萨', 2, 7500 + 1800])
  // The map counts pieces, not lines: one line with two pizzas gives 2.
  expect(menuState().productCountMap['10403']).toBe(2)
})

test("the card's price is shown for the copy that has it: the first in the cart, and that one when it is edited", async () => {
  const [steak, thin] = ['10406', '10406-crust2-size1']
  // Works out the price from the popup's parameters with the page's own functions, so it is the
  // amount a customer would read.
  const popup = () => {
    const params = componentsData().combo!
    const state = formatData(params, params.detailInfo!)
    const confirm = (linkId = thin) => confirmPopup(linesOfChoices(params.detailInfo!, { linkId }), 1)
    return { price: getterDisplayedPrices(state).main?.amount, confirm }
  }
  // Waits for the opening, then cancels the jump's hold so that the next one in the test gets
  // through.
  const open = async (opening: Promise<void>) => {
    await opening
    jumpComboView.cancel()
    return popup()
  }
  const first = await open(add(steak))
  expect(first.price).toBe(69)
  first.confirm()
  await cartHolds(['黑椒牛柳比萨', 1, 6900])

  expect((await open(editCartLine(lines()[0], { combo_view_ref }))).price).toBe(69)
  // The cart already has the copy at 69, so this one must be offered at 88.
  const second = await open(add(steak))
  expect(second.price).toBe(88)
  second.confirm()
  await cartHolds(['黑椒牛柳比萨', 1, 6900], ['黑椒牛柳比萨', 1, 8800])
  for (const [index, price] of [69, 88].entries())
    expect((await open(editCartLine(lines()[index], { combo_view_ref }))).price).toBe(price)
  // They differ in nothing else, so the card's minus need not ask which one is meant.
  await productActions('MENU').onMinus(foodOf(steak))
  // The copy at the full price went and the one at the card's price stayed.
  await cartHolds(['黑椒牛柳比萨', 1, 6900])

  const third = await open(add(steak))
  third.confirm()
  await cartHolds(['黑椒牛柳比萨', 1, 6900], ['黑椒牛柳比萨', 1, 8800])
  const edited = await open(editCartLine(lines()[0], { combo_view_ref }))
  // The card's price stays with the edited line and the new crust is added to it: 6900 and 1200
  // make 8100, while the other line remains at 8800.
  edited.confirm('10406-crust3-size1')
  await cartHolds(['黑椒牛柳比萨', 1, 6900 + 1200], ['黑椒牛柳比萨', 1, 8800])
})

test('the menu says what is charged when the card is left out of the order', async () => {
  expect([foodOf('10406').price, foodOf('10406').primeLabel]).toEqual(['69', '首份卡价'])
  // The menu's prices follow only after the dispatch has returned, hence the polling below.
  await store.dispatch(doUsePrime(false))
  await vi.waitFor(() =>
    expect([foodOf('10406').price, foodOf('10406').primeLabel]).toEqual(['88', '尊享卡价']),
  )
})

test('a set meal and a half-and-half pizza come back from their pages', async () => {
  await add('10208')
  const { detailInfo, onConfirm } = componentsData().meal!
  // Fills the rounds with the choices the meal starts with, as if the customer confirmed the page
  // untouched.
  const { selectedRoundList } = formattingMealData({ detailInfo: detailInfo! })
  onConfirm?.({ ...detailInfo, roundList: selectedRoundList } as unknown as MealConfirmPayload)
  await cartHolds(['三人分享餐', 1, 20800])

  await add('10301')
  const page = componentsData().doublePizza!
  // The two halves are passed as condiments of the base 10301, one of each. They add 600 to 8900,
  // which makes 9500.
  const condimentItems = ['10401', '10402'].map((linkId) => ({ linkId, quantity: 1 }))
  page.onConfirm?.(linesOfChoices(page.detailInfo!, { linkId: '10301', condimentItems }), page.detailInfo!)
  await cartHolds(['三人分享餐', 1, 20800], ['随心双拼比萨', 1, 8900 + 600])
  // These two open pages of their own through navigateTo instead of the popup, in the order they
  // were added.
  expect(navigateTo.mock.calls.map(([name]) => name.split('/').at(-1))).toEqual(['meal', 'doublePizza'])
})

test('without choices a tap adds at once, the first time the minimum', async () => {
  // The first tap brings two tarts, the minimum, and the second one more, which makes three. The
  // set 10213 goes straight in as well, having nothing to choose.
  await add('11112')
  await add('11112')
  await add('10213')
  await cartHolds(['葡式蛋挞', 3, 1800], ['解馋小食三件套', 1, 4900])
})

test('a count shown ahead of the cart goes back when the request fails', async () => {
  backend.trouble.ask('/cart/confirm', { error: { code: '500' } })
  // Not awaited yet: the count has to be read while the request is still on its way, before the
  // failure takes it back.
  const adding = add('10803', { flyPoint: () => {} })
  expect(menuState().productCountMap['10803']).toBe(1)
  await adding
  expect(menuState().productCountMap['10803'] ?? 0).toBe(0)
})

// Tarts come in twos at least.
test.each([
  ['黄金薯条', '+-', []],
  ['黄金薯条', '++-+-', [1]],
  ['葡式蛋挞', '+-+', [2]],
])('taps are quicker than the cart, and all count: %s %s', async (name, taps, left) => {
  const { onPlus, onMinus } = productActions('MENU')
  const dish = foodOf(dishNamed(name))
  // map starts the taps one after another without waiting for the cart in between. For the fries,
  // ++-+- comes to 1+1-1+1-1, so one is left, while +- leaves no line.
  await Promise.all([...taps].map((tap) => (tap === '+' ? onPlus : onMinus)(dish)))
  expect(lines().map(({ quantity }) => quantity)).toEqual(left)
})

test('a product that has just sold out opens nothing and says why', async () => {
  // The menu was loaded before this mark was set, so the app still takes the pizza for available
  // and learns otherwise only on adding it.
  for (const each of backend.model.stores) each.soldOut.add('10403')
  await add('10403')
  expect(combo_view_ref.openAction).not.toHaveBeenCalled()
  // The message may come as a toast or as a tip, so the calls of both are searched.
  expect(JSON.stringify([toast.mock.calls, tip.mock.calls])).toContain('夏威夷风光比萨已售罄')
})

// One of each way into the cart: 10403 goes through the popup, 10803 is added at once.
test.each(['10403', '10803'])(
  'a dish that turns out to be sold out says so where it stands: %s',
  async (linkId) => {
    const shown = () => menuState().showMenuClassList.flatMap(({ data }) => data.map((item) => item.linkId))
    const before = shown()
    for (const each of backend.model.stores) each.soldOut.add(linkId)
    await add(linkId)
    await vi.waitFor(() => expect(foodOf(linkId).isSoldOut).toBe(true))
    // The dish is marked but neither removed nor moved: the list keeps its order.
    expect(shown()).toEqual(before)
  },
)

test("the card's minus takes off what its plus has added, in whatever number, and nothing that an offer has brought", async () => {
  const [salad, bread, fries, shrimps] = ['凯撒沙拉', '蒜香面包', '黄金薯条', '凤尾虾'].map(dishNamed)
  const cart = vi.spyOn(DataControl, 'openShopCartLayer').mockReturnValue()
  const { onPlus, onMinus, onPressNum } = productActions('MENU')
  await add(salad, { quantity: 2 })
  // The promotion code makes this bread a trade-up, and the coupon applied next brings the fries.
  // Neither line comes from a plus on the card.
  const items = [{ linkId: bread, quantity: 1, promotionCode: 'TU1001' }]
  await store.dispatch(doUpdateCart({ screen: 'MENU', items }))
  await onCouponSelect({ product: { discountCode: 'QV1000010003' }, apply: true })
  const kept = lines().map(({ nameCN, quantity, realPrice = 0 }) => [nameCN, quantity, realPrice] as const)
  expect(kept.map(([name]) => name)).toEqual(['凯撒沙拉', '蒜香面包', '黄金薯条'])
  // Plus adds a piece of the customer's own and the first minus takes that one off again. The
  // second minus finds only the offer's piece and opens the cart instead of removing it.
  for (const dish of [bread, fries].map(foodOf)) {
    await onPlus(dish)
    await onMinus(dish)
    expect(cart).not.toHaveBeenCalled()
    await onMinus(dish)
    expect(cart).toHaveBeenCalledOnce()
    cart.mockClear()
  }
  // The number is a change and not a total, so 5 followed by -4 leaves one.
  await onPressNum(foodOf(shrimps), 5)
  await onPressNum(foodOf(shrimps), -4)
  await cartHolds(...kept.map((line) => [...line] as [string, number, number]), ['凤尾虾', 1, 2590])
})

test('minus in the smart order leaves the later lines of the dish, from a trade-up or a coupon, alone', async () => {
  const change = (...items: ItemChange[]) => store.dispatch(doUpdateCart({ screen: 'MENU', items }))
  const [salad, bread, fries] = ['凯撒沙拉', '蒜香面包', '黄金薯条'].map((name) => ({
    linkId: dishNamed(name),
  }))
  await change({ ...salad, quantity: 2 }, { ...bread, quantity: 1 }, { ...fries, quantity: 1 })
  await change({ ...bread, quantity: 1, promotionCode: 'TU1001' })
  await onCouponSelect({ product: { discountCode: 'QV1000010003' }, apply: true })
  // Three lines were put in by hand, and the trade-up and the coupon add a second one each for
  // bread and fries.
  expect(lines()).toHaveLength(5)

  // Each step is awaited because oneLessOf works from the cart as it stands after the one before.
  // What remains is the trade-up bread at 900 and the coupon's fries at 0.
  for (const dish of [bread, fries]) await change(oneLessOf(dish, cartState().cartInfo?.items))
  await cartHolds(['凯撒沙拉', 2, 3200], ['蒜香面包', 1, 900], ['黄金薯条', 1, 0])
})

test.each([
  ['at a fixed price', 'G1002'],
  ['at a fixed price, with wishes', 'C1012'],
  ['with a second one for nothing', 'C1011'],
])('a large dish %s costs what the button says', async (_terms, activityId) => {
  const member = backend.model.members.find('13800000001')!
  const { code } = issue(member, activityId, backend.model.now())
  // The popup parameters of an earlier test may still be here, so the wait below looks for a
  // different object and not just for one that exists.
  const before = componentsData().combo
  // Chooses the first dish as soon as the offer's layer is asked to open, in place of a customer.
  const bogo = { openAction: ({ dishes }: BogoOffer) => dishes[0].onChoose() }
  vi.spyOn(DataControl, 'getLayer').mockImplementation((name) =>
    name === 'bogoMealLayer' ? (bogo as never) : undefined,
  )
  await onCouponSelect({ product: { discountCode: code }, apply: true })
  await vi.waitFor(() => expect(componentsData().combo).not.toBe(before))
  const params = componentsData().combo!
  const detail = params.detailInfo!
  // Takes the last item of the first round as the large choice, and feeds it back as updateInfo so
  // that the displayed price is worked out for it.
  const chosen = linesOfChoices(detail, { linkId: detail.roundList[0].itemList.at(-1)!.linkId! })
  const { main } = getterDisplayedPrices(
    formatData({ ...params, updateInfo: { data: [entryOf(chosen)] } }, detail),
  )
  confirmPopup(chosen, 1)
  await vi.waitFor(() => expect(lines()).not.toHaveLength(0))
  // Adds up the lines, because an offer with a second dish can bring more than one, and multiplies
  // the displayed amount by 100 to match the cart's unit.
  expect(sumOf(lines(), ({ realPrice = 0 }) => realPrice)).toBe(main!.amount * 100)
})
