/*
 * Checks when the privacy record is fetched, who gets the outcome and how opened paths find their
 * page. Requests and storage are mocked, and the module is loaded anew for each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { privacy as Privacy } from './privacy'

/**
 * `vi.mock` is moved above the imports, so the mocks it uses must be hoisted too, or they would
 * not exist yet.
 */
const { request, getStorageSync } = vi.hoisted(() => ({ request: vi.fn(), getStorageSync: vi.fn() }))
vi.mock('@/platform/request', () => ({ request }))
vi.mock('@/platform/storage', () => ({ getStorageSync }))

let privacy: typeof Privacy

/** Each test starts with an app that has fetched nothing yet. */
beforeEach(async () => {
  // The latest outcome and the mark of a running fetch live in the module. Without a reset one
  // test's fetch would stop the next one's.
  vi.resetModules()
  privacy = (await import('./privacy')).privacy
  request.mockReset()
  getStorageSync.mockReturnValue({ version: 3 })
})

test.each([
  ['a fresh record is used as it is', { expireTime: Date.now() + 60_000 }, false, false],
  ['a stale one is fetched anew', { expireTime: Date.now() - 1 }, false, true],
  ['a stale one will do', { expireTime: Date.now() - 1 }, true, false],
  ['what is no record counts as none', 'half a rec', false, true],
])('the privacy record: %s', (_case, stored, evenWhenStale, fetched) => {
  // Never settles, so only the start of a fetch is seen, not its outcome.
  request.mockReturnValue(new Promise(() => undefined))
  getStorageSync.mockReturnValue(stored)
  const record = privacy.getPrivacyAgreeStorage(evenWhenStale)
  expect(record.$_update ?? false).toBe(fetched)
  expect(request).toHaveBeenCalledTimes(fetched ? 1 : 0)
})

test('who waits for the record gets the fetched one, which holds for two hours', async () => {
  // The stored record from the set-up has no expiry time and so counts as stale, which starts the
  // fetch.
  request.mockResolvedValue({ statusCode: 200, data: '{"version":4}' })
  const waiting = privacy.getPrivacyAgreeStorageAsync()
  // False shows that the call above has already begun a fetch.
  expect(privacy.getPrivacyAgreeJSON()).toBe(false)
  const record = await waiting
  expect(record.version).toBe(4)
  // Two hours are 7,200,000 ms; the precision of -3 allows a difference of less than 500 ms for
  // the time the test takes.
  expect(record.expireTime! - Date.now()).toBeCloseTo(7_200_000, -3)
})

test.each([
  ['an error', { statusCode: 500, data: '{}' }],
  ['no JSON', { statusCode: 200, data: '<html>' }],
])('after %s in reply the fetch can be tried again', async (_case, reply) => {
  request.mockResolvedValue(reply)
  await expect(privacy.getPrivacyAgreeStorageAsync()).rejects.toBe(reply)
  // Undefined, unlike false, means that a new fetch has begun.
  expect(privacy.getPrivacyAgreeJSON()).toBeUndefined()
})

test('without a reply no further fetch is tried', async () => {
  const failure = new Error('timeout')
  request.mockRejectedValue(failure)
  await expect(privacy.getPrivacyAgreeStorageAsync()).rejects.toBe(failure)
  expect(privacy.getPrivacyAgreeJSON()).toBe(false)
})

/**
 * The query below has `sid` but not `none`, so the one is renamed to `id` and no `x` turns up.
 */
const mapping = {
  'pages/old': '@/qv/old',
  'pages/share': {
    pageName: '@/qv/share',
    aliasParams: { sid: 'id', none: 'x' },
    customParams: { from: 'share' },
  },
}
/**
 * The path has a leading slash here and none in the first case, which must match all the same.
 */
const pageMap = { '@/qv/home': '/pages/home' }

test.each([
  [
    'a page of the map',
    'pages/home',
    mapping,
    'inPageMap',
    true,
    '@/qv/home',
    { pageName: '@/qv/home', sid: '7' },
  ],
  [
    'a page that moved',
    '/pages/old',
    mapping,
    'inNotFoundPageMap',
    false,
    '@/qv/old',
    { pageName: '@/qv/old', sid: '7' },
  ],
  [
    'a page with other parameters',
    'pages/share',
    mapping,
    'inNotFoundPageMap',
    false,
    '@/qv/share',
    { pageName: '@/qv/share', id: '7', from: 'share' },
  ],
  ['a page that nobody has', 'pages/x', mapping, 'outNotFoundPageMap', false, null, { sid: '7' }],
  ['a word that every record knows', 'constructor', mapping, 'outNotFoundPageMap', false, null, { sid: '7' }],
  ['no page, without a mapping', 'pages/x', undefined, 'undefined', true, null, { sid: '7' }],
])(
  'an opened path leads to %s',
  async (_case, path, configured, type, needJump, openPageName, openPageParams) => {
    // Imported after the reset, so that this is the same `env` that the fresh privacy module
    // reads.
    const { env } = await import('./env')
    env.configs.openPageNotFoundMapping = configured
    expect(privacy.getOpenPageName({ path, query: { sid: '7' } }, { pageMap })).toEqual({
      type,
      needJump,
      openPath: path,
      openPageName,
      openPageParams,
    })
  },
)
