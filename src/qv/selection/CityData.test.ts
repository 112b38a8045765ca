/*
 * Takes the one shared cityData through a sequence in which the stored city and its position carry
 * over, so the steps must keep their order.
 */
import { expect, test, vi } from 'vitest'
import { storesLocationService } from '@/qv/stores/core/storesLocationService'
import cityData from './CityData'
import { cityService } from './cityService'
import { BEIJING, SHANGHAI } from './constants'

test('only the position of the phone makes a city the located one, which is asked for again only elsewhere', async () => {
  const here = { latitude: 39.9, longitude: 116.4 }
  const locate = vi
    .spyOn(storesLocationService, 'getLocation')
    .mockRejectedValue(new Error('location is empty'))
  const ask = vi
    .spyOn(cityService, 'getCityByRgeoCode')
    .mockResolvedValue({ code: 0, data: { city: BEIJING } })
  expect(await cityData.getCityByRgeoCode()).toBeNull()
  expect(await cityData.getCityByRgeoCode({}, here)).toBe(BEIJING)
  // The city of the given position was returned but not stored, which leaves the default.
  expect(cityData.getCurrentCitySync()).toBe(SHANGHAI)

  locate.mockResolvedValue(here)
  await cityData.getCityByRgeoCode()
  ask.mockRejectedValue(new Error('no network'))
  // The lookup now fails, so this BEIJING can only be the stored one. With skipCache the failure
  // shows as null, yet the stored city stays.
  expect(await cityData.getCityByRgeoCode()).toBe(BEIJING)
  expect(await cityData.getCityByRgeoCode({ skipCache: true })).toBeNull()
  expect(cityData.getCurrentCitySync()).toBe(BEIJING)

  ask.mockResolvedValue({ code: 0, data: { city: SHANGHAI } })
  // Far more than 5000 metres from the first position, so the lookup runs again.
  locate.mockResolvedValue({ latitude: 31.2, longitude: 121.5 })
  expect(await cityData.getCityByRgeoCode()).toBe(SHANGHAI)
})
