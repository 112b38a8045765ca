/*
 * Checks against a fake server which city files are asked for, and what content results when one
 * is missing or unusable. It also separates an activity that no list contains from lists that
 * could not be read.
 */
import { beforeEach, expect, test } from 'vitest'
import { env } from '@/common/base-core/env'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { findActivity, getBankJson } from './bankContent'

beforeEach(() => env.init(null, { brand: 'qv', envName: 'uat' }))

const notFound = () => new Response('', { status: 404 })
const ofAll = { bankList: [{ activityId: 'all' }] }

test.each([
  ['a city of its own', '00010', { bankList: [] }, { bankList: [] }, ['00010']],
  ['a city without a file', '00099', notFound, ofAll, ['00099', '0']],
  ['a file that says it is none', '00098', { code: 1 }, ofAll, ['00098', '0']],
  ['no city', undefined, undefined, ofAll, ['0']],
])('the activities of %s', async (_case, city, file, cityData, asked) => {
  // The main file is missing in each case, hence the empty lists and title expected below; only
  // cityData varies.
  const sent = fakeServer(({ url }) => {
    if (url.includes('bankActivityNew')) return notFound()
    if (url.includes('cityBank_0.json')) return ofAll
    return typeof file === 'function' ? file() : file
  })
  expect(await getBankJson(city)).toEqual({
    bankAd: [],
    bankRec: [],
    activityPic: [],
    activityTitle: '',
    cityData,
  })
  // Requests for the main file do not match and are filtered out. The order counts: file 0 is
  // asked for only after the city's own has failed.
  const files = sent.map(({ url }) => /cityBank_(\w+)\.json/.exec(url)?.[1]).filter(Boolean)
  expect(files).toEqual(asked)
})

// The module remembers the last content between tests, so the id must be one that no earlier case
// lists.
test('an activity is gone only if the lists could be read', async () => {
  const find = () => findActivity('gone', async () => undefined)
  fakeServer(notFound)
  await expect(find()).rejects.toThrow()
  fakeServer(({ url }) => (url.includes('cityBank') ? ofAll : notFound()))
  expect(await find()).toBeUndefined()
})
