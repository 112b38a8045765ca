/*
 * Runs the callback that initParams registers and checks the props it hands back, the entry it
 * swaps on the phone's stack and the clean-up of old names. The platform's app module is replaced
 * so that the callback is collected instead of being run by a real start. The rows share one pair
 * of maps, which initParams changes in place.
 */
import { expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import type { StartProps } from '@/platform/app'
import { hostModules } from '@/platform/host/bridge'
import { describeApp } from './appConfig'
import { initParams } from './firstRoute'

/**
 * Hoisted, because vi.mock is moved above the imports and its factory needs this array.
 */
const rewriters = vi.hoisted((): ((props: StartProps) => StartProps)[] => [])
vi.mock('@/platform/app', () => ({ onBeforeCreateApp: rewriters.push.bind(rewriters) }))

const errorPage = '@/common/base-core/_systemErrorPage'
const phoneStack = vi.mocked(hostModules.RouteStackService!)

const load = vi.fn()
const maps = describeApp({
  pages: [
    { name: '@/qv/cardBag/home', config: {}, load, oldNames: ['qvCardbagHome'] },
    { name: errorPage, config: {}, load },
  ],
  packageEnv: { brand: 'qv', envName: 'uat' },
})
initParams(maps)
/**
 * Stays with the first callback, also after a later test has registered another one.
 */
const start = (props: Partial<StartProps>) => rewriters[0]({ initPath: '', initParams: {}, ...props })

// The rows follow firstPage: nothing asked, a known name, an old name, and two names that are in
// neither map. "constructor" is unknown only because describeApp makes its maps without a
// prototype.
test.each([
  ['nobody names a page', '', '', undefined],
  ['a page of this bundle', '@/qv/cardBag/home', 'qvCardBagHome', undefined],
  ['an old name', 'qvCardbagHome', 'qvCardBagHome', '@/qv/cardBag/home'],
  ['a page that nobody has', '@/qv/gone', 'commonBaseCore_systemErrorPage', errorPage],
  ['a word that every record knows', 'constructor', 'commonBaseCore_systemErrorPage', errorPage],
])('the first page: %s', async (_case, initPath, screen, replacement) => {
  phoneStack.push.mockClear()
  phoneStack.unlock.mockClear()
  // The popped entry carries an id, which must turn up again in the entry pushed instead.
  phoneStack.pop.mockResolvedValue({ appId: '', page: initPath, params: { id: '1' } })
  const given = { id: '1', _startProps: { initPath } }
  const props = start({ initPath, initParams: given, id: 'container-1', theme: 'dark' })
  // theme passes through untouched, while the container's id moves into _startProps.
  expect(props).toEqual({
    theme: 'dark',
    initPath: screen,
    initParams: {
      id: '1',
      _startProps: { id: 'container-1', initPath: maps.pageOldNameMap[initPath] ?? initPath },
      ...(replacement === errorPage && { _targetPage: initPath }),
    },
  })
  if (!replacement) return
  // The swap goes on after the props are returned, and unlocking is its last step.
  await vi.waitFor(() => expect(phoneStack.unlock).toHaveBeenCalled())
  expect(phoneStack.push.mock.calls).toEqual([[{ appId: '', page: replacement, params: { id: '1' } }]])
})

test.each([
  ['inPager', { initENV: { pageContainerType: 'inPager' } }, 'inPager', false],
  ['a container of its own', {}, 'standalone', true],
])('only a bundle that is no part of another page has the router: %s', (_case, given, type, routed) => {
  // Emptied so that a router left by an earlier row does not count.
  globalThis.__nav = undefined
  env.init(null, maps.packageEnv)
  start({ initParams: given })
  expect(env.configs.pageContainerType).toBe(type)
  expect(Boolean(globalThis.__nav)).toBe(routed)
})

test('old names lead to full names, also where they named a short one', () => {
  // qvCart leads to cart, whose route /cart also belongs to @/qv/cart, so the full name takes
  // over. menu has no full name and stays; nowhere has no route at all.
  const pageMap = { cart: '/cart', '@/qv/cart': '/cart', menu: '/menu' }
  const pageOldNameMap = { qvCart: 'cart', shoppingCart: 'cart', qvMenu: 'menu', gone: 'nowhere' }
  initParams({ pageMap, pageOldNameMap })
  expect(pageOldNameMap).toEqual({
    qvCart: '@/qv/cart',
    shoppingCart: '@/qv/cart',
    qvMenu: 'menu',
    gone: 'nowhere',
  })
  expect(Object.keys(pageMap)).toEqual(['@/qv/cart', 'menu', '_virtualRouter'])
})
