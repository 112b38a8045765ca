import { expect, test } from 'vitest'
import { applyTabCounts, calculateVisibleTabs, toTabs } from './tabs'
import type { TabConfigEntry } from './wire'

const entry = (couponSubBrand: string, more?: Partial<TabConfigEntry>): TabConfigEntry => ({
  id: couponSubBrand,
  title: '比萨',
  couponBrand: '003',
  couponSubBrand,
  brand: 'QV',
  ...more,
})
const count = (subBrandId: string, couponCount: number) => ({
  brandId: '003',
  brandName: '',
  subBrandName: '',
  subBrandId,
  couponCount,
})
const idsOf = (tabs: { subBrandId: string }[]) => tabs.map(({ subBrandId }) => subBrandId)

test('other brands have tabs only where the member can be signed in at them', () => {
  const sibling = entry('ZDK', { couponBrand: '001', brand: 'ZDK', alwaysShow: true })
  const entries = [entry('QVDI'), sibling, entry('FAR', { couponBrand: '001' }), entry('BARE', { brand: '' })]
  expect(idsOf(toTabs(entries, false))).toEqual(['QVDI'])
  expect(idsOf(toTabs(entries, true))).toEqual(['QVDI', 'ZDK'])
})

test('a line without coupons goes, but not the first, the selected one, or any whose count is unknown', () => {
  const tabs = toTabs(
    ['QVDI', 'QVBG', 'QZAP', 'QZKC'].map((id) => entry(id)),
    false,
  )
  const counts = ['QVDI', 'QVBG', 'QZAP'].map((id) => count(id, 0))
  expect(idsOf(applyTabCounts(tabs, counts, 'QZAP'))).toEqual(['QVDI', 'QZAP', 'QZKC'])
  expect(applyTabCounts(tabs, [], '')).toHaveLength(4)
  expect(idsOf(applyTabCounts(tabs, counts, 'QZAP', true))).toEqual(['QVDI', 'QZAP'])
})

test('the badge says no more than two digits, and its column is as wide as the words above it', () => {
  const [first, second] = toTabs([entry('QVDI'), entry('QVBG', { popTag: '新品上市' })], false)
  expect([first.width, second.width]).toEqual([10 + 30 + 22, 4 + 30 + 22])
  const shown = applyTabCounts([first, second], [count('QVDI', 99), count('QVBG', 100)])
  expect(shown.map(({ edge, width }) => [edge, width])).toEqual([
    [99, 62],
    ['99+', 4 + 30 + 6 + 36],
  ])
})

test.each([
  ['near the start', 100, 6, 1, [0, 1, 2, 3]],
  ['in the middle', 100, 6, 3, [0, 3, 4]],
  ['in the middle, with one that is cut off at the right', 90, 7, 3, [0, 2, 3, 4]],
  ['the last', 100, 6, 5, [0, 3, 4, 5]],
  ['where there is room for all', 80, 4, 3, [0, 1, 2, 3]],
])('the tabs in sight around the selected one: %s', (_case, width, length, selected, expected) => {
  const tabs = Array.from({ length }, (_, place) => ({ width, subBrandId: String(place) }))
  const { visibleTab, index } = calculateVisibleTabs(tabs, String(selected))
  expect(idsOf(visibleTab)).toEqual(expected.map(String))
  expect(index).toBe(selected)
})
