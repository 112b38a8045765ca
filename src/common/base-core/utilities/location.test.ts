import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { hostModules } from '@/platform/host/bridge'
import { getCacheCity, getDistanceFromLatLon, getLocation } from './location'

const getCachedLocation = vi.mocked(hostModules.AppService!.getCachedLocation)
const getCity = vi.mocked(hostModules.UserService!.getCity)

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a distance follows the ground', () => {
  expect(getDistanceFromLatLon(31, 121, 31, 121)).toBe(0)
  expect(getDistanceFromLatLon(31, 121, 32, 121)).toBeCloseTo((6_371_000 * Math.PI) / 180, 3)
})

test('the position is null when it is missing, fails or comes too late', async () => {
  getCachedLocation.mockResolvedValueOnce({ lat: 31, lng: 121 })
  expect(await getLocation()).toEqual({ latitude: 31, longitude: 121 })
  getCachedLocation.mockResolvedValueOnce({ lat: 31 })
  expect(await getLocation()).toBeNull()
  getCachedLocation.mockRejectedValueOnce(new Error('off'))
  expect(await getLocation()).toBeNull()

  getCachedLocation.mockReturnValueOnce(new Promise(() => undefined))
  const late = getLocation(100)
  await vi.advanceTimersByTimeAsync(100)
  expect(await late).toBeNull()
})

test.each([
  ['known', ['021', '上海', '', '310000'], { cityCode: '021', cityNameZh: '上海', gbCityCode: '310000' }],
  ['known in part', ['021', '上海'], { cityCode: '021', cityNameZh: '上海', gbCityCode: '' }],
  ['unknown', [], null],
])("the host's city is %s", async (_case, city, expected) => {
  getCity.mockResolvedValueOnce(city)
  expect(await getCacheCity()).toEqual(expected)
})
