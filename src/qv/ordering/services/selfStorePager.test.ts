import { expect, test, vi } from 'vitest'
import { createSelfStoreDetailPager } from './selfStorePager'

const stores = Array.from({ length: 14 }, (_, index) => ({ storecode: `S${index}`, storename: '' }))

function pagerOf(pageSize?: number) {
  const searchDetails = vi.fn(async () => ({ code: 0, data: { S0: { deliveryTime: 30, products: [] } } }))
  const { loadPage } = createSelfStoreDetailPager({
    stores,
    params: {},
    pageSize,
    searchDetails,
    formatStores: (page, details) =>
      page.map(({ storecode }) => details[storecode]?.deliveryTime ?? storecode),
  })
  return { loadPage, searchDetails }
}

test.each([
  [20, 0, 6],
  [0, 0, 6],
  [Number.NaN, -3, 6],
  [4, 0, 4],
  [6, 12, 2],
  [6, 14, 0],
])('with pages of %s, the page from store %s has %s', async (pageSize, offset, count) => {
  const { loadPage, searchDetails } = pagerOf(pageSize)
  expect(await loadPage(offset)).toHaveLength(count)
  expect(searchDetails).toHaveBeenCalledTimes(count ? 1 : 0)
})

test('a page whose details fail comes without them', async () => {
  const { loadPage, searchDetails } = pagerOf(2)
  expect(await loadPage()).toEqual([30, 'S1'])
  searchDetails.mockRejectedValue(new Error('offline'))
  expect(await loadPage()).toEqual(['S0', 'S1'])
})
