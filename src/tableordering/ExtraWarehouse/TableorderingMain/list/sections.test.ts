/*
 * Checks which rows `dealWithMenuForRn` lists for a class, in which order, and what heights follow
 * from them. Most cases run the same `drinks` class through the neutral choices in `whole`, with
 * one or two of them overridden. Whether a dish is sold out is read from the product records in
 * `menuData.menus`, not from the rows, so those records are written before each test and reset
 * after it. The header cases build a section by hand, because only its look matters there.
 */
import { type MenuRow, type MenuSection, menuData, resetMenuData } from '@table/menu/menuData'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { layOutSections } from '@/platform/components/sectioned-list/sectionLayout'
import { createRowHeights, getSectionFooterHeight, getSectionHeaderHeight } from './heights'
import { dealWithMenuForRn, type ListChoices, type ListedSection } from './sections'

const row = (linkId: string, childrenClassId?: string): MenuRow => ({
  linkId,
  groupId: linkId,
  classId: 'drinks',
  childrenClassId,
})

/** 茶 and 果 each with two drinks, of which the second is sold out, and 其他 with one. */
const keys = [row('tea', 't'), row('milkTea', 't'), row('juice', 'j'), row('soda', 'j'), row('water', 'o')]
/**
 * The children hold the same row objects as the class and tell them apart by `childrenClassId`
 * alone.
 */
const child = (classId: string) => ({
  classId,
  className: classId,
  parentClassId: 'drinks',
  keys: keys.filter((key) => key.childrenClassId === classId),
})
/**
 * `classSection` skips the first child and takes the next `moreTypesOfNum` as leading. With 2
 * these are `t` and `j`, so folding keeps tea and juice and hides water, which belongs to `o`.
 */
const drinks: MenuSection = {
  classId: 'drinks',
  className: '饮料',
  keys,
  children: [{ ...child('all'), keys }, child('t'), child('j'), child('o')],
  classExtAttributeValues: { moreTypesOfNum: 2 },
  classItemIndex: 1,
  index: 0,
  displayMode: 0,
  screenMode: false,
  menuMode: 2,
}

const whole: ListChoices = {
  tagsNumber: ['0'],
  openRnMore: {},
  soldOut: [],
  filters: {},
  unfoldedSoldOut: [],
  showsAllBought: false,
}

beforeEach(() => {
  // A row without a product record counts as sold out, so without this step no drink would be
  // available. Any `operateType` other than 0 counts as sold out too.
  for (const { linkId } of keys)
    menuData.menus[linkId] = { linkId, operateType: ['milkTea', 'soda'].includes(linkId) ? 1 : 0 }
})
afterEach(resetMenuData)

/**
 * A fold is a list of one flag. `[false]` is not the same as no entry: the class is open in both
 * cases, but only an entry brings the button for more, hence the footers of 65 and 36 below.
 */
const folded = { drinks: [true] as [boolean] }
const unfolded = { drinks: [false] as [boolean] }

// Dishes that ran out come after the available ones, each group in menu order. If nothing is
// available, they are listed without being unfolded and the footer is 0. If all leading dishes ran
// out, the fold is ignored, so water shows instead of an empty class.
test.each([
  ['whole', {}, ['tea', 'juice', 'water'], 36],
  [
    'with what is sold out',
    { unfoldedSoldOut: ['drinks'] },
    ['tea', 'juice', 'water', 'milkTea', 'soda'],
    36,
  ],
  ['folded', { openRnMore: folded, unfoldedSoldOut: ['drinks'] }, ['tea', 'juice'], 29],
  [
    'folded, of which all that leads ran out',
    { openRnMore: folded, soldOut: ['tea', 'juice'] },
    ['water'],
    36,
  ],
  ['unfolded', { openRnMore: unfolded }, ['tea', 'juice', 'water'], 65],
  ['with one that ran out meanwhile', { soldOut: ['juice'] }, ['tea', 'water'], 36],
  ['all sold out', { soldOut: ['tea', 'juice', 'water'] }, ['tea', 'milkTea', 'juice', 'soda', 'water'], 0],
])('a class %s', (_case, choices, linkIds, footer) => {
  const [section] = dealWithMenuForRn([drinks], null, { ...whole, ...choices })
  expect(section.data.map(({ linkId }) => linkId)).toEqual(linkIds)
  expect(getSectionFooterHeight(section)).toBe(footer)
})

test('a secondary class leads to its first dish, also to one that is folded away', () => {
  // With juice gone, the available rows are tea and water, so `t` starts at 0, `j` has no row and
  // gives -1, and `o` starts at 1. The index counts in `whole`, since the folded `data` holds tea
  // alone.
  const [section] = dealWithMenuForRn([drinks], null, { ...whole, openRnMore: folded, soldOut: ['juice'] })
  const places = section.filterOptionInfo?.filterOptionArr?.map(({ firstItemIndex }) => firstItemIndex)
  expect(places).toEqual([0, -1, 1])
  expect(section.whole[1].linkId).toBe('water')
})

const tabs = { filter: { options: [] } }
test.each([
  ['with tabs below a column', { isLeftSecondary: true, filterOptionInfo: tabs }, 129],
  ['with tabs', { filterOptionInfo: tabs }, 170],
  ['with chips', { filterOptionInfo: { filterOptionArr: [{ id: 1 }] } }, 70],
  ['with its title alone', {}, 34],
])('the header of a class %s', (_case, look, height) => {
  const section: ListedSection = { classId: '1', data: [], whole: [], availableCount: 0, ...look }
  expect(getSectionHeaderHeight(section)).toBe(height)
})

// Three dishes need no fold. Five show three rows and the button, 24 higher than three alone, and
// showing all adds 72 for the two other rows.
test.each([
  [3, false, 126],
  [5, false, 150],
  [5, true, 222],
])('%i dishes bought before, all shown: %s', (count, showsAllBought, height) => {
  // These ids have no product record, yet the rows stay, because the section of bought dishes
  // leaves out only what `soldOut` names.
  const linkIds = Array.from({ length: count }, (_, index) => row(String(index)))
  const regularOrder = { ...drinks, classId: 'bought', keys: [], children: [], linkIds }
  const sections = dealWithMenuForRn([], regularOrder, { ...whole, showsAllBought })
  const [place] = layOutSections(sections, createRowHeights({ menuFoodList: {}, menuHeightArr: [] }))
  expect(place.height).toBe(height)
})
