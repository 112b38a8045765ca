import { endVisit } from '@table/globalData'
import { lineOfPortion } from '@table/menu/chosenLine'
import { choicesOfLine } from '@table/menu/lineChoices'
import { foodInClass, menuData } from '@table/menu/menuData'
import { getDetailInfo } from '@table/menu/productDetail'
import { leaveTable } from '@table/orderStep/joinTable'
import { orderStep } from '@table/orderStep/orderStep'
import { menuMinusButtonClick } from '@table/state/menu/addFood'
import { getQueryMenuData } from '@table/state/menu/loadMenu'
import { pressFood } from '@table/state/menu/pressFood'
import { dealNewDetail } from '@table/state/menu/productRecords'
import { menuState } from '@table/state/menu/slice'
import { changeCart } from '@table/state/orders/cart'
import { tableOrder } from '@table/state/orders/slice'
import { beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { nav } from '@/common/base-core/nav'
import { hostModules } from '@/platform/host/bridge'
import { SetMealPageLogic } from '@/qv/product-detail/meal/SetMealPageLogic'
import { type Lines, linesOfChoices, portionPrice, usualLines } from '@/qv/product-detail/model/portion'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { componentsData } from '@/qv/product-detail/state/slice'
import { oneOf, seeded } from './model/random'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'
import { linkIdOf } from './testing/linkIdOf'

// From a dish on the table's menu to its line in the order, over HTTP; the tests stand in for the product pages.
const server = await vi.hoisted(async () => (await import('./testing/listen')).listen())
vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-06-10T12:00:00'), shouldAdvanceTime: true })
vi.mock('@/common/network/ab/getAbTest', () => ({ getAbTest: async () => ({ version: '' }) }))
let backend = createBackend()
connectApp(server, () => backend)
vi.mocked(hostModules.AppService!.getDeviceInfo).mockResolvedValue({ deviceId: 'ann' } as never)
const getUser = vi.spyOn(baseAuth, 'getUser').mockResolvedValue(null)
vi.spyOn(nav, 'navigateTo').mockResolvedValue(undefined as never)
vi.stubGlobal('navigator', { onLine: true })
for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {})

beforeEach(async () => {
  getUser.mockResolvedValue(null)
  leaveTable()
  endVisit()
  await backend.close()
  backend = createBackend()
  await orderStep({ p: 'sha001_A01', storecode: 'sha001' })
  await getQueryMenuData()
})

const rows = () => menuData.simpleClasses.flatMap(({ keys }) => keys)
function food(linkId: string) {
  const { classId = '' } = rows().find((row) => row.linkId === linkId)!
  return foodInClass(classId, linkId)!
}
const wings = linkIdOf('香辣鸡翅')
const lines = () =>
  tableOrder()!.items.map(({ nameCn, quantity, realPrice }) => [nameCn, quantity, realPrice])
const selected = () => menuState().selectedFoodList.length

test('a plain dish is counted at once, and the minus takes it off again', async () => {
  const adding = pressFood(food(wings))
  expect(selected()).toBe(1)
  expect(await adding).toBe(true)
  expect(lines()).toEqual([['香辣鸡翅', 1, expect.any(Number)]])
  await menuMinusButtonClick(food(wings))
  expect([lines(), selected()]).toEqual([[], 0])

  // What was suggested has a line of its own.
  await pressFood(food(wings))
  await pressFood({ ...food(wings), makeUpFlag: true })
  expect(lines()).toHaveLength(2)
  for (const _ of lines()) await menuMinusButtonClick(food(wings))
  expect(lines()).toEqual([])
})

test('a minus does not overtake its plus, and one less than the least is none', async () => {
  const tart = food(linkIdOf('葡式蛋挞'))
  backend.trouble.ask('updateShoppingCart', { delay: 100, times: 1 })
  const adding = pressFood(tart)
  expect(selected()).toBe(2)
  const removing = menuMinusButtonClick(tart)
  expect(selected()).toBe(0)
  await Promise.all([adding, removing])
  expect([lines(), selected()]).toEqual([[], 0])
})

test('the menu lists every class, and what is sold out stands last in its class', async () => {
  const [first, second] = menuData.simpleClasses.find(({ keys }) => keys.length > 3)!.keys
  for (const each of backend.model.stores) each.soldOut.add(first.linkId)
  await getQueryMenuData()
  const { keys } = menuData.simpleClasses.find(({ classId }) => classId === first.classId)!
  expect([keys[0].linkId, keys.at(-1)!.linkId]).toEqual([second.linkId, first.linkId])
})

