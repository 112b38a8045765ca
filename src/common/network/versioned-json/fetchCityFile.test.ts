/*
 * Checks which city file an index entry leads to, and what the call gives back when the key or the
 * file is not there. The fake server answers the index's address with an index and other addresses
 * with content, so the second request sent shows which file was chosen.
 */
import { expect, test } from 'vitest'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { fetchCityFile } from './fetchCityFile'

const index = 'http://x/rn/index.json'

test.each([
  ['of a listed city', { city: 310100 }, `http://x/rn/member_310100_7.json`],
  ['for all other cities', { city: '110100' }, 'http://x/rn/member_0_7.json'],
  ['where the phone knows no city', {}, 'http://x/rn/member_0_7.json'],
  ['read past a cache', { index: `${index}?t=1` }, 'http://x/rn/member_0_7.json?t=1'],
  [
    'at an address of its own',
    { addressOf: ({ scope = '', version = '' }) => `http://y/${scope}?v=${version}` },
    'http://y/0?v=7',
  ],
])('an index leads to the file %s', async (_case, options, address) => {
  // The test is by prefix because one case adds "?t=1" to the index's address. The city's value is
  // null on purpose: that the code is present is enough to choose its file.
  const sent = fakeServer(({ url }) =>
    url.startsWith(index) ? { member: { version: 7, scopeGb: { 310100: null } } } : { title: '会员' },
  )
  expect(await fetchCityFile({ index, key: 'member', ...options })).toEqual({ title: '会员' })
  expect(sent.map(({ url }) => url)[1]).toBe(address)
})

test('what the index does not name is nothing; what cannot be read is a failure', async () => {
  // The index lacks the key, so the call ends after one request.
  const sent = fakeServer(() => ({ other: { version: 1 } }))
  expect(await fetchCityFile({ index, key: 'member' })).toBeUndefined()
  expect(sent).toHaveLength(1)

  fakeServer(({ url }) => (url === index ? { member: { version: 1 } } : new Response('', { status: 404 })))
  await expect(fetchCityFile({ index, key: 'member' })).rejects.toMatchObject({ code: 404 })
})
