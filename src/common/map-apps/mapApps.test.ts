/*
 * Reads each built link back with `URL`, so a badly encoded address shows up as a cut or changed
 * value.
 */
import { expect, test } from 'vitest'
import { routeAddress } from './mapApps'

/**
 * Unencoded, the `&` would end the value and the `#` would begin the fragment.
 */
const store = { latitude: 31.23, longitude: 121.47, storeAddress: 'A&B 广场#2' }

test.each([
  ['MAP_BAIDU', 'android', 'bdapp:', { destination: 'name:A&B 广场#2|latlng:31.23,121.47', mode: 'driving' }],
  ['MAP_GAODE', 'ios', 'iosamap:', { dname: 'A&B 广场#2', dlat: '31.23', dlon: '121.47' }],
  ['MAP_TENCENT', 'ios', 'qqmap:', { to: 'A&B 广场#2', tocoord: '31.23,121.47' }],
  ['MAP_IOS', 'ios', 'https:', { daddr: 'A&B 广场#2', sll: '31.23,121.47' }],
] as const)(
  '%s on %s gets the address as one value, and the latitude first',
  (kind, system, scheme, values) => {
    const url = new URL(routeAddress(kind, system, store))
    expect(url.protocol).toBe(scheme)
    // Parameters that are not listed here are ignored.
    expect(Object.fromEntries(url.searchParams)).toMatchObject(values)
  },
)
