import { expect, test } from 'vitest'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { setStorageSync } from '@/platform/storage'
import { getUserInfoApiFactory } from './getUserInfoApiFactory'
import { storageCacheFactory } from './storageCache'
import { WordConfigFactory } from './WordConfigFactory'

test.each([
  ['21', 'K_21_7.json'],
  ['35', 'K_0_7.json'],
])('the texts for the scope %s are in %s', async (scope, file) => {
  const sent = fakeServer(() => ({ K: { scope: ['0', '21'], version: 7 } }))
  await WordConfigFactory({ baseURL: 'http://res/', url: 'words' })
    .setIndexResHandle({ key: 'K', scope })
    .getData()
  expect(sent.map(({ url }) => url)).toEqual(['http://res/words/index.json', `http://res/words/${file}`])
})

test('a value that is set while the storage is read stays', async () => {
  setStorageSync('name', 'old')
  const cache = storageCacheFactory<string>({ key: 'name' })
  const reading = cache.getValue()
  cache.setValue('new')
  expect([await reading, cache.isFromStorage()]).toEqual(['new', false])
})

test('callers share the question for the name, and ask again after an empty answer', async () => {
  const answers = [{ data: {} }, { data: { nickName: '小林' } }]
  const sent = fakeServer(() => answers.shift())
  const fetchUser = getUserInfoApiFactory()
  await expect(fetchUser({})).rejects.toEqual({ data: {} })
  expect(await Promise.all([fetchUser({}), fetchUser({})])).toEqual([{ name: '小林' }, { name: '小林' }])
  expect(sent).toHaveLength(2)
})
