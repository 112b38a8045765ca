/*
 * Drives the versioned reader through a fake folder whose files answer with their own names, so an
 * expected value shows at once which folder, scope and version were asked for. The stored copies
 * and the trait that switches naming and scope rules are shared by the tests, so both are reset
 * before each one. The requests sent are counted as well, since a stored copy shows itself only by
 * a request that is not made.
 */
import { beforeEach, expect, test } from 'vitest'
import { traits } from '@/common/base-core/traits'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { clearStorageSync, getStorageSync } from '@/platform/storage'
import { fetchJsonWithVersion } from './fetchJsonWithVersion'

/** A folder whose files hold their own names. */
function folder(index: Record<string, object>) {
  // The index address ends in a random number, which is cut off both here and in the list of
  // requests; otherwise no address could be compared.
  const sent = fakeServer(({ url }) => {
    const file = url.replace(/^http:\/\/x\//, '').replace(/\?\d+$/, '')
    if (file.endsWith('index.json')) return index
    return file.includes('gone') ? new Response('', { status: 404 }) : { file }
  })
  // Taking the list empties it, so each look covers only the requests since the one before.
  return () => sent.splice(0).map(({ url }) => url.replace(/\?\d+$/, ''))
}

const urlPre = 'http://x/'
beforeEach(() => {
  clearStorageSync()
  traits.contentForListedScopesOnly = false
})

test('each key has the file of the wanted scope, or the general one', async () => {
  const asked = folder({
    a: { version: '1', scope: [0, 310100] },
    b: { version: 2, scopeMc: [7] },
    gone: { version: 1 },
  })
  // The scope is text here but a number in the index; they match because both are compared as
  // numbers.
  const options = { urlPre, keys: ['a', 'b', 'gone', 'unknown'], scope: '310100', showError: false }
  expect(await fetchJsonWithVersion(options)).toEqual({
    a: { file: 'rn/a_310100_1.json' },
    b: { file: 'rn/b_0_2.json' },
    gone: undefined,
  })
  expect(getStorageSync('cacheJson310100_a')).toEqual({ version: '1', data: { file: 'rn/a_310100_1.json' } })
  // One request for the index and one each for a, b and gone; the unknown key asks for nothing.
  expect(asked()).toHaveLength(4)

  expect(await fetchJsonWithVersion({ urlPre, key: 'b', scope: 7, enableEnvType: false })).toEqual({
    file: 'b_7_2.json',
  })
})

test('a file is read again only when the index names a new version', async () => {
  const asked = folder({ a: { version: '1' } })
  await fetchJsonWithVersion({ urlPre, key: 'a' })
  await fetchJsonWithVersion({ urlPre, key: 'a' })
  expect(asked()).toEqual(['http://x/rn/index.json', 'http://x/rn/a_0_1.json', 'http://x/rn/index.json'])

  // The storage key holds no version, so the copy of version 2 takes the place of that of version
  // 1.
  const askedNow = folder({ a: { version: '2' } })
  expect(await fetchJsonWithVersion({ urlPre, key: 'a' })).toEqual({ file: 'rn/a_0_2.json' })
  expect(askedNow()).toHaveLength(2)
  expect(getStorageSync('cacheJson0_a')).toMatchObject({ version: '2' })
})

test('where only listed scopes count, a key without the wanted one is left out', async () => {
  traits.contentForListedScopesOnly = true
  const asked = folder({
    a: { version: 1, scope: ['0', '310100'] },
    b: { version: 1, scope: [0] },
    c: { version: 1 },
  })
  expect(await fetchJsonWithVersion({ urlPre, keys: ['a', 'b', 'c'], scope: 310100 })).toEqual({
    a: { file: 'a_310100_1.json' },
  })
  expect(asked()).toEqual(['http://x/index.json', 'http://x/a_310100_1.json'])
  expect(getStorageSync('cacheJson310100a')).toMatchObject({ version: 1 })
})

test('without an index the call fails; one of another shape names nothing', async () => {
  fakeServer(() => new Response('<html>'))
  await expect(fetchJsonWithVersion({ urlPre, key: 'a', showError: false })).rejects.toMatchObject({
    code: -103,
  })
  fakeServer(() => ['a'])
  expect(await fetchJsonWithVersion({ urlPre, keys: ['a'] })).toEqual({})
})

test('an entry of another shape does not take the other keys with it', async () => {
  // The entry without a version leads to an address that answers 404, and its data becomes
  // undefined, which toEqual treats like an absent key.
  folder({ a: { version: 1, scope: [0] }, gone: { scope: [0] }, b: { version: 1, scope: null } })
  const options = { urlPre, keys: ['a', 'gone'], showError: false }
  expect(await fetchJsonWithVersion(options)).toEqual({ a: { file: 'rn/a_0_1.json' } })
  traits.contentForListedScopesOnly = true
  expect(await fetchJsonWithVersion({ urlPre, key: 'b' })).toBeUndefined()
})
