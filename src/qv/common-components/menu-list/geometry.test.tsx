import { expect, test } from 'vitest'
import { rpx } from '@/common/base-core/metrics'
import { layOutSections, offsetOf } from '@/platform/components/sectioned-list/sectionLayout'
import { categoryTitle } from './category-column/categoryTexts'
import { createMenuTopList, createRowHeights, getScrollTop, optionIndexOf, productAt } from './geometry'
import { flashOf } from './highlight'
import type { MenuSection } from './menuSection'

const products = (...heights: number[]) =>
  heights.map((menu_card_height, index) => ({ linkId: `p${index}`, classId: 'c', menu_card_height }))
const chips = (...firsts: number[]) => ({
  filterType: 'SCROLL_TO' as const,
  filterOptionArr: firsts.map((firstItemIndex, id) => ({ id, firstItemIndex })),
})
const section = (more: Partial<MenuSection>): MenuSection => ({ classId: 'c', data: products(260), ...more })
const strip = { c__p0: { list: products(0, 0), masterClassIndex: 0, masterItemIndex: 0 } }

test.each<[string, Partial<MenuSection>, number]>([
  ['a title', {}, 64 + 260],
  ['chips', { filterOptionInfo: chips(0) }, 150 + 260],
  ['chips that all lack products', { filterOptionInfo: chips(-1) }, 64 + 260],
  ['chips in the column', { filterOptionInfo: chips(0), isLeftSecondary: true }, 64 + 260],
  ['tastes and crusts', { filterOptionInfo: { ...chips(0), scrollWithFilter: true } }, 292 + 260],
  ['a filter', { filterOptionInfo: { filterType: 'FILTER', scrollWithFilter: true } }, 220 + 260],
  ['a banner', { bannerArr: [{}] }, 64 + 200 + 260],
  ['a banner but no product', { bannerArr: [{}], data: [] }, 64],
  ['a closed fold', { showMoreBtn: true, showMoreSoldOutBtn: true }, 64 + 260 + 56],
  ['an open fold', { showMoreBtn: true, showAll: true, showMoreSoldOutBtn: true }, 64 + 260 + 72 + 56],
  ['bought products', { isGuessYouLike: true, showMoreBtn: true, data: products(260, 260) }, 48 + 144 + 32],
])('a section with %s', (_case, more, height) => {
  const sections = [section(more), section({})]
  expect(createMenuTopList(sections, {}, 0)[1].top).toBeCloseTo(rpx(height))
  expect(layOutSections(sections, createRowHeights({}))[1].top).toBeCloseTo(rpx(height))
})

test.each([
  [[-1], 260 + 340],
  [[2], 260],
])('recommendations take room only on the whole menu: %j', (gFselectedIds, height) => {
  const topList = createMenuTopList(
    [section({ data: products(260, 294) })],
    { aiRecommendData: strip, gFselectedIds },
    0,
  )
  expect(getScrollTop(topList, 0, 1)).toBeCloseTo(rpx(height))
})

test('the product that the list jumps to is the one that is then found under the header', () => {
  const sections = [
    section({}),
    section({ bannerArr: [{}], data: products(260, 338, 294), filterOptionInfo: chips(0) }),
  ]
  const address = { sectionIndex: 1, itemIndex: 2 }
  const topList = createMenuTopList(sections, {}, 90)
  const offset = 90 + (offsetOf(layOutSections(sections, createRowHeights({})), address) ?? 0)
  expect(getScrollTop(topList, 1, 2)).toBeCloseTo(offset)
  expect(productAt(topList, offset + 0.1)).toEqual(address)
  expect([9, 10].map((past) => productAt(topList, topList[1].top + past).sectionIndex)).toEqual([0, 1])
})

test('a secondary class without products is passed over', () => {
  const { filterOptionArr } = chips(0, -1, 3)
  expect([0, 2, 3, 9].map((index) => optionIndexOf(filterOptionArr, index))).toEqual([0, 0, 2, 2])
})

test.each([
  ['a long run', 20, 8],
  ['a run beyond the section', 5, 4],
])('one row ends the flashes of %s', (_case, length, last) => {
  const highlight = { sectionIndex: 0, itemIndex: 3, count: 10, hasArrived: true }
  const ends = Array.from({ length }, (_, itemIndex) => itemIndex).filter(
    (itemIndex) => flashOf({ sectionIndex: 0, itemIndex }, length, highlight).animation_view_end,
  )
  expect(ends).toEqual([last])
})

test.each([
  ['披萨', '披萨'],
  ['特惠套餐组合', '特惠套餐组\n合'],
  ['超值\u00a0套餐', '超值\n套餐'],
  ['一二三四五六七八九十多', '一二三四五\n六七八九十'],
  ['当季新品🔥', '当季新品🔥'],
  [undefined, ''],
])('the class %s in the column', (name, title) => {
  expect(categoryTitle(name)).toBe(title)
})
