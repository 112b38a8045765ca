/*
 * Writes values through the wrapper and compares what comes back from a read.
 */
import { expect, test } from 'vitest'
import { setStorageSync } from '@/platform/storage'
import { storage } from './storage'

test.each([
  ['JSON text', '{"a":1}', { a: 1 }],
  ['another text', 'plain', 'plain'],
  ['a list', [5], [5]],
  ['no data', null, {}],
])('a read gives what is stored: %s', async (_case, data, expected) => {
  await storage.setStorage('key', data)
  expect(await storage.getStorage('key')).toEqual(expected)
})

test('a read that fails gives null', async () => {
  setStorageSync('key', 'x')
  await storage.removeStorage('key')
  // The fallback stands in for missing data only; once the read throws, the answer is null despite
  // it.
  expect(await storage.getStorage('key', 'fallback')).toBeNull()
})
