import type { TableMenuItem } from '@table/wire/menuItem'
import { beforeEach, expect, test } from 'vitest'
import { writeFavourite } from '@/qv/product-detail/customise/favourite'
import { unfinishedGroup } from './choices'
import { chosenFood } from './chosenFood'
import { afterChoice, initSpec, type SingleState, storageKey } from './singleState'

const once = () => 1
const sauces = (least: number, most: number, linkIds: string[], more = {}) => ({
  cnName: '酱',
  dosingAmountMin: least,
  dosingAmountMax: most,
  productDosingDetails: linkIds.map((linkId) => ({ linkId, cnName: linkId, dosingAmountMax: 1, ...more })),
})

const dish = (more: Partial<TableMenuItem>): TableMenuItem => ({
  linkId: 'dish',
  price: 1000,
  sellTimes: ['00:00-24:00'],
  ...more,
})

const diy = {
  maxShare: 2,
  diyInfoItems: [
    { linkId: 'onion', diyType: 'B' as const, defaultCount: 1, price: 300, maxQty: 3 },
    { linkId: 'cheese', diyType: 'A' as const, price: 500, maxQty: 3 },
  ],
}

function tap(state: SingleState, linkId: string, change?: 1 | -1) {
  const group = state.groups.find(({ items }) => items.some((item) => item.linkId === linkId))!
  return afterChoice(state, { group, item: group.items.find((item) => item.linkId === linkId)!, change })
}

const made = (state: SingleState) => {
  const { condimentItems = [], specialRequirement } = chosenFood(state)
  return [condimentItems.map(({ linkId, quantity }) => `${linkId}*${quantity}`).join(' '), specialRequirement]
}

beforeEach(() => void writeFavourite(storageKey({ linkId: 'dish' })))

test.each([
  ['one of two that leave no choice', sauces(2, 2, ['salt', 'oil']), [], 'salt*1 oil*1'],
  ['two of a single one', sauces(2, 2, ['salt']), [], 'salt*1 salt*1'],
  ['the usual one', sauces(1, 1, ['salt', 'oil'], { isDefault: 'true' }), [], 'salt*1'],
  ['another instead of the first', sauces(1, 1, ['salt', 'oil']), ['salt', 'oil', 'oil'], 'oil*1'],
  ['no third of two', sauces(0, 2, ['salt', 'oil', 'soy']), ['salt', 'oil', 'soy'], 'salt*1 oil*1'],
  ['nothing after a second tap', sauces(0, 2, ['salt']), ['salt', 'salt'], ''],
])('a dish gets %s', (_case, group, taps, expected) => {
  const start = initSpec(dish({ tdProductDosingGroupInfos: [group] }), once)!
  expect(made(taps.reduce((state, linkId) => tap(state, linkId), start))[0]).toBe(expected)
})

test('sauce, ingredients and wishes are chosen beside each other, remembered, and dropped when one is gone', () => {
  const wishes = ['ice', 'sugar'].map((name) => ({
    seqId: name,
    keyModifyDetails: ['usual', 'less'].map((keyName) => ({
      linkId: `${keyName}-${name}`,
      seqId: name,
      keyName,
    })),
  }))
  const food = dish({
    tdProductDosingGroupInfos: [sauces(1, 1, ['salt', 'oil'])],
    tdProductQvDiyInfos: diy,
    tdKeyModifyGroupinfo: wishes,
  })
  let state = initSpec(food, once)!
  expect(unfinishedGroup(state.selection, state.groups)?.name).toBe('酱')
  for (const linkId of ['less-ice', 'oil', 'less-sugar']) state = tap(state, linkId)
  for (const linkId of ['onion', 'cheese', 'cheese']) state = tap(state, linkId, 1)
  const all = ['oil*1 onion*1 cheese*1', 'ice:less:less-ice,sugar:less:less-sugar']
  expect(made(state)).toEqual(all)
  expect(unfinishedGroup(state.selection, state.groups)).toBeUndefined()

  writeFavourite(storageKey(food), state.selection)
  expect(made(initSpec(food, once)!)).toEqual(all)
  const withoutOil = { ...food, tdProductDosingGroupInfos: [sauces(1, 1, ['salt'])] }
  const reopened = initSpec(withoutOil, once)!
  expect(reopened.isFavouriteStale).toBe(true)
  expect(made(reopened)).toEqual(['salt*1', 'ice:usual:usual-ice,sugar:usual:usual-sugar'])
})
