/*
 * Builds small product groups from short texts and checks which variant `getDefaultSpecFood`
 * opens, which one a tap or a gift leads to, and how `shownLevels` marks the options. The groups
 * go through the real `initSpecFood`, so stock, hours and the joined option texts are worked out
 * as in the sheet. The expected values are mostly link ids, and these are the variant texts
 * themselves.
 */
import { menuData } from '@table/menu/menuData'
import type { TableMenuItem } from '@table/wire/menuItem'
import { expect, test } from 'vitest'
import { getDefaultSpecFood, initSpecFood } from './specFood'
import { chooseSpecFood, foodAfterSpecClick, shownLevels } from './specSelection'

/**
 * The second window ends at the minute it starts, so a variant can be off sale at whatever hour
 * the tests run.
 */
const [allDay, never] = [['00:00-24:00'], ['00:00-00:00']]

/** Variants by their options, such as "thin large": sold out with "!", not sold at this hour with "?". */
function groupOf(levels: string[][], variants: string[], more: Partial<TableMenuItem> = {}) {
  // Only the first mark is taken off, so a text carries one at most. "thin large!" becomes the
  // link id "thin large" with the option texts "0thin" and "1large", as the level number serves as
  // `specId`. `more` comes last and can replace anything above it.
  return initSpecFood({
    linkId: 'group',
    classId: 'pizza',
    groupSpec: levels.map((options, level) => ({
      specId: `${level}`,
      specName: `level ${level}`,
      specDetails: options.map((specCode) => ({ specCode, specLabel: specCode })),
    })),
    keys: variants.map((text) => ({
      linkId: text.replace(/[!?*]/, ''),
      operateType: text.endsWith('!') ? 1 : 0,
      sellTimes: text.endsWith('?') ? never : allDay,
      default: text.endsWith('*') ? 'Y' : 'N',
      specs: text
        .replace(/[!?*]/, '')
        .split(' ')
        .map((specCode, level) => ({ specId: `${level}`, specCode, specLabel: specCode })),
    })),
    ...more,
  })
}

const crusts = ['thin', 'thick']
const sizes = ['small', 'large']
/**
 * The ids must equal `specText` of the options, or `isRemembered` finds no match:
 * `remember('thick', 'small')` gives "0thick" under "0" and "1small" under "1".
 */
const remember = (...options: string[]) =>
  Object.fromEntries(options.map((option, level) => [`${level}`, [{ id: `${level}${option}`, count: 1 }]]))

// A remembered choice that is not empty puts the default mark out of play, so the third case
// reaches "thin large" as the first pair in stock, not as the marked one. Sold-out variants still
// count as offered, which is why the fourth case opens one and the last, outside all hours, opens
// none.
test.each([
  ['the marked one', ['thin small', 'thin large*'], {}, 'thin large'],
  [
    'the remembered one',
    ['thin small', 'thin large*', 'thick small'],
    remember('thick', 'small'),
    'thick small',
  ],
  [
    'the first in stock when the remembered one is gone',
    ['thin small!', 'thin large*'],
    remember('thick', 'small'),
    'thin large',
  ],
  ['the first when all are sold out', ['thin small!', 'thin large!'], {}, 'thin small'],
  ['none when nothing is sold now', ['thin small?', 'thin large?'], {}, undefined],
])('a dish opens with %s', (_case, variants, remembered, linkId) => {
  expect(getDefaultSpecFood(groupOf([crusts, sizes], variants), remembered)?.linkId).toBe(linkId)
})

test('a class that is filtered opens its dishes with that size, unless they come from the cart', () => {
  // Only the part before "|||" counts, so the filter becomes "1large", the text of the large size
  // on the second level.
  const classExtAttributeValues = { filterCondition: '1|||x', filterConditionValue: 'large|||y' }
  menuData.modeSpec = { pizza: { filterSelectCode: 'large', classExtAttributeValues } }
  const variants = ['thin small*', 'thin large']
  const opened = (more = {}) => getDefaultSpecFood(groupOf([crusts, sizes], variants, more))?.linkId
  expect([opened(), opened({ notDependClassId: true })]).toEqual(['thin large', 'thin small'])
  // The filter sits in menu data that the whole module shares, and every group built here has the
  // class "pizza".
  menuData.modeSpec = null
})

/**
 * Each row holds the variants, the one that is open, the tapped level and option, and the variant
 * expected. The size stays as it was, so each of these taps asks for "thin small" first.
 */
const taps = [
  [
    'the same crust in another size',
    ['thin small!', 'thin large', 'thick small'],
    'thick small',
    0,
    'thin',
    'thin large',
  ],
  [
    'a size that is sold out, when the crust has no other',
    ['thin small!', 'thick small'],
    'thick small',
    0,
    'thin',
    'thin small',
  ],
  [
    'one outside its hours rather than a sold-out one that was not asked for',
    ['thin small?', 'thin large!', 'thick small'],
    'thick small',
    0,
    'thin',
    'thin small',
  ],
] as const

test.each(taps)('a tap leads to %s', (_case, variants, from, level, specCode, linkId) => {
  const group = groupOf([crusts, sizes], [...variants])
  const current = group.keys.find((key) => key.linkId === from)!
  expect(foodAfterSpecClick(group, current, level, { specCode, specLabel: specCode })?.linkId).toBe(linkId)
})

test('with three levels the nearest way that can be had is taken, and what leads nowhere is marked', () => {
  // More than two levels take the path through `findFallbackSpecCombination`, which keeps
  // everything up to the tapped level and lets the deeper ones change.
  const group = groupOf(
    [crusts, sizes, ['plain', 'cheese']],
    [
      'thin small plain',
      'thin small cheese!',
      'thin large plain!',
      'thin large cheese?',
      'thick small plain!',
    ],
  )
  const [start] = group.keys
  const tap = (level: number, specCode: string) =>
    foodAfterSpecClick(group, start, level, { specCode, specLabel: specCode })?.linkId
  // None of these taps finds anything on sale, so each ends at a sold-out variant. For "large"
  // that is the plain one, since the one with cheese is in stock but outside its hours.
  expect([tap(2, 'cheese'), tap(1, 'large'), tap(0, 'thick')]).toEqual([
    'thin small cheese',
    'thin large plain',
    'thick small plain',
  ])
  const marks = shownLevels(group, start).map(({ specDetails }) =>
    specDetails.map(({ hindrance }) => hindrance),
  )
  // "large" is marked `offTime` because one variant below it is still in stock; "thick" and
  // "cheese" have only sold-out ones.
  expect(marks).toEqual([
    [undefined, 'soldOut'],
    [undefined, 'offTime'],
    [undefined, 'soldOut'],
  ])
})

test('of a gift any size that exists counts', () => {
  const group = groupOf([crusts, sizes], ['thin small!', 'thin large'])
  // Without `keepsAll` the sold-out small one would give way to "thin large".
  expect(chooseSpecFood(group, group.keys[0].specs!, { keepsAll: true })?.linkId).toBe('thin small')
})
