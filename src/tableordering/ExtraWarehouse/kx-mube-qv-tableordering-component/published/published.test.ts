import './beans'
import './productTexts'
import { columnOf } from '@tableKit/kit/itempriceHooks'
import { expect, test, vi } from 'vitest'
import { getInfo } from '@/common/base-core/moduleRegistry'
import { hostModules } from '@/platform/host/bridge'
import { setStorage } from '@/platform/storage'
import '@tableKit/kit/userInfo'
import '@tableKit/singlePage/specSelection'

type Operations = Record<string, (...given: unknown[]) => unknown>

/** What callers outside find under the name. */
const published = (name: string) =>
  getInfo<Operations>(`tableorderingExtraWarehouseKxmubeqvtableorderingcomponent${name}`)!

const soup = { linkId: '1', cnName: '玉米 浓汤', price: 199 }
const reduced = { ...soup, tdKeyExtAttributeValues: { startPrice: 150, discountPrice: 0 } }
const topping = { ...soup, isTopping: true }
const pizza = { linkId: '2', keys: [], tdKeyExtAttributeValues: { base: '000|||无饼底', size: 'S|||9寸' } }
const prices = { 1: { discountPrice: 120 } }

const small = { specId: '7', specCode: 'S' }
const [never, gone] = [{ currFood: null }, { currFood: { operateType: 1 } }]

test.each([
  ['MutipleDetailUtils', 'getProductRealPrice', [{ ...soup, isCoupon: true, realPrice: 99 }, '1'], 99],
  ['MutipleDetailUtils', 'getProductRealPrice', [reduced, '1'], 150],
  ['MutipleDetailUtils', 'getProductRealPrice', [soup, '2', 85], 169],
  ['MutipleDetailUtils', 'getProductRealPrice', [topping, '2', 85, '0'], 199],
  ['MutipleDetailUtils', 'getProductRealPrice', [reduced, '3'], 0],
  ['MutipleDetailUtils', 'getProductShowName', [soup], '玉米浓汤'],
  ['MutipleDetailUtils', 'getSpecsInfo', [pizza], '9寸'],
  ['MutipleDetailUtils', 'getSpecsInfo', [{ ...pizza, keys: [soup] }], ''],
  ['DoublePzUtils', 'getProductRealPrice', [soup, '1'], 199],
  ['DoublePzUtils', 'getProductRealPrice', [soup, '2', 85], 169.15],
  ['DoublePzUtils', 'getProductRealPrice', [reduced, '3', 0, '', prices], 120],
  ['DoublePzUtils', 'getProductShowName', [soup], '玉米 浓汤'],
  ['DoublePzUtils', 'getTagData', ['nothing'], []],
  [
    'SinglePageSpecSelection',
    'findFallbackSpecCombination',
    [
      [
        [small, never],
        [small, gone],
      ],
      [small],
    ],
    [small, gone],
  ],
  [
    'BeansBeans',
    'twoBezier',
    [0.5, { x1: 0, y1: 0 }, { cx: 10, cy: 20 }, { x2: 20, y2: 0 }],
    { x: 10, y: 10 },
  ],
])('%s.%s(%j) is %j', (name, operation, given, result) => {
  expect(published(name)[operation](...given)).toEqual(result)
})

test('a bean ends in the cart, also from the left edge of the screen', () => {
  const [{ x }, end] = published('BeansBeans').getBeans({ x: 0, pageX: 300, y: 500 }, 2) as { x: number }[]
  expect([x, end.x]).toEqual([150, 100])
})

test.each([
  [[5, 10, 20, 10], 10],
  [[5, 10, 20, 20], 8],
  [[5, 10, 20, 7], 0],
])('the prices %j stop at row %d', (list, row) => {
  expect(columnOf(list)).toEqual({ itemList: [5, 10, 20, 5, 10, 20, 5, 10, 20, 5, 10, 20], target: row })
})

test('who is signed in is kept without the login itself', async () => {
  const { getUserInfoOnRn, setUserInfoStorage, getUserInfoStorage } = published('ButtonToGetUserInfoUtils')
  await expect(getUserInfoOnRn()).rejects.toThrow()
  expect(await getUserInfoStorage()).toBeNull()

  const asText = JSON.stringify({ token: 'T', phone: '138', photo: 'a.png' })
  vi.mocked(hostModules.UserService!.getUser).mockResolvedValueOnce(asText as never)
  await setUserInfoStorage(await getUserInfoOnRn())
  const kept = { phone: '138', photo: 'a.png', avatarUrl: 'a.png', time: expect.any(Number) }
  expect(await getUserInfoStorage()).toEqual(kept)

  await setStorage({ key: '_userInfo', data: 'broken' })
  expect(await getUserInfoStorage()).toBeNull()
})
