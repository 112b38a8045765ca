/*
 * Checks what the location helpers remember between calls: a refused permission, and the answer
 * for the last position. The permission check, the phone's position and the city lookup are
 * mocked, so the tests can count how often the phone and the lookup are asked.
 */
import { expect, test, vi } from 'vitest'
import { hostModules } from '@/platform/host/bridge'
import { SHANGHAI } from '@/qv/selection/constants'
import { storesLocationService } from '@/qv/stores/core/storesLocationService'
import { addressLocation } from './addressLocation'

const here = { latitude: 31.2, longitude: 121.4 }

test('after a refusal the phone is not asked again until the permission is there', async () => {
  const permit = (status: number) =>
    vi
      .mocked(hostModules.RNOrucPermissions!.checkPermissions)
      .mockResolvedValue([{ name: '', code: 1, status }])
  const locate = vi.spyOn(storesLocationService, 'getLocation_safely').mockResolvedValue(null)
  permit(0)
  // The awaits in the array run in turn, so the first call has noted the refusal before the second
  // one starts.
  expect([await addressLocation.getCurrentLatLon(), await addressLocation.getCurrentLatLon()]).toEqual([
    null,
    null,
  ])
  expect(locate).toHaveBeenCalledOnce()
  permit(1)
  locate.mockResolvedValue(here)
  expect(await addressLocation.getCurrentLatLon()).toEqual(here)
})

test('the city of a position is asked for once, unless the question failed', async () => {
  const getCityInfo = vi.fn().mockRejectedValueOnce(new Error('no network')).mockResolvedValue(SHANGHAI)
  const ask = () => addressLocation.getCityInfoWithLocation({ gpsPosition: here, getCityInfo })
  await expect(ask()).rejects.toThrow()
  const [, second] = await Promise.all([ask(), ask()])
  expect(second).toMatchObject({ cityName: '上海', gpsLocation: { ...here, cityCode: '00010' } })
  // One call that failed, and one shared by the two simultaneous questions.
  expect(getCityInfo).toHaveBeenCalledTimes(2)
})
