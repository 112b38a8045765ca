/*
 * Drives the router against a make-believe phone and compares two results after a move: the
 * phone's entries for all bundles and the pages drawn in the navigation container. `standOn` sets
 * up both from one text, and `stack` and `drawn` turn them back into text. The two may rightly
 * differ, since other bundles' entries are not drawn here and a tab page that was left can stay
 * drawn at the bottom. `entries` is shared and not reset between tests, so each begins with
 * `standOn`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { framework } from '@/platform/framework'
import { deviceEvents, hostModules } from '@/platform/host/bridge'
import type { RouteEntry } from '@/platform/host/contract'
import { navigationContainer, newRoute } from '@/platform/navigation/container'
import { type PageDefinition, registerPages } from '@/platform/navigation/pages'
import { navigateBackToPage, registerCrossRouter } from './crossRouter'
import { routeStack } from './routeStack'

// Off iOS, `back` refuses the hardware back key on a fixed page; a test below relies on that.
vi.mock('@/common/base-core/metrics', async (original) => ({ ...(await original<object>()), isIOS: false }))

const errorPage = '@/common/base-core/_systemErrorPage'
const names = ['a', 'b', 'c', 'x', 'y']
const page = (name: string): PageDefinition => ({ path: `/${name}`, config: {}, load: vi.fn() })

const isOwn = ({ appId }: RouteEntry) => appId === routeStack.APP_ID
let entries: RouteEntry[] = []
let turns: string[] = []

/** The stack that a phone keeps for all its bundles. */
Object.assign(hostModules.RouteStackService!, {
  // A copy, so that a list the router has already read does not change when a later step splices
  // `entries`.
  getRoutes: async () => [...entries],
  push: async (entry: RouteEntry) => void entries.push(entry),
  // Takes this bundle's topmost entry even from below another bundle: in `P a b Q c` two pops take
  // c, then b, and leave `P a Q`.
  pop: async () => entries.splice(entries.findLastIndex(isOwn), 1)[0],
  popTo: async (position: number) => void entries.splice(position + 1),
  popAndPush: async (entry: RouteEntry) => void entries.splice(-1, 1, entry),
  clearAndPush: async (entry: RouteEntry) => {
    entries = [...entries.filter((each) => !isOwn(each)), entry]
  },
  lock: async () => void turns.push('lock'),
  unlock: async () => void turns.push('unlock'),
})
const phone = vi.mocked(hostModules.NavigatorService!)
phone.deParseUri.mockImplementation(async ({ page }) => `link to ${page}`)

routeStack.init(
  { ...Object.fromEntries(names.map((name) => [`@/${name}`, `/${name}`])), [errorPage]: '/error' },
  {},
)
registerPages([...names, 'error'].map(page))
registerCrossRouter()
const router = globalThis.__nav!

/** "P a x*": the phone's page, this bundle's page a and its tab page x on it. Capitals are not of this bundle. */
function standOn(text: string) {
  entries = text.split(' ').map((word) => {
    const name = word.replace('*', '')
    const params: RouteEntry['params'] = word.endsWith('*') ? { tabbar: 'true' } : {}
    const isOther = /[A-Z]/.test(name)
    return { appId: isOther ? name : routeStack.APP_ID, page: isOther ? name : `@/${name}`, params }
  })
  // Other bundles' entries are not drawn: `P a x*` makes three entries but two routes, a and x.
  const routes = entries.filter(isOwn).map(({ page, params }) => newRoute(page.slice(2), params))
  navigationContainer.resetRoot({ index: routes.length - 1, routes })
}

const stack = () =>
  entries.map(({ page }) => (page === errorPage ? 'error' : page.replace('@/', ''))).join(' ')
const drawn = () =>
  navigationContainer
    .getRootState()
    .routes.map(({ name }) => name)
    .join(' ')

beforeEach(() => {
  turns = []
  phone.navigateUri.mockClear()
  vi.spyOn(console, 'error').mockReturnValue()
})

/**
 * Gives back a function, so that a row of the table moves nothing before its stack is set up.
 */
