import { expect, test } from 'vitest'
import { env } from '@/common/base-core/env'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { getStorageSync, setStorageSync } from '@/platform/storage'
import { FetchJSONData } from './FetchJSONData'
import { fetchJsonWithCache } from './fetchJsonWithCache'

const noConnection = () => fakeServer(() => new TypeError('fetch failed'))

test('a file is read once, and kept for a start without a connection', async () => {
  const sent = fakeServer(() => ({ a: 1 }))
  expect(await fetchJsonWithCache('http://x/a.json', 'a')).toEqual({ a: 1 })
  expect(await fetchJsonWithCache('http://x/a.json', 'a')).toEqual({ a: 1 })
  expect(sent).toHaveLength(1)
  expect(getStorageSync('JSONMGMT_a')).toBe('{"a":1}')

  noConnection()
  setStorageSync('JSONMGMT_b', '{"b":2}')
  expect(await fetchJsonWithCache('http://x/b.json', 'b', { b: 0, c: 3 })).toEqual({ b: 2, c: 3 })
})

test.each<[name: string, stored: string | undefined, defaults: unknown, outcome: unknown]>([
  ['nothing', undefined, undefined, {}],
  ['a record of defaults', undefined, { a: 1 }, { a: 1 }],
  ['a list of defaults', undefined, [3], [3]],
  ['a list with the defaults at its end', '[1,2]', [3], [1, 2, 3]],
  ['nothing, for a stored text that is no JSON', '<html>', undefined, {}],
])('a file that cannot be read comes to %s', async (name, stored, defaults, outcome) => {
  noConnection()
  if (stored) setStorageSync(`JSONMGMT_${name}`, stored)
  expect(await fetchJsonWithCache('http://x/', name, defaults)).toEqual(outcome)
})

test('a file that once got lost is asked for again, until it has come', async () => {
  noConnection()
  await fetchJsonWithCache('http://x/', 'lost')
  const sent = fakeServer(() => ({ a: 1 }))
  for (const _try of [1, 2]) expect(await fetchJsonWithCache('http://x/', 'lost')).toEqual({ a: 1 })
  expect(sent).toHaveLength(1)
})

test.each(['a text', 7])(
  'a file that holds %j comes back as that, also from its stored copy',
  async (content) => {
    fakeServer(() => new Response(JSON.stringify(content)))
    expect(await fetchJsonWithCache('http://files/plain.json', `fresh ${content}`)).toBe(content)

    noConnection()
    setStorageSync(`JSONMGMT_kept ${content}`, JSON.stringify(content))
    expect(await fetchJsonWithCache('http://files/plain.json', `kept ${content}`)).toBe(content)
  },
)

test('a configuration file has an address for tests and one for customers, and no other', async () => {
  const file = new FetchJSONData('http://test/', 'http://live/', 'gold')
  const sent = fakeServer(() => ({}))
  env.init(null, { brand: 'qv', envName: 'qa' })
  expect(await file.getData()).toBeNull()
  env.init(null, { brand: 'qv', envName: 'prod' })
  expect(file.getConfigInfo()).toEqual(['http://live/', '_gold_'])
  await file.getData()
  expect(sent.map(({ url }) => url)).toEqual(['http://live/'])
})
