import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { eventCenter, eventsByName } from '@/platform/events'
import { navigationContainer, newRoute, pageInstance } from '@/platform/navigation/container'
import { PageContext } from '@/platform/navigation/PageContext'
import { registerPages, screenName } from '@/platform/navigation/pages'
import DeliveryWebView from '@/qv/webView/index'
import { webViewPage as deliveryPage } from '@/qv/webView/page'
import TableWebView from './index'
import { webViewPage as tablePage } from './page'

const events: string[] = []
eventCenter.on('webViewComponentWillMount', () =>
  events.push(document.querySelector('iframe') ? 'announced when drawn' : 'announced before'),
)
eventCenter.on('webViewComponentWillUnmount', () => events.push('gone'))

beforeEach(() => {
  events.length = 0
  vi.stubEnv('VITE_HOSTS', 'https://**.test/')
  vi.spyOn(console, 'log').mockImplementation(() => undefined)
})
afterEach(() => {
  cleanup()
  vi.unstubAllEnvs()
})

const address = 'https://pages.test/a?b=1&c=评'

/** Opens the page as the top one with these parameters. */
function open(
  Page: React.ComponentType,
  definition: typeof tablePage,
  params: Record<string, string>,
  visible = true,
) {
  const path = definition.name.slice(1)
  registerPages([{ ...definition, path }])
  const route = newRoute(screenName(path), { url: encodeURIComponent(address), ...params })
  navigationContainer.resetRoot({ index: 0, routes: [route] })
  const page = pageInstance(route)
  const drawn = render(
    <PageContext.Provider value={{ page, visible }}>
      <Page />
    </PageContext.Provider>,
  )
  return { ...drawn, title: () => page.config.navigationBarTitleText }
}

test.each([
  ['table', TableWebView, tablePage, '详情页', 'announced when drawn'],
  ['delivery', DeliveryWebView, deliveryPage, '评论', 'announced before'],
])('the %s page shows the address under its title', (_bundle, Page, definition, ownTitle, announced) => {
  const { title, unmount } = open(Page, definition, {})
  expect(screen.getByTitle(ownTitle).getAttribute('src')).toBe(address)
  expect(title()).toBe(ownTitle)
  unmount()
  expect(events).toEqual([announced, 'gone'])
  expect(open(Page, definition, { title: encodeURIComponent('订单 评价') }).title()).toBe('订单 评价')
})

test.each([
  ['one of our own', 'https://**.test/', '会员登录', [[{ detail: { data: 5 } }]]],
  ["a stranger's", 'https://**.brand.example/', 'pages.test', []],
])('a web page has the title and the event that its opener named, if it is ours: %s', (...row) => {
  const [, hosts, shownTitle, expected] = row
  vi.stubEnv('VITE_HOSTS', hosts)
  const heard = vi.fn()
  eventsByName.on('reviewed', heard)
  const { title } = open(TableWebView, tablePage, { eventName: 'reviewed', title: '会员登录' })
  expect(title()).toBe(shownTitle)
  const source = screen.getByTitle<HTMLIFrameElement>(shownTitle).contentWindow
  window.dispatchEvent(new MessageEvent('message', { data: 5, origin: 'https://pages.test', source }))
  expect(heard.mock.calls).toEqual(expected)
})

test('a page that is no longer on top gives no title to the one that is', () => {
  expect(open(TableWebView, tablePage, { title: 'Late' }, false).title()).toBe('详情页')
})