const push = (url: string) => () => router.navigateTo({ url })
const navigate = (url: string) => () => framework.__navigateTo!({ url })
const over = (name: string) => `replaceRoute=true&replaceRouteName=@/${name}`
const back = (delta?: number) => () => router.navigateBack({ delta })

// A row holds the case, the stack before, the move, the stack after, the screen after and the link
// handed to the phone, if any. In `P a Q b`, two back aims at position 4 - 1 - 2 = 1, which is a;
// Q lies above it, so the phone gets the link and nothing changes here. With `_actionFromNative` a
// push adds no entry, as the phone already has it; `standOn` has drawn b too, hence `a b b`.
test.each<[string, string, () => Promise<unknown>, string, string, string?]>([
  ['a new page', 'P a', push('/b'), 'P a b', 'a b'],
  ['a new page that the phone has entered', 'P a b', push('/b?_actionFromNative=true'), 'P a b', 'a b b'],
  ['a page that nobody has', 'P a', push('/z?id=1'), 'P a error', 'a error'],
  ['the same, entered by the phone', 'P a z', push('z?_actionFromNative=true'), 'P a error', 'a z error'],
  [
    'the same, in the place of the first page',
    'P a b',
    () => router.redirectTo({ url: '/z?_actionFromNative=true' }),
    'P a error',
    'a error',
  ],
  ['another page in place', 'P a b', () => router.redirectTo({ url: '/c' }), 'P a c', 'a c'],
  [
    'the same, below tab pages and others',
    'P x* y* a b',
    () => router.redirectTo({ url: '/x' }),
    'P x y a x',
    'x y a x',
  ],
  ['a fresh start', 'P a b', () => router.reLaunch({ url: '/c' }), 'P c', 'c'],
  ['a fresh start on another bundle', 'P a Q b', () => router.reLaunch({ url: '/c' }), 'P Q c', 'c'],
  ['a fresh start below another bundle', 'P a Q', () => router.reLaunch({ url: '/c' }), 'P a Q', 'a'],
  ['to a page that is there', 'P a b c', navigate('/a'), 'P a', 'a'],
  ['to a page that is not there', 'P a', navigate('/b'), 'P a b', 'a b'],
  ['to a page below two tab pages', 'P a x* y*', navigate('/a'), 'P a', 'y x a'],
  ['to a page below another bundle', 'P a Q b', navigate('/a'), 'P a Q b', 'a b', 'link to @/a'],
  ['in the place of a flow', 'P a b c b', navigate(`/x?${over('b')}`), 'P a x', 'a x'],
  ['in the place of a flow with another bundle', 'P a b Q c', navigate(`/x?${over('b')}`), 'P a Q x', 'a x'],
  ['to where one is', 'P a', navigate('/a'), 'P a', 'a'],
  ['one back', 'P a b', back(), 'P a', 'a'],
  ['none back, which is one', 'P a b', back(0), 'P a', 'a'],
  ['less than none back', 'P a b', back(-1), 'P a', 'a'],
  ['back from below another bundle', 'P a b Q', back(), 'P a b Q', 'a b', 'link to @/b'],
  ['two back', 'P a b c', back(2), 'P a', 'a'],
  ['back from a tab page', 'P a x*', back(), 'P a', 'x a'],
  ['back past another bundle', 'P a Q b', back(2), 'P a Q b', 'a b', 'link to @/a'],
  ['back to the phone', 'P a', back(), 'P a', 'a', 'link to P'],
  ['back below the bottom', 'P a', back(2), 'P a', 'a'],
  ['back to a page that is there twice', 'P a b a c', () => navigateBackToPage('@/a'), 'P a', 'a'],
])(
  'the stack of all bundles and the screen stay in step: %s',
  async (_case, before, move, after, screen, link) => {
    standOn(before)
    await move()
    expect([stack(), drawn()]).toEqual([after, screen])
    expect(phone.navigateUri.mock.calls.map(([uri]) => uri)).toEqual(link ? [link] : [])
    // One pair even for a hand-over, which releases the lock early: the release at the end of the
    // move finds it done.
    expect(turns).toEqual(['lock', 'unlock'])
  },
)

