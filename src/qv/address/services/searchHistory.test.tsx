import { beforeEach, expect, test } from 'vitest'
import { addressStorage } from '@/qv/address/core/storage'
import { searchHistory } from './searchHistory'

const words = async () => (await searchHistory.queryAll()).map(({ searchValue }) => searchValue).join('')

beforeEach(() => searchHistory.clear())

test('the last five searches are kept, and a repeated one keeps its place', async () => {
  for (const searchValue of 'abcdefc') await searchHistory.save({ searchValue })
  await searchHistory.save({})
  expect(await words()).toBe('fedcb')
})

test('the history of an earlier version is taken over once', async () => {
  await searchHistory.save({ searchValue: 'a' })
  await addressStorage.setStorage('address_module_search_history', { arr: [{ searchValue: 'z' }] })
  expect([await words(), await words()]).toEqual(['az', 'az'])
  searchHistory.clear()
  expect(await words()).toBe('')
})

test.each(['{broken', '{"a":1}', '[null]'])('a stored %s reads as no history', async (text) => {
  await addressStorage.setStorage('historyKeywords', text)
  expect(await words()).toBe('')
})
