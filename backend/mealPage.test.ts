import { afterEach, expect, test, vi } from 'vitest'
import { layoutService } from '@/common/base-core/layoutService'
import { AI } from '@/qv/product-detail/meal/mealState'
import { type MealScreen, SetMealPageLogic } from '@/qv/product-detail/meal/SetMealPageLogic'
import { formatMealDetailInfo, formatPromotionRounds } from '@/qv/product-detail/model/detail'
import { mealItemsOf } from '@/qv/product-detail/model/meal/mealChoices'
import type { RealTimeCalculate } from '@/qv/product-detail/model/meal/promotion'
import { usualLines } from '@/qv/product-detail/model/portion'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import type { MealConfirmPayload, MealParams } from '@/qv/product-detail/state/openParams'
import { componentsData } from '@/qv/product-detail/state/slice'
import { livePrice, productDetail } from './api/ordering/products'
import { Chain } from './model/chain'
import { makeLine } from './model/lines'

// The set-meal page's operations on the backend's set meals; the tests stand in for its screen and the popup.
vi.mock('@/common/network/ab/getAbTest', () => ({ getAbTest: async () => ({ version: '' }) }))

// What tells when the network is back.
vi.stubGlobal('window', new EventTarget())

const chain = new Chain(Date.now)
const counter = { chain, store: { ...chain.stores[0], soldOut: new Set<string>() } }
const display = { pictureUrl: (path: string) => path }
const toasts = vi.spyOn(layoutService, 'toast').mockReturnValue(undefined as never)
const lastToast = () => (toasts.mock.lastCall?.[0] as { message: string } | undefined)?.message

const realTimeCalculate: RealTimeCalculate = async (request) => {
  const reply = livePrice(counter, request)
  return { ...reply, formattedPromotionRounds: formatPromotionRounds(reply.superComboPromotion, display) }
}

let close = () => {}
afterEach(() => {
  close()
  toasts.mockClear()
})

function open(linkId: string, params: MealParams = {}, change = (detail: ProductDetail) => detail) {
  const detail = change(formatMealDetailInfo(productDetail(counter, linkId, { holdsCard: false }), display))
  const onConfirm = vi.fn<(meal: MealConfirmPayload) => void>()
  const page = new SetMealPageLogic({ realTimeCalculate, onConfirm, ...params }, detail)
  function takeAsItComes() {
    const { detailInfo: productDetail, onConfirm } = componentsData().combo!
    const lines = usualLines(productDetail!)
    onConfirm!({
      selectProductItemArrayList: [lines],
      selectProductItemArr: lines,
      specsArr: '',
      comboCount: 1,
      productDetail: productDetail!,
      stopAddToCart: false,
    })
  }
  const screen = {
    scrollToRoundChoice: vi.fn(),
    animationPlayRunning: vi.fn(),
    triggerMergeGroupFlash: vi.fn(),
    fly: vi.fn(),
    comboView: () => ({ openAction: takeAsItComes }),
    singleLayer: () => null,
    askToSignIn: vi.fn(async () => true),
    leave: vi.fn(),
  } satisfies MealScreen
  close = page.init(screen)
  const state = page.draft.getState
  const item = (name: string) =>
    state()
      .mealList.flatMap(({ itemList }) => itemList)
      .find(({ nameCn }) => nameCn === name)!
  return {
    page,
    screen,
    state,
    item,
    onConfirm,
    add(...names: string[]) {
      for (const name of names) page.onPlus(item(name))
    },
    plate: () => state().selectedMeals.map(({ entry }) => entry?.nameCn),
    priced: () => vi.waitFor(() => expect(state().superMealPriceStatus).toBe('confirmed'), { interval: 1 }),
    async cartPrice() {
      await page.onConfirm({})
      const mealItems = mealItemsOf(onConfirm.mock.lastCall![0].roundList)
      return String(makeLine(chain, counter.store, { linkId, mealItems }, { member: false }).unitPrice / 100)
    },
  }
}

test.each([
  ['with a fixed dish', '10204', ['菲力牛排', '奶油蘑菇汤', '芒果冰沙']],
  ['with its defaults', '10208', []],
  ['by count', '10215', ['香辣鸡翅', '香辣鸡翅', '黄金鸡块', '提拉米苏']],
  ['priced live', '10216', ['海陆至尊比萨', '西冷牛排', '可乐']],
])('the footer of a set meal %s shows the price of its cart line', async (_case, linkId, dishes) => {
  const meal = open(linkId)
  meal.add(...dishes)
  await meal.priced()
  expect(meal.state().footer.shownPrice).toBe(await meal.cartPrice())
})

