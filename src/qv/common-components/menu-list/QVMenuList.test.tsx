/*
 * Draws the whole menu with one class of thirty products and checks what the page hears and what
 * the customer sees marked. Taps go through the tabs by their names, jumps and scroll offsets
 * through the instance that draw returns. Time stands still until wait moves it, so the delays
 * inside the menu can be checked step by step.
 */
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react'
import { createRef } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { eventCenter } from '@/platform/events'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import type { QVMenuListProps } from './menuListProps'
import type { MenuSection } from './menuSection'
import { QVMenuList } from './QVMenuList'

// The fake clock has to be there before a menu is drawn, or the menu's timers would run on the
// real one.
beforeEach(() => {
  vi.useFakeTimers()
  // The customer wants no motion.
  vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList)
  vi.spyOn(ThemeColorManager, 'getPrimaryColor').mockReturnValue('#D22333')
})
// The menu is unmounted while the fake clock is still in place, so the timers that it clears on
// its way out belong to the same clock.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

const product = (itemIndex: number) => ({
  linkId: `p${itemIndex}`,
  classId: 'c',
  classIndex: 0,
  itemIndex,
  menu_card_height: 100,
})
const pizzas: MenuSection = {
  classId: 'c',
  nameCn: '比萨',
  data: Array.from({ length: 30 }, (_, index) => product(index)),
  filterOptionInfo: {
    name: '比萨',
    filterType: 'SCROLL_TO',
    scrollWithFilter: true,
    filterOptionArr: [
      { id: 'a', name: '肉食', firstItemIndex: 0 },
      { id: 'b', name: '海鲜', firstItemIndex: 12 },
    ],
    filter: { options: [{ id: 1, name: '薄脆' }] },
  },
}

/**
 * The instance is read after the first render, since the ref is empty before. Each change starts
 * from the props given to draw, not from those of the change before, so a prop that is set in one
 * change is gone in the next unless it is repeated.
 */
function draw(props: Partial<QVMenuListProps>) {
  const list = createRef<QVMenuList>()
  const menu = (more = {}) => (
    <QVMenuList ref={list} menuData={[pizzas]} isDirectAdd={() => true} {...props} {...more} />
  )
  const { rerender } = render(menu())
  return {
    list: list.current as QVMenuList,
    change: (more: Partial<QVMenuListProps>) => rerender(menu(more)),
  }
}

const tap = (name: string) => fireEvent.click(screen.getByRole('tab', { name }))
const chosenIn = (name: string) =>
  within(screen.getByRole('tablist', { name })).getByRole('tab', { selected: true }).textContent
const wait = (time: number) => act(() => vi.advanceTimersByTime(time))

test.each<[string, Partial<QVMenuListProps>, number, boolean]>([
  ['far from the other strip', {}, 29, true],
  ['on one screen with it', {}, 1, false],
  ['when all strips are used', { aiRecommendNum: '1' }, 29, false],
  ['without a number of strips', { aiRecommendNum: undefined }, 29, false],
  ['on a filtered menu', { gFselectedIds: [2] }, 29, false],
])('may a product get recommendations %s', (_case, props, itemIndex, may) => {
  // One strip is in use, and its master is item 0. Item 1 stands 100 units further down and item
  // 29 stands 2900, which makes the difference between the first two cases. The other cases keep
  // item 29 and change one setting each.
  const aiRecommendData = { c__p0: { list: [product(5)], masterClassIndex: 0, masterItemIndex: 0 } }
  const { list } = draw({ aiRecommendData, aiRecommendNum: 2, gFselectedIds: [-1], ...props })
  expect(list.getCanAiRecommend(product(itemIndex))).toBe(may)
})

test('a taste unfolds its section before the page hears of it, and a crust goes back to the first taste', () => {
  const page = { changeShowMoreMenuList: vi.fn(), onFilterSelect: vi.fn() }
  draw(page)
  tap('海鲜')
  expect(page.changeShowMoreMenuList).toHaveBeenCalledWith(true, 'c', 12, 2, '比萨')
  expect(page.onFilterSelect).not.toHaveBeenCalled()
  // The page's callback waits on a timer of 150 ms, so this step is just long enough to fire it.
  wait(150)
  expect(page.onFilterSelect.mock.lastCall?.[0].filterOptionInfo).toMatchObject({
    filterType: 'SCROLL_TO',
    classIndex: 0,
  })
  expect(chosenIn('口味')).toBe('海鲜')

  tap('薄脆')
  wait(150)
  expect(page.onFilterSelect.mock.lastCall?.[0]).toMatchObject({
    item: { id: 1 },
    filterOptionInfo: { filterType: 'FILTER' },
  })
  expect(chosenIn('口味')).toBe('肉食')
})

test('the filter bar tells of a new tag and of every tap on the whole menu, but not of a reset', () => {
  const filterChange = vi.fn()
  const menuFilterVos = [
    { id: -1, filterName: '所有' },
    { id: '3', filterName: '尊享' },
  ]
  draw({ menuFilterVos, filterChange })
  for (const name of ['所有', '尊享', '尊享']) tap(name)
  act(() => void eventCenter.trigger('global-filter-reset'))
  expect(chosenIn('筛选')).toBe('所有')
  act(() => void eventCenter.trigger('to-menu-zunbar'))
  // Three taps and two events lead to three calls. The ids arrive as the menu holds them, a number
  // or a string.
  expect(filterChange.mock.calls.map(([ids]) => ids)).toEqual([[-1], ['3'], ['3']])
})

test('a class asks for its required product until the page has it', () => {
  const { list, change } = draw({})
  // The tag is "peppery" followed by the class id "c".
  act(() => list.scrollToProduct(0, 0, { highlightCount: 2, tag: 'pepperyc' }))
  expect(screen.queryByText('请选择必选品哦～')).not.toBeNull()
  // The hint is hidden while pepperyId is set. Taking the id away again shows that the remembered
  // class has been cleared too, and not just covered.
  change({ pepperyId: 'p1' })
  change({ pepperyId: undefined })
  expect(screen.queryByText('请选择必选品哦～')).toBeNull()
})

test('a staged header follows the offset, and starts over in another context', () => {
  const onHeaderStageChange = vi.fn()
  const { list, change } = draw({
    onHeaderStageChange,
    topContentHeaderStrategy: { enabled: true, contextKey: 'a' },
  })
  // The handler is called directly, since the test DOM has no layout to scroll. The four offsets
  // account for the first three stages, and the new context for the last "marketing".
  for (const offset of [300, 200, 0, 300]) act(() => list.onMenuListScroll(offset))
  change({ topContentHeaderStrategy: { enabled: true, contextKey: 'b' } })
  expect(onHeaderStageChange.mock.calls.flat()).toEqual([
    'filter-sticky',
    'marketing',
    'filter-sticky',
    'marketing',
  ])
})
