/*
 * Checks both kinds of page by what ends up in the document and by which handlers run. The
 * handlers of `MenuPage` write to the shared list `told`, which is emptied in place before each
 * test and compared in order. The tests of the frame read the drawn texts in document order
 * instead.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { createRef } from 'react'
import { Text } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BaseComponent, BasePage } from '@/common/base-components'
import { env } from '@/common/base-core/env'
import { nav } from '@/common/base-core/nav'
import type { PageSettings } from './BaseComponent'

const told: string[] = []
beforeEach(() => void told.splice(0))
// Runs after a failed test too, so neither a mounted page nor a fake clock reaches the next one.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

/** A page as its author writes it. */
class MenuPage extends BaseComponent<{ settings?: PageSettings }> {
  /**
   * `this.props` is there already, since the base constructor runs before this initialiser.
   */
  override BASE_config: PageSettings = { title: '菜单', ...this.props.settings }
  override componentDidShow() {
    told.push('shown')
  }
  override componentDidShowThrottled() {
    told.push('shown, once')
  }
  override componentDidHideThrottled() {
    told.push('hidden, once')
  }
  override BASE_onScroll() {
    told.push('scrolled')
  }
  override BASE_renderBg() {
    return <Text>背景</Text>
  }
  override BASE_renderFooter() {
    return <Text>去结算</Text>
  }
  override BASE_renderModel() {
    return <Text>弹窗</Text>
  }
  override render() {
    return <Text>披萨</Text>
  }
}

/**
 * On the web, React Native draws a text as an element with `dir="auto"`, which is how the texts
 * are found here.
 */
const lines = () => [...document.querySelectorAll('[dir="auto"]')].map((line) => line.textContent)
/**
 * React does not let scroll events bubble, so one is fired at the text and at each element around
 * it. The scroll view is among them without the test having to know which it is.
 */
const scrollContent = () => {
  let element: HTMLElement | null = screen.getByText('披萨')
  while (element) {
    fireEvent.scroll(element)
    element = element.parentElement
  }
}

// `MenuPage` has a method for the footer but none for the header: the footer appears only with its
// flag, and the header's flag takes the standard header away without putting anything in its
// place.
test.each<[string, PageSettings, string[]]>([
  ['the standard one', {}, ['背景', '菜单', '披萨', '弹窗']],
  ['with a footer', { showCustomFooter: true }, ['背景', '菜单', '披萨', '去结算', '弹窗']],
  ['with a header of its own that it does not draw', { showCustomHeader: true }, ['背景', '披萨', '弹窗']],
])('the frame of a page: %s', (_case, settings, expected) => {
  render(<MenuPage settings={settings} />)
  expect(lines()).toEqual(expected)
})

test('a burst of shows is one for the throttled handler, and hides count apart', () => {
  // Has to come before the first show, whose timer would otherwise run on the real clock.
  vi.useFakeTimers()
  const page = createRef<MenuPage>()
  render(<MenuPage ref={page} />)
  page.current?.componentDidShow()
  vi.advanceTimersByTime(79)
  page.current?.componentDidShow()
  page.current?.componentDidHide?.()
  expect(told).toEqual(['shown', 'shown, once', 'shown', 'hidden, once'])
  // Now 80 ms have gone by since the first show. The one at 79 was dropped without starting the
  // wait again, so the next show passes.
  vi.advanceTimersByTime(1)
  page.current?.componentDidShow()
  expect(told.slice(4)).toEqual(['shown', 'shown, once'])
})

test.each<[string, PageSettings, boolean]>([
  ['yes', {}, true],
  ['yes, with something that stays at the top', { hasSticky: true }, true],
  ['no, as it does not scroll', { disableScroll: true, hasSticky: true }, false],
  ['no, with another handler among its scroll props', { scrollProps: { onScroll: vi.fn() } }, false],
])('whether a page hears of scrolling: %s', (_case, settings, hears) => {
  render(<MenuPage settings={settings} />)
  scrollContent()
  expect(told).toEqual(hears ? ['scrolled'] : [])
})

test('a page scrolls where it is told to, unless it does not scroll at all', () => {
  const page = createRef<BasePage>()
  const { rerender } = render(<BasePage ref={page} />)
  // The spy sits on the first scroll view. Once the page is drawn with `disableScroll`, its ref is
  // null, so the second call goes nowhere and the count stays at one.
  const scrollTo = vi.spyOn(page.current!.scrollView!, 'scrollTo')
  page.current?.scrollTo(120)
  expect(scrollTo).toHaveBeenCalledWith({ x: 0, y: 120, animated: true })
  rerender(<BasePage ref={page} disableScroll />)
  expect(() => page.current?.scrollTo(0)).not.toThrow()
  expect(scrollTo).toHaveBeenCalledTimes(1)
})

test('a page without a handler for the way back leaves it to the header', () => {
  const back = vi.spyOn(nav, 'navigateBack').mockResolvedValue(undefined)
  // The handler given is no function, so the frame drops it and the click ends in `navigateBack`.
  render(<BasePage title="购物车" onLeftClick={'' as never} />)
  fireEvent.click(screen.getByRole('button', { name: '返回' }))
  expect(back).toHaveBeenCalledTimes(1)
})

test('the loading picture is the one of the brand, unless the bundle has said which it wants', () => {
  env.init(null, { brand: 'qv', envName: 'uat' })
  render(<BasePage />)
  const loading = env.configs.commonBaseComponentsLayout?.loading
  expect(loading).toEqual([expect.objectContaining({ key: 'key1', iconType: 'gif' })])
  const own = { loading: [] }
  env.addConfig({ commonBaseComponentsLayout: [['', own]] })
  // A new page runs the default layout code again; `toBe` shows that the very object given by the
  // bundle is still in place.
  render(<BasePage />)
  expect(env.configs.commonBaseComponentsLayout).toBe(own)
})
