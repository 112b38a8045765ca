/*
 * Checks that orderLocations puts the focused store first, skips stores without a position and
 * stops at five.
 */
import { expect, test } from 'vitest'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { orderLocations } from './mapStores'

/**
 * Store 2 has no latitude, so focusing index 1 gives the same result as no focus, while index 7
 * puts store 8 ahead of 1, 3, 4 and 5.
 */
const stores = [...'123456789'].map(
  (code): StoreRecord => ({ storecode: code, storename: code, lat: code === '2' ? undefined : 31, lng: 121 }),
)

test.each([
  ['no focus', undefined, '13456'],
  ['the eighth', 7, '81345'],
  ['one without a position', 1, '13456'],
])('the map shows five stores, the focused one first: %s', (_case, focus, codes) => {
  const shown = orderLocations(stores, focus === undefined ? undefined : stores[focus])
  expect(shown.map(({ store }) => store.storecode).join('')).toBe(codes)
})