test('a page that nobody has is named on the error page, with what it was asked with', async () => {
  standOn('P a')
  await push('/z?id=1')()
  expect(navigationContainer.getRootState().routes.at(-1)?.params).toMatchObject({
    _targetPage: '/z',
    id: '1',
  })
})

test('a flow that begins anew has a new first page', async () => {
  standOn('P b c')
  const [{ key }] = navigationContainer.getRootState().routes
  // The flow is b and c, so both entries are popped and no route is kept. b is then built as a new
  // route instead of being reused, and the two `replaceRoute` parameters are taken out of its own.
  await navigate(`/b?id=2&${over('b')}`)()
  expect([stack(), drawn()]).toEqual(['P b', 'b'])
  const [route] = navigationContainer.getRootState().routes
  expect(route.key).not.toBe(key)
  expect(route.params).toEqual({ id: '2', _actionType: 'REPLACE' })
})

test('a tab page that was left comes back on the other pages, not in their place', async () => {
  standOn('P a x*')
  await back()()
  // After the step back the screen is `x a`, with x kept at the bottom. x gets a new entry, and
  // its drawn page is moved above a, so a stays below it.
  await navigate('/x')()
  expect([stack(), drawn()]).toEqual(['P a x', 'a x'])
})

test('a fixed page is not left by the back key, but by the app', async () => {
  standOn('P a b')
  entries[2].elementType = 'fixed'
  await router.navigateBack({}, { from: 'hardwareBackPress' })
  expect(stack()).toBe('P a b')
  await router.navigateBack()
  expect(stack()).toBe('P a')
})

test('a page that is nowhere is reported to whoever wants to go back to it', async () => {
  standOn('P a')
  const missing = vi.fn()
  expect(await navigateBackToPage('@/b', missing)).toBe(false)
  expect(missing).toHaveBeenCalledWith('@/b')
})

test('the next move waits for no failed one', async () => {
  standOn('P a')
  // Below a lies the phone's own page, so the step back is a hand-over. The lock is already
  // released when the link fails, and the error still reaches the caller.
  phone.navigateUri.mockRejectedValueOnce(new Error('closed'))
  await expect(back()()).rejects.toThrow('closed')
  expect(turns).toEqual(['lock', 'unlock'])
})

test('a swipe back leaves the stack one page shorter, and the flags tell of the page below', async () => {
  standOn('P Q x* b')
  deviceEvents.emit('swiperBackHandle')
  // The event gives no promise to wait for. The flags are read anew before the lock is released,
  // so `unlock` means they are ready.
  await vi.waitFor(() => expect(turns).toEqual(['lock', 'unlock']))
  expect(stack()).toBe('P Q x')
  expect([router.isOutBundle(), router.isTabBarPage()]).toEqual([true, true])
})

test('the phone tells how many pages a return drops, for a page may be there twice', () => {
  standOn('P a b a')
  // The phone has already gone back, while the screen still shows `a b a`. By name alone a would
  // seem to be on top already; the count of 2 is what removes the upper pages.
  entries.splice(2)
  deviceEvents.emit('onNavigate', {
    index: '@/a',
    props: { id: 5, _actionType: 'NAVIGATE', _actionFromNative: 'true' },
    dropped: 2,
  })
  expect([stack(), drawn()]).toEqual(['P a', 'a'])
})

test('pages that the phone enters are drawn before any move that waits, a missing one as the error page', async () => {
  standOn('P a')
  for (const index of ['@/gone', '@/b']) {
    entries.push({ appId: routeStack.APP_ID, page: index, params: {} })
    deviceEvents.emit('onNavigate', { index, props: { _actionType: 'PUSH', _actionFromNative: 'true' } })
  }
  // Checked without waiting: both pages must be drawn within the event itself, or their order
  // could change.
  expect(drawn()).toBe('a error b')
  // Only the missing page takes the lock, to put the error page in its entry. By then b is this
  // bundle's top entry, so the stack is left as it is.
  await vi.waitFor(() => expect(turns).toEqual(['lock', 'unlock']))
  expect(entries.at(-1)?.page).toBe('@/b')
})
