import { expect, test, vi } from 'vitest'
import { oru } from '@/common/base-core/oru'
import { mktApi } from '@/common/marketing/MktApi'
import { addressGeocoder } from '@/qv/address/core/addressGeocoder'
import { getLocationCity, lastLocatedCity } from './location'

const place = vi.spyOn(addressGeocoder, 'getPosInfoByLatLon')
vi.spyOn(oru, 'getLocation').mockResolvedValue({ latitude: 31, longitude: 121 } as never)
vi.spyOn(mktApi, 'cities').mockResolvedValue({
  errCode: 0,
  data: {
    cities: [
      ['310100', '00010', '上海市', 'SHANGHAI', '上海市'],
      ['320500', '00026', '苏州市', 'SUZHOU', '江苏省'],
    ],
  },
})

test.each([
  ['a municipality is a province', { province: '上海市', city: '' }, '310100'],
  ['any other city', { province: '江苏省', city: '苏州市' }, '320500'],
  ['a city without a restaurant', { province: '江苏省', city: '无锡市' }, undefined],
])('the city of a position: %s', async (_case, addressComponent, code) => {
  const regeocode = { formatted_address: '', pois: [], addressComponent }
  place.mockResolvedValue({ status: '1', infocode: '10000', regeocode })
  expect((await getLocationCity())?.gbCityCode).toBe(code)
  if (code) expect((await lastLocatedCity())?.[0]).toBe(code)
  place.mockResolvedValue({ status: '0', infocode: '20000', regeocode })
  expect(await getLocationCity()).toBeUndefined()
})