const chance = seeded('table')
const pick = <Item>(items: Item[]) => oneOf(chance, items)

/** Some variant with some of what its rounds offer. */
function someLines(dish: ProductDetail): Lines {
  const variant = pick(dish.roundList[0]?.itemList ?? [dish])
  const condimentItems = variant.roundList.flatMap(({ itemList, minItemCount = 0 }) => {
    const few = minItemCount > 0 ? itemList.slice(0, minItemCount) : [pick(itemList)]
    // Of a pizza's recipe something is taken off.
    return few.map(({ linkId, defaultQty }) => ({ linkId, quantity: defaultQty ? 0 : 1 }))
  })
  return linesOfChoices(dish, { linkId: variant.linkId, condimentItems })
}

test('a dish costs on the button what its line costs in the order, however it is made, and opens again as it was', async () => {
  const dishes = rows()
    .map(({ classId = '', linkId }) => dealNewDetail(foodInClass(classId, linkId)!)!)
    .filter((dish) => !['M', 'S'].includes(dish.tdKeyExtAttributeValues!.menuFlag!))
  for (const dish of dishes) {
    const detail = await getDetailInfo(dish)
    if (detail.isCanDirectAdd) continue
    const chosen = someLines(detail)
    const { code, message } = await changeCart([lineOfPortion(dish, chosen, 1)])
    expect([dish.cnName, code, message]).toEqual([dish.cnName, 0, expect.anything()])
    const line = tableOrder()!.items.at(-1)!
    expect([dish.cnName, line.realPrice]).toEqual([dish.cnName, portionPrice(chosen).sale])
    expect(portionPrice(linesOfChoices(detail, choicesOfLine(line)))).toEqual(portionPrice(chosen))
    await changeCart([{ ...line, quantity: -1, isMenuItem: false }])
  }
})

/** The set meal's page without its screen. */
async function openMeal(linkId: string) {
  await pressFood(food(linkId))
  const { detailInfo, ...params } = componentsData().meal!
  const page = new SetMealPageLogic(params, detailInfo!)
  page.init({
    scrollToRoundChoice() {},
    animationPlayRunning() {},
    triggerMergeGroupFlash() {},
    fly() {},
    comboView: () => ({
      openAction() {
        const { detailInfo: dish, onConfirm } = componentsData().combo!
        const chosen = usualLines(dish!)
        onConfirm!({
          selectProductItemArrayList: [chosen],
          selectProductItemArr: chosen,
          comboCount: 1,
          productDetail: dish,
        } as never)
      },
    }),
    singleLayer: () => null,
    askToSignIn: async () => true,
    leave() {},
  })
  return page
}

test('who holds the card reads its price for a set meal, and pays it', async () => {
  const { token, member } = backend.model.signIn('13800000001').session
  getUser.mockResolvedValue({ token, su: { userCode: member.userCode, id: member.userCode } })
  leaveTable()
  await orderStep({ p: 'sha001_A01', storecode: 'sha001' })
  await getQueryMenuData()
  const page = await openMeal(linkIdOf('一人食意面餐'))
  for (const { itemList } of page.draft.getState().mealList) page.onPlus(itemList[0])
  expect(page.draft.getState().footer.shownPrice).toBe('52')
  await page.onConfirm({})
  expect(lines()).toEqual([['一人食意面餐', 1, 5200]])
})

test.each([
  ['with a fixed dish', '10204', ['菲力牛排', '奶油蘑菇汤', '芒果冰沙']],
  ['with its defaults', '10208', []],
  ['by count', '10215', ['香辣鸡翅', '香辣鸡翅', '黄金鸡块', '提拉米苏']],
  ['priced live', '10216', ['海陆至尊比萨', '西冷牛排', '可乐']],
])('a set meal %s costs on its page what its line costs in the order', async (_case, linkId, dishes) => {
  const page = await openMeal(linkId)
  const state = page.draft.getState
  for (const name of dishes) {
    const items = state().mealList.flatMap(({ itemList }) => itemList)
    page.onPlus(items.find(({ nameCn }) => nameCn === name)!)
  }
  await vi.waitFor(() => expect(state().superMealPriceStatus).toBe('confirmed'))
  await page.onConfirm({})
  expect(lines()).toEqual([[expect.any(String), 1, Math.round(Number(state().footer.shownPrice) * 100)]])
})
