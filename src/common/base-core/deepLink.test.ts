/*
 * Takes links apart with `parseUriSync`, puts them together with `rebuildAction`, and runs both
 * with filters set. The tables cover the forms a link may have: an address, a bare path, a record
 * or the text of one. The last two tests are about the caller's own record, which is rewritten in
 * place only when a filter changes the link's content.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { clearParseUriHook, parseUriSync, rebuildAction, setParseUriHook } from './deepLink'
import { env } from './env'

// The brand gives the scheme `qvapplinkurl` that rebuilt links begin with.
beforeAll(() => env.init(null, { brand: 'qv', envName: 'uat' }))
// The filters are kept for the whole module, so those of one test would also work on the links of
// the next.
afterEach(clearParseUriHook)

const page = '@/qv/enterprise/other/register'

// Each case names just what matters to it; an empty query and body are filled in where they are
// compared.
test.each([
  ['a page of this bundle', `qvapplinkurl://self/self/${page}`, { type: 'self', appId: 'self', page }],
  [
    'an old page name',
    'qvapplinkurl://T1/QV_Mube_1/qvCardbagHome',
    { type: 't1', appId: 'QV_Mube_1', page: 'qvCardbagHome' },
  ],
  ['a function of the phone', 'qvapplinkurl://t3/scan', { type: 't3', appId: 'main', page: 'scan' }],
  ['a page without a bundle', `qvapplinkurl://t1/${page}`, { type: 't1', appId: 'main', page }],
  ['no path', 'qvapplinkurl://t1', { type: 't1', appId: 'main', page: '' }],
  ['a double slash', 'qvapplinkurl://t1//QV_Mube_1//home', { type: 't1', appId: 'QV_Mube_1', page: 'home' }],
  [
    'a query',
    'qvapplinkurl://t1/A/b?name=a+b%26c&id=1&id=2',
    { type: 't1', appId: 'A', page: 'b', query: { name: 'a b&c', id: ['1', '2'] } },
  ],
  [
    'a mini-program',
    'qvapplinkurl://t5/pages/home?userName=gh_1&appId=wx1',
    { type: 't5', appId: 'gh_1', page: 'pages/home', query: { userName: 'gh_1', appId: 'wx1' } },
  ],
  [
    'a mini-program by its type',
    'qvapplinkurl://self/pages/home?miniProgramType=0&appId=wx1',
    { type: 'self', appId: 'wx1', page: 'pages/home', query: { miniProgramType: '0', appId: 'wx1' } },
  ],
  [
    'a bare path',
    '/pages/home?appId=wx1',
    { type: undefined, appId: 'wx1', page: '/pages/home', query: { appId: 'wx1' } },
  ],
  [
    'a web address',
    'HTTPS://a.cn//x/y?h5=1',
    { type: 't2', appId: 'x', page: 'y', query: { h5: '1' }, body: { h5: 'HTTPS://a.cn/x/y?h5=1' } },
  ],
  [
    'a web page named in the query',
    'qvapplinkurl://t2/?h5=https%3A%2F%2Fa.cn%2F%2Fx&title=T',
    { type: 't2', appId: 'main', page: '', query: { title: 'T' }, body: { h5: 'https://a.cn//x' } },
  ],
  [
    'the text of a record',
    '{"url":"qvapplinkurl://t2/?h5=a","body":{"h5":"b"}}',
    { type: 't2', appId: 'main', page: '', query: { h5: 'a' }, body: { h5: 'b' } },
  ],
])('a link is taken apart: %s', (_case, link, expected) => {
  // `toEqual` makes no difference between an undefined `type` and a missing one, which the bare
  // path relies on.
  expect(parseUriSync(link)).toEqual({ query: {}, body: {}, ...expected })
})

test.each([
  ['nothing', undefined],
  ['an empty text', ''],
  ['JSON that is no link', 'null'],
  ['a record without an address', { body: {} }],
  ['an address that is no text', '{"url":5}'],
])('what is no link leads nowhere: %s', (_case, link) => {
  // The text `null` is valid JSON but becomes an empty record, an empty text fails to parse and
  // becomes an empty address, and the address 5 is no string. All of them end in null.
  expect(parseUriSync(link as string)).toBeNull()
})

// These come back letter for letter because they are written the way `rebuildAction` writes: `%20`
// for a space, no `main` in the path, and a mini-program's id only in its query. A repeated key
// becomes a list and is spread out again.
test.each([
  'qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home?activityId=a%20b%26c',
  'qvapplinkurl://t3/scan',
  'qvapplinkurl://t5/pages/home?userName=gh_1',
  'qvapplinkurl://t1/A/b?id=1&id=2',
])('a link is put together again: %s', (url) => {
  expect(rebuildAction(parseUriSync(url)!)).toEqual({ url, body: {} })
})

test('a filter that only reorders keys leaves the record as it was written', () => {
  setParseUriHook({
    after: (_action, { query, ...link }) => ({ query: { b: query.b, a: query.a }, ...link }),
  })
  const action = { url: 'qvapplinkurl://t1/A/page?a=1&b=2' }
  parseUriSync(action)
  // Both links are compared with their keys sorted, so they count as equal. Otherwise the record
  // would have gained a `body` here.
  expect(action).toEqual({ url: 'qvapplinkurl://t1/A/page?a=1&b=2' })
})

test('what a filter makes of a link reaches whoever hands the record on', () => {
  setParseUriHook({ before: (action) => (action === 'home' ? 'qvapplinkurl://t1/A/home' : action) })
  setParseUriHook({ after: (_action, link) => (link.page === 'closed' ? null : link) })
  // Filters run in the order they were set, and this one is not called once the filter before it
  // has answered null.
  setParseUriHook({ after: (_action, link) => ({ ...link, page: link.page.replace('old', 'new') }) })

  const action = { url: 'qvapplinkurl://t1/A/old?a=1' }
  expect(parseUriSync(action)?.page).toBe('new')
  // The `before` filter passes this record through, so the very object of the caller gets the new
  // address and the body.
  expect(action).toEqual({ url: 'qvapplinkurl://t1/A/new?a=1', body: {} })
  // A text has no record to write back to, so only the returned link shows the change.
  expect(parseUriSync('home')?.page).toBe('home')
  expect(parseUriSync('qvapplinkurl://t1/A/closed')).toBeNull()
})