test('below its minimum amount a set meal shows that amount, and says what is missing', async () => {
  const { page, state, onConfirm } = open('10217')
  const [cheapest] = state()
    .mealList.flatMap(({ itemList }) => itemList)
    .toSorted((one, other) => one.showPriceInfo.originPrice - other.showPriceInfo.originPrice)
  page.onPlus(cheapest)
  await page.onConfirm({})
  expect(state().footer).toMatchObject({ shownPrice: '80', struckPrice: undefined })
  expect(lastToast()).toBe(`还差 ￥${(8000 - state().footer.price.sale) / 100}，才可加入购物车`)
  expect(onConfirm).not.toHaveBeenCalled()
})

test('an overtaken live price is dropped, and a failed one is asked for again before anything is added', async () => {
  const answers: ((isAnswered: boolean) => void)[] = []
  const meal = open('10216', {
    realTimeCalculate: async (request) =>
      (await new Promise((resolve) => answers.push(resolve))) ? realTimeCalculate(request) : undefined,
  })
  meal.add('海陆至尊比萨', '可乐')
  answers[1](false)
  answers[0](true)
  await vi.waitFor(() => expect(lastToast()).toBe('价格获取失败，请稍后重试'))
  expect(meal.state()).toMatchObject({ superMealPriceStatus: 'failed-stale', footer: { shownPrice: '0' } })

  await meal.page.onConfirm({})
  expect(lastToast()).toBe('价格计算中，请稍候')
  expect(meal.onConfirm).not.toHaveBeenCalled()
  answers[2](true)
  await meal.priced()
  expect(await meal.cartPrice()).toBe('92.7')
})

test('add-ons and gifts go, and are not paid for, when the amount falls below theirs', async () => {
  const meal = open('10216')
  meal.add('玛格丽特比萨', '可乐', '菲力牛排')
  await meal.priced()
  meal.add('黄金薯条')
  await meal.priced()
  expect(meal.plate()).toEqual(['葡式蛋挞', undefined, '玛格丽特比萨', '菲力牛排', '可乐', '黄金薯条'])
  meal.page.onMinus(meal.item('菲力牛排'))
  await meal.priced()
  expect(meal.plate()).toEqual([undefined, undefined, '玛格丽特比萨', '可乐'])
  expect(meal.state().footer.shownPrice).toBe(await meal.cartPrice())
})

const pasta = '奶油培根意面'
test.each([
  [['西冷牛排', '菲力牛排'], '限购餐品已加购到最大份数'],
  [['西冷牛排', pasta, pasta, pasta], '餐品已加购到最大份数'],
  [[pasta, pasta, pasta, '可乐', '可乐', '可乐', '玛格丽特比萨'], '套餐内餐品已加购到最大份数'],
])('the last of %j is refused', (dishes, refusal) => {
  const meal = open('10216')
  meal.add(...dishes)
  expect(lastToast()).toBe(refusal)
  expect(meal.plate().filter(Boolean)).toHaveLength(dishes.length - 1)
})

test('a dish taken off the plate leaves the others in their places', () => {
  const meal = open('10210')
  meal.add('黄金薯条', '香辣鸡翅', '黄金薯条')
  meal.page.onMinus(meal.state().selectedMeals[1].entry!, { slotIndex: 1 })
  expect(meal.plate().slice(1, 4)).toEqual([undefined, '香辣鸡翅', '黄金薯条'])
})

test('cleared recommendations can be restored until the customer chooses something', () => {
  const { page, state, plate, add } = open('10205')
  const recommended = plate()
  page.onAiDelReset('delete')
  expect(plate().filter(Boolean)).toEqual([])
  page.onAiDelReset('reset')
  expect(plate()).toEqual(recommended)
  page.onAiDelReset('delete')
  add('黄金薯条')
  page.onAiDelReset('reset')
  expect([state().isHasAI, plate().filter(Boolean)]).toEqual([AI.GONE, ['黄金薯条']])
})

test('a round that is sold out is named, and the set meal is not added', async () => {
  const meal = open('10201', {}, (detail) => ({
    ...detail,
    roundList: detail.roundList.map((round) => ({
      ...round,
      itemList: round.itemList.map((item) => ({ ...item, isSoldOut: round.name === '选择小食' })),
    })),
  }))
  meal.add('玛格丽特比萨', '黄金薯条', '可乐')
  await meal.page.onConfirm({})
  expect(lastToast()).toBe('「选择小食」已售罄，暂时无法购买该套餐')
  expect(meal.onConfirm).not.toHaveBeenCalled()
})

test('a set meal for members is handed over after the login, and once however often it is tapped', async () => {
  const login = vi.fn<NonNullable<MealParams['login']>>(async () => undefined)
  const { page, onConfirm, screen } = open('10208', { memberProduct: 1, login })
  await page.onConfirm({})
  expect(onConfirm).not.toHaveBeenCalled()
  login.mockResolvedValue({ token: 'token' })
  await Promise.all([page.onConfirm({}), page.onConfirm({})])
  await page.onConfirm({})
  expect([onConfirm.mock.calls.length, screen.leave.mock.calls.length]).toEqual([1, 1])
})
