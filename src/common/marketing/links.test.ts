/*
 * Checks how a campaign's link is filled in, followed, recognised and marked with the campaign it
 * came from. The helpers get links as plain text, and a spy stands in for navigation, so a test
 * compares the returned path or ids and the action that `nav` would have received. The environment
 * is `uat`, which also decides the draw id that `parseLinkIds` answers with.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { nav } from '@/common/base-core/nav'
import { hostAddress } from '@/common/network/deployment'
import { getMatchedParams, openJumpLink, withQuery } from './jumpLinks'
import { getNewLinkConfig, parseLinkIds } from './linkIds'

env.init(null, { brand: 'qv', envName: 'uat' })
const opened = vi.spyOn(nav, 'navigateWithAction').mockResolvedValue(undefined)
// Forgets the calls but keeps the resolved answer; otherwise `not.toHaveBeenCalled` would see the
// calls of earlier tests.
beforeEach(() => opened.mockClear())

const app = 'qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home'

test.each([
  ['a link of the app', app, { url: app }],
  ['a web address', 'https://a.cn/x?y=1', { url: 'qvapplinkurl://t2/', body: { h5: 'https://a.cn/x?y=1' } }],
])('%s is followed', async (_case, appJumpPath, action) => {
  expect(await openJumpLink({ appJumpPath })).toBe(appJumpPath)
  expect(opened).toHaveBeenCalledWith(action)
})

test.each([[undefined], [null], [{}], [{ appJumpPath: '' }]])('%o leads nowhere', async (link) => {
  // Values are given on purpose: added to an empty path they would make `?cid=1`, which `openPath`
  // would try to follow.
  expect(await openJumpLink(link, { cid: 1 }, { storeCode: 'S' })).toBe('')
  expect(opened).not.toHaveBeenCalled()
})

test('what a scanned code says fills its places in a link and adds nothing else to it', async () => {
  const link = { appJumpPath: 'https://a.cn/{store}?s={store}&t={unknown}&n={none}#top' }
  // Placeholders are filled before the query is added. `s` then goes, because an undefined value
  // removes the pair of its name and adds none; `{unknown}` stays as written, and `none` leaves an
  // empty value.
  const path = await openJumpLink(
    link,
    { cid: '1&admin=1', s: undefined },
    { store: '../x?a=1', none: undefined },
  )
  expect(path).toBe('https://a.cn/..%2Fx%3Fa%3D1?t={unknown}&n=&cid=1%26admin%3D1#top')
})

test('a value takes the place of the one in the query', () => {
  expect(withQuery('a?x=1&y=2', { x: 3 })).toBe('a?y=2&x=3')
  expect(getMatchedParams({ appJumpPath: 'a?x=%E5%BC%A0&y=&z=2' }, ['x', 'y', 'w'])).toEqual({ x: '张' })
})

/**
 * Both numbers are present, so each row that uses this shows which of them the kind of page goes
 * by.
 */
const query = '?cid=C1&activityId=A1'
test.each([
  [
    'a product',
    'https://a.cn/vmall/goods/productDetail?activityId=P1&categoryName=%E7%83%AD',
    { productId: 'P1', categoryName: '热' },
  ],
  ['a scan coupon', `x/scanCouponPlus/Home${query}`, { mktCid: 'C1' }],
  ['a scan coupon without its number', 'x/scanCouponPlus/Home?activityId=A1', { mktCid: 'A1' }],
  ['a lantern festival', `x/lanternFestival/${query}`, { mktCid: 'A1' }],
  ['a page that is given by its name', `x?page=qvScanLottery${query.replace('?', '&')}`, { mktCid: 'C1' }],
  [
    'the campaign without a number',
    `x/zdkZapDecryption/a${query}`,
    { mktAid: '7d1f0c3a5b9e42d68f20a4c1e6b83957' },
  ],
  ['a marketing site', `${hostAddress('mkt')}a${query}`, { mktCid: 'C1' }],
  [
    'the same without its scheme',
    `${hostAddress('mkt').replace(/^.*?:\/\//, '')}a${query}`,
    { mktCid: 'C1' },
  ],
  ['a word in other letters', `x/ScanCoupon/Home${query}`, null],
  ['any other page', `https://a.cn/${query}`, null],
])('a link to %s tells its numbers', (_case, link, ids) => {
  expect(parseLinkIds(link)).toEqual(ids)
})

// A product's category carries the campaign too: `hot` becomes `hot_88`, and a missing one becomes
// `88`. Behind a `#` the parameter still goes at the very end. Empty and null links come back
// unchanged, as does `wxAppId`, whose name does not end in `Path`.
test.each<[string, string | null]>([
  ['x?a=1', 'x?a=1&fromCid=88'],
  ['x', 'x?fromCid=88'],
  [
    'mall/productDetail?activityId=P1&categoryName=hot',
    'mall/productDetail?activityId=P1&categoryName=hot_88&fromCid=88',
  ],
  ['mall/productDetail?activityId=P1', 'mall/productDetail?activityId=P1&categoryName=88&fromCid=88'],
  ['https://a.cn/#/page?a=1', 'https://a.cn/#/page?a=1&fromCid=88'],
  ['', ''],
  [null as unknown as string, null],
])('the link "%s" tells from which campaign one came', (appJumpPath, marked) => {
  const linkConfig = { appJumpPath, wxAppId: 'wx1' }
  expect(getNewLinkConfig({ linkConfig, cid: '88' })).toEqual({ appJumpPath: marked, wxAppId: 'wx1' })
})
