/*
 * Checks how a web address inside a link is matched to a bundle and its page, and how
 * `rearrangeUrl` moves a query out of the fragment.
 */
import { beforeAll, expect, test } from 'vitest'
import { parseUriSyncH5, rearrangeUrl } from './bundleWebLink'
import { bundleWebTable } from './bundleWebTable'
import { env } from './env'

beforeAll(() => {
  // `uat` makes the lookup use the table's list that is replaced below.
  env.init(null, { brand: 'qv', envName: 'uat' })
  bundleWebTable.uat = [
    { id: 'Root', urls: ['https://other.cn/', 'https://root.cn:81'] },
    { id: 'Member', urls: 'https://web.cn/member/' },
  ]
})

test.each([
  ['in the fragment', 'https://web.cn/member/?a=1#/home?b=2', 'Member', '/home', { b: '2' }],
  ['in the path', 'https://web.cn/member/qv/home?b=2&b=3', 'Member', 'qv/home', { b: ['2', '3'] }],
  ['at the top of a host', 'https://root.cn:81/#/home', 'Root', '/home', {}],
  ['on another port', 'https://root.cn/x/y', 'main', '', {}],
])("a web page is looked up among the bundles': %s", (_case, h5, appId, page, query) => {
  const link = parseUriSyncH5({ url: 'qvapplinkurl://t2/?title=T', body: { h5 } })
  // The fragment's query takes the place of the address's own, so `a=1` is gone in the first case,
  // while the link's `title` stays. On another port the origin differs, and the link keeps `main`.
  expect(link).toEqual({ type: 't2', body: { h5 }, appId, page, query: { title: 'T', ...query } })
})

test('other links stay as they are', () => {
  expect(parseUriSyncH5('qvapplinkurl://t3/scan')?.page).toBe('scan')
  // A web link without an address has nowhere to go.
  expect(parseUriSyncH5('qvapplinkurl://t2/')).toBeNull()
})

test.each([
  ['', ''],
  ['https://a.cn/x?a=1#/home', 'https://a.cn/x?a=1#/home'],
  ['https://a.cn/x?a=1#/home?b=2', 'https://a.cn/x?b=2#/home'],
])('the query comes out of the fragment: %s', (address, expected) => {
  expect(rearrangeUrl(address)).toBe(expected)
})
