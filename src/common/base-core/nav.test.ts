import { beforeEach, expect, test, vi } from 'vitest'
import { eventCenter, eventsByName } from '@/platform/events'
import { framework } from '@/platform/framework'
import { hostModules } from '@/platform/host/bridge'
import { getCurrentPages, navigationContainer, newRoute } from '@/platform/navigation/container'
import { registerPages } from '@/platform/navigation/pages'
import { env } from './env'
import { nav } from './nav'

const did = vi.hoisted((): string[] => [])
const note = vi.hoisted(() => (step: string) => async (to: any) => void did.push(`${step} ${to.url ?? to}`))
vi.mock('@/platform/navigation/moves', () => ({
  navigateTo: note('push'),
  redirectTo: note('replace'),
  reLaunch: note('relaunch'),
}))

const errorPage = '@/common/base-core/_systemErrorPage'
const pageMap = {
  '@/qv/home': '/qv/home',
  '@/qv/cart': '/qv/cart',
  [errorPage]: '/error',
  default: '/qv/home',
}

env.configs.bundleId = 'QV_Mube_1'
framework.__navigateTo = note('reuse')
vi.mocked(hostModules.NavigatorService!.pushUri).mockImplementation(note('phone push'))
vi.mocked(hostModules.NavigatorService!.navigateUri).mockImplementation(note('phone reuse'))
registerPages(['/qv/home', '/qv/cart', '/unnamed'].map((path) => ({ path, config: {}, load: vi.fn() })))

const show = (...names: string[]) =>
  navigationContainer.resetRoot({ index: names.length - 1, routes: names.map((name) => newRoute(name)) })

show('qvHome')
nav.init(null, pageMap, { qvHome: '@/qv/home' })
beforeEach(() => void did.splice(0))

test.each([
  ['a page of this bundle', 'self/self/@/qv/home?id=7', 'push /qv/home?id=7'],
  ['an old name of it', 't1/QV_Mube_1/qvHome', 'push /qv/home?'],
  ['the same, reused', 't1/QV_Mube_1/@/qv/home?_actionType=NAVIGATE', 'reuse /qv/home?_actionType=NAVIGATE'],
  ['this bundle alone', 't1/self/', undefined],
  ['another bundle', 't1/other/@/qv/home', 'phone push'],
  ['another bundle, reused', 't1/other/home?_actionType=NAVIGATE', 'phone reuse'],
  ['no bundle', 't1/@/qv/home', 'phone push'],
  ['a web page', 't2/?h5=https%3A%2F%2Fa.cn', 'phone push'],
])('a link is followed to %s', async (_case, path, step) => {
  const url = `qvapplinkurl://${path}`
  await nav.navigateWithAction({ url })
  expect(did).toEqual(step ? [step.startsWith('phone') ? `${step} ${url}` : step] : [])
})

test('a page of this bundle can take the place of the one on top, whatever the link says', async () => {
  await nav.redirectWithAction('qvapplinkurl://t1/self/@/qv/home?_actionType=NAVIGATE')
  expect(did).toEqual(['replace /qv/home?_actionType=NAVIGATE'])
})

test('a link can announce an event instead of opening a page', async () => {
  const heard = vi.fn()
  eventsByName.once('coupon_taken', heard)
  await nav.navigateWithAction({
    url: 'qvapplinkurl://self/self/Event?eventName=coupon_taken',
    body: { id: 7 },
  })
  expect(heard).toHaveBeenCalledWith({ eventName: 'coupon_taken', id: 7 })
  expect(did).toEqual([])
})

const first = 'animation=none&_actionFromNative=true'
test.each([
  ['nothing', {}, `replace /qv/home?${first}&_needPop=true`],
  ['a page', { pageName: '@/qv/cart', id: 7 }, `replace /qv/cart?id=7&${first}&_needPop=false`],
  [
    'how the bundle started',
    { _startProps: { initPath: 'qvHome' } },
    `replace /qv/home?${first}&_needPop=false`,
  ],
  ['a page nobody has', { pageName: 'gone' }, `replace /error?${first}&_needPop=true&_targetPage=gone`],
])('the first page is chosen by %s', async (_case, params, step) => {
  await nav.start(params)
  expect(did).toEqual([step])
})

test('the pages shown so far are remembered, those of the stack are listed', () => {
  for (const names of [['qvHome'], ['qvHome', 'qvCart'], ['qvHome', 'qvCart', 'unnamed'], ['qvHome']]) {
    show(...names)
    eventCenter.trigger('_onRouteChange', getCurrentPages())
  }
  expect(nav._fullHistory.map(({ name }) => name)).toEqual(['@/qv/home', '@/qv/cart', '@/qv/home'])
  expect(nav.getReferrer()?.name).toBe('@/qv/cart')
  expect(nav.getPreviousPage()).toBeUndefined()

  show('qvHome', 'unnamed', 'qvCart')
  expect(nav.getCurrentPages().map(({ name }) => name)).toEqual(['@/qv/home', '@/qv/cart'])
  expect(nav.getPage('@/qv/cart')?.path).toBe('/qv/cart')
  show()
  expect([nav.getCurrentPage(), nav.getPreviousPage()]).toEqual([{}, null])
})
