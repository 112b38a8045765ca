import { endVisit } from '@table/globalData'
import { menuData } from '@table/menu/menuData'
import { priceLabelsOf } from '@table/menu/priceLabels'
import { readMenu } from '@table/menu/readMenu'
import { globalActions } from '@table/state/global/slice'
import { menuActions } from '@table/state/menu/slice'
import { startOrder, takeOrder } from '@table/state/orders/takeOrder'
import { chosenUnits, unfinishedGroup } from '@tableKit/singlePage/choices'
import { chosenFood } from '@tableKit/singlePage/chosenFood'
import { footerPrice } from '@tableKit/singlePage/footerPrice'
import { afterChoice, afterSpecClick, initSpec, type SingleState } from '@tableKit/singlePage/singleState'
import { isOnSale } from '@tableKit/singlePage/specFood'
import { shownLevels } from '@tableKit/singlePage/specSelection'
import { afterAll, expect, test, vi } from 'vitest'
import { sumOf } from '@/common/base-core/number'
import { store } from '@/common/base-core/store/store'
import { createBackend } from './server'
import { DinerPhone } from './testing/diner'

const once = () => 1
const noon = new Date('2026-06-10T12:00:00').getTime()
vi.useFakeTimers({ now: noon, toFake: ['Date'] })
afterAll(() => void vi.useRealTimers())

/** The same choices in every run. */
function dice(seed: number) {
  let state = seed
  return <Item>(items: readonly Item[]): Item => {
    state = (state * 1103515245 + 12345) % 2 ** 31
    return items[Math.floor((state / 2 ** 31) * items.length)]
  }
}

function chooseAnyhow(start: SingleState, pick: ReturnType<typeof dice>): SingleState {
  let state = start
  for (const [level, { specId }] of state.group.groupSpec.entries()) {
    const options = shownLevels(state.group, state.food).find((shown) => shown.specId === specId)!.specDetails
    state = afterSpecClick(state, { level, option: pick(options), leastOf: once }) ?? state
  }
  for (const group of state.groups)
    for (let taps = 0; taps < 4; taps++) {
      const item = pick(group.items)
      state = afterChoice(state, { group, item, change: item.most > 1 ? 1 : undefined })
    }
  return state
}

test.each([
  ['a guest', undefined],
  ['a member', '13800000001'],
])('the button shows what the cart line costs for %s, for every dish with choices', async (_who, member) => {
  endVisit()
  const backend = createBackend({ now: () => noon })
  const phone = new DinerPhone(backend, 'annthirdId')
  if (member) phone.signIn(member)
  const { order } = await phone.sitDown('A03')
  startOrder(order)
  const { token } = phone
  store.dispatch(globalActions.updateUserInfo({ token, userCode: order.currentUser?.userCode }))
  store.dispatch(menuActions.updateMenu(readMenu(await phone.get('getMenu', { storeCode: 'SHA001' }), 1)))
  const pick = dice(7)

  const products = [...menuData.allLinkIdList].map(
    (linkId) => menuData.productGroup[linkId] ?? menuData.menus[linkId]!,
  )
  let checked = 0
  for (const product of products) {
    const { menuFlag = '', basic_category } = product.tdKeyExtAttributeValues ?? {}
    if (!menuFlag.startsWith('P') || basic_category === 'jcerheyibisa') continue
    const start = initSpec(product, once)
    if (!start || (start.groups.length === 0 && start.group.groupSpec.length === 0)) continue
    const state = { ...chooseAnyhow(start, pick), quantity: pick([1, 2, 3]) }
    const { group, food, groups, selection, quantity } = state
    if (!isOnSale(food) || unfinishedGroup(selection, groups)) continue

    const { linkId, condimentItems, specialRequirement } = chosenFood(state)
    const line = { linkId, quantity, condimentItems, specialRequirement, isMenuItem: true }
    // The second time the diner has one already, which can change the price.
    let total = 0
    for (const _time of [1, 2]) {
      const chosen = chosenUnits(selection, groups)
      total += footerPrice({ group, food, chosen, quantity, labels: priceLabelsOf(food) }).paid
      const changed = await phone.get('updateShoppingCart', { items: [line] })
      const inCart = sumOf(changed.items, (each) => each.realPrice * each.quantity)
      expect([product.cnName, total]).toEqual([product.cnName, inCart])
      takeOrder(changed)
    }
    await phone.get('cleanShoppingCar', { type: '' })
    takeOrder(await phone.get('getShoppingCart'))
    checked++
  }
  expect(checked).toBeGreaterThan(20)
})
