/*
 * Writes values through `ChunkedStorage` and looks at the raw entries beneath, to see both the
 * chunks and what is left of them.
 */
import { beforeEach, expect, test } from 'vitest'
import { clearStorageSync, getStorageSync, removeStorageSync } from '@/platform/storage'
import { ChunkedStorage } from './ChunkedStorage'

const chunked = new ChunkedStorage()
chunked.limitSize = 10
const stored = () => ['k', 'k--0', 'k--1', 'k--2'].map(getStorageSync)

beforeEach(clearStorageSync)

test('a large value is kept in chunks and read back whole', async () => {
  const data = '菜单12345'
  await chunked.setItem({ key: 'k', data })
  // Encoded, a quote takes 3 characters and a Chinese one 9: 3 + 18 + 5 + 3 = 29, so three chunks.
  // A cut may fall inside an escape, so only the joined text can be decoded.
  expect(stored()).toEqual(['__enhancedSplit--3', '%22%E8%8F%', '9C%E5%8D%9', '512345%22'])
  expect(await chunked.getItem({ key: 'k' })).toBe(data)

  removeStorageSync('k--1')
  expect(await chunked.getItem({ key: 'k' })).toBeNull()
})

test('nothing is left of a chunked value that is replaced or removed', async () => {
  await chunked.setItem({ key: 'k', data: 'a long enough value' })
  await chunked.setItem({ key: 'k', data: [1] })
  // `[1]` encodes to the 7 characters `%5B1%5D`, within the limit of 10, and is stored as it is.
  expect(stored()).toEqual([[1], '', '', ''])

  await chunked.setItem({ key: 'k', data: 'a long enough value' })
  await chunked.removeItem({ key: 'k' })
  expect(stored()).toEqual(['', '', '', ''])
})

test('without a limit a value is one entry', async () => {
  await new ChunkedStorage().setItem({ key: 'k', data: { text: 'a long enough value' } })
  expect(getStorageSync('k')).toEqual({ text: 'a long enough value' })
})
