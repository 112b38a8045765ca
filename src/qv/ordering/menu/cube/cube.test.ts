/*
 * Pins down the cube's rules without a screen or a network. Made-up replies go through cubeRecord
 * and then the view resolver, as they would in the store, while the coordinator gets a request
 * that echoes its parameter as the reply code. The layout and title tests use plain numbers for
 * sizes, so their results can be worked out by hand.
 */
import { expect, test } from 'vitest'
import type { MenuItem } from '@/qv/ordering/state/menu/records'
import { createMarketingCubeCoordinator } from './coordinator'
import { cubeRecord, getMarketingBannerImageUrl } from './cubeRecord'
import { resolveMarketingCubeContentLayout, resolveMarketingCubeMeasuredTitleRows } from './layout'
import { type Circumstances, resolveMarketingCubeRuntime } from './runtime'

test('a key is asked for once, again after a failure, and an overtaken answer is dropped', async () => {
  const kept: string[] = []
  const { refresh } = createMarketingCubeCoordinator({
    request: async (code: number) => ({ code }),
    onLoading() {},
    onSuccess: (_data, key) => kept.push(key),
    onError() {},
  })
  const ask = async (requestKey: string, params = 0) => (await refresh({ requestKey, params })).status
  // All three calls start before a reply arrives: 'b' overtakes 'a', and the second 'b' finds its
  // key already known.
  expect(await Promise.all([ask('a'), ask('b'), ask('b')])).toEqual(['stale', 'success', 'skipped'])
  // 'b' is still answered. Code 500 clears the key of 'c', so the same key is asked again and
  // succeeds with 0.
  expect([await ask('b'), await ask('c', 500), await ask('c')]).toEqual(['skipped', 'error', 'success'])
  expect(kept).toEqual(['b', 'c'])
})

const bannerList = [{ futureImgUrl: '/a.svg' }]
/**
 * Comes out as 1, 2, 3: trimmed, without the gap and without the repeat.
 */
const products = { recommendType: 2, qvProductList: ' 1,2,,3,1' }
/**
 * The number 17 has to find the card whose id is the text '17', past an entry that is null.
 */
const card = { ...products, recommendType: 3, primeCardId: 17, onSalePrime: [null, { primeCardId: '17' }] }

// In the third case 1,1,2,9 leaves just 1 and 2 on a menu of 1, 2 and 3, so the banner steps in.
test.each<[string, object, Partial<Circumstances>, string | undefined]>([
  ['products', products, {}, 'product'],
  ['a card', card, {}, 'prime'],
  ['too few products on sale', { ...products, qvProductList: '1,1,2,9', bannerList }, {}, 'banner'],
  ['an unknown card', { ...card, primeCardId: 18 }, {}, undefined],
  ['the answer for another store', products, { currentRequestKey: 'other' }, undefined],
  ['a busy store', products, { isStoreBusy: true }, undefined],
])('the view for %s', (_case, reply, differences, view) => {
  const runtime = resolveMarketingCubeRuntime({
    marketingCubeData: cubeRecord('success', 'key', reply),
    currentRequestKey: 'key',
    isStoreBusy: false,
    isChineseLanguage: true,
    originFormatList: [{ menuOriginList: ['1', '2', '3'].map((linkId) => ({ linkId }) as MenuItem) }],
    ...differences,
  })
  expect([runtime.hasMarketingCube, runtime.view]).toEqual([Boolean(view), view])
})

test('content that does not fit shrinks, and the canvas grows by the rest', () => {
  // Available is 512 - 48 - 200 = 264, less than 300 + 8. Scaled, the content ends at 300 * 1.96 /
  // 2 = 294, which is 38 short with the gap, hence 512 + 38 = 550.
  const content = { headerHeight: 200, contentHeight: 300, preferredTopGap: 16, size: Number }
  expect(resolveMarketingCubeContentLayout(content)).toMatchObject({
    scale: 0.96,
    canvasHeight: 550,
    topGap: 0,
  })
})

test.each([
  ['香辣鸡翅', 28, ['香辣鸡翅']],
  ['川香麻辣鸡肉比', 42, ['川香麻辣鸡肉', '比']],
  ['川香麻辣鸡肉至尊 比萨', 28, ['川香麻辣鸡肉至尊', '比萨']],
])('%s leaves room for a hot level %i wide', (title, hotLevelWidth, rows) => {
  const characters = [...title]
  // Each character is 24 wide. Seven take 168, more than 198 - 42 = 156, so the last one moves
  // down. Of eleven, eight fit in the first row at 192, and the space at the break is trimmed.
  const prefixWidths = Object.fromEntries(characters.map((_, index) => [index + 1, (index + 1) * 24]))
  const widths = { prefixWidths, hotLevelWidth, fullTitleWidth: 198 }
  expect(resolveMarketingCubeMeasuredTitleRows(characters, widths)).toEqual(rows)
  // One character more has no measured width, so there is no answer yet.
  expect(resolveMarketingCubeMeasuredTitleRows([...characters, '大'], widths)).toBeUndefined()
})

test.each([
  ['//a.png', 'https://host.test//', 'https://host.test/a.png'],
  ['a.png', '', '/productoperation/a.png'],
  ['http://other.test/a.png', 'https://host.test', 'http://other.test/a.png'],
])('the banner %s of the host "%s" is at %s', (path, host, address) => {
  expect(getMarketingBannerImageUrl(path, host)).toBe(address)
})
