import { expect, test } from 'vitest'
import { storesStorage } from '@/qv/stores/core/storage'
import { searchHistory } from './searchHistory'

test('the last five words are kept, each once and in the order of their first use', async () => {
  for (const word of ['a', 'b', 'c', '', 'd', 'e', 'f', 'c']) await searchHistory.save(word)
  expect(await searchHistory.queryAll()).toEqual(['b', 'c', 'd', 'e', 'f'])
})

test.each([
  ['{"a"', []],
  ['{}', []],
  ['["<>", 7, "(路)"]', ['路']],
])('what is stored as %s is read with care', async (stored, words) => {
  await storesStorage.setStorage('historyKeywords', stored)
  expect(await searchHistory.queryAll()).toEqual(words)
})
