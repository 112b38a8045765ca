import { expect, test, vi } from 'vitest'
import { addressApi } from '@/qv/address/core/addressApi'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { computeAdaptivePopupHeight, computeBubbleVisible, computeNextScrollTop } from './adaptiveHeight'
import { secondTabsOf } from './secondTabs'
import { submitStoreChoice } from './selfStoreChoice'

vi.mock('@/qv/ordering-shared/toast')

const storeOf = (storeCode: string) => ({
  storeCode,
  storecode: storeCode,
  storename: storeCode,
  products: [],
})
const params = {
  info: { address: { latitude: 31, longitude: 121 }, storeCode: 'A' },
  selfStoreList: [],
  isSelfChangeStore: true,
}

test('the current store is confirmed without a request', async () => {
  const check = vi.spyOn(addressApi, 'checkAddressStores')
  const settled = await submitStoreChoice(storeOf('A'), undefined, { ...params, sellOutLinkId: '7' })
  expect(settled).toEqual({ record: { nearestStore: null, linkIdSelfStore: '7' } })
  expect(check).not.toHaveBeenCalled()
})

test.each([
  ['can be booked tomorrow', 3, [[], ['10:00-12:00']], undefined],
  ['has no time to book', 3, [[], []], '无可预约时间'],
  ['is refused', 1, [[], ['10:00-12:00']], '校验失败'],
])('a store that does not deliver now and %s', async (_case, checkResult, bookingArr, toast) => {
  vi.mocked(toastInMiddle).mockClear()
  const store = { ...storeOf('B'), bookingMerge: { bookingArr } }
  vi.spyOn(addressApi, 'checkAddressStores').mockResolvedValue({ code: 0, data: { checkResult, store } })
  const settled = await submitStoreChoice(storeOf('B'), undefined, params)
  expect(vi.mocked(toastInMiddle).mock.calls[0]?.[0]).toBe(toast)
  if (toast) expect(settled).toBeUndefined()
  else
    expect(settled).toMatchObject({
      callNext: true,
      record: { filterStoreCode: 'B', preferForTime: { prefer: 'B' } },
    })
})

test.each([
  [
    ['28', '1'],
    ['ZAP', 'plain'],
  ],
  [['28'], ['ZAP']],
  [['77'], ['plain']],
])('stores of the types %s have their tabs', (types, tabs) => {
  const families = [
    { storeTypes: '1', storeType: 1, text: 'plain' },
    { storeTypes: '28,29', storeType: 28, text: 'ZAP', category: 'special', sort: 9 },
  ]
  expect(
    secondTabsOf(
      types.map((stype) => ({ stype })),
      families,
    ).map(({ txt }) => txt),
  ).toEqual(tabs)
})

test('the popup is as high as its list needs, and steps through a longer one', () => {
  const heightOf = (contentHeight: number) =>
    computeAdaptivePopupHeight({ maxPopupHeight: 600, maxContainerHeight: 400, contentHeight })
  expect([250, 500, 0].map(heightOf)).toEqual([450, 600, 0])
  expect(
    [0, 40].map((scrollTop) => computeBubbleVisible({ contentHeight: 500, containerHeight: 400, scrollTop })),
  ).toEqual([true, false])
  expect(
    [0, 500].map((scrollTop) =>
      computeNextScrollTop({ contentHeight: 1000, containerHeight: 400, scrollTop }),
    ),
  ).toEqual([340, 600])
})
