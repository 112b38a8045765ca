import { beforeEach, expect, test, vi } from 'vitest'
import { storageService } from '@/common/base-core/hostServices'
import { fakeServer } from '@/common/network/testing/fakeServer'
import type { AdPlace } from './ad'
import { loadAdContent } from './adFiles'

const host = 'http://x/'
let memory: Map<string, string>

beforeEach(() => {
  memory = new Map()
  vi.mocked(storageService!.readProperty).mockImplementation(async (key) => memory.get(key) ?? null)
  vi.mocked(storageService!.persistProperty).mockImplementation(async (key, text) => {
    memory.set(key, text)
  })
})

function server(entry: object, file: () => unknown = () => ({ data: {} })) {
  const sent = fakeServer(({ url }) => (url.includes('index') ? { menu: entry } : file()))
  return {
    load: (place: Partial<AdPlace>) => loadAdContent({ channel: 'menu', ...place }, host),
    files: () => sent.map(({ url }) => url).filter((url) => !url.includes('index')),
  }
}

const stores = { version: 7, scopeGb: { 310100: ['S1', '0'], 330100: ['H1'], 0: ['0'] } }
const own = { isNewCity: true }

test.each<[string, object, Partial<AdPlace>, string | undefined]>([
  ['an old city id that is listed', { version: 7, scope: [1, 3] }, { cityId: '3' }, 'menu_3_7'],
  ['one that is not', { version: 7, scope: [1] }, { cityId: '3' }, 'menu_0_7'],
  ['a listed store', stores, { ...own, cityId: '310100', storeCode: 'S1' }, 'menu_310100_S1_7'],
  ['another store of its city', stores, { ...own, cityId: '310100', storeCode: 'S2' }, 'menu_310100_7'],
  ['a city whose list has only others', stores, { ...own, cityId: '330100', storeCode: 'H2' }, undefined],
  ['an unknown city', stores, { ...own, cityId: '110100', storeCode: 'B1' }, 'menu_0_7'],
  ['no file for anybody', { version: 7 }, { ...own, cityId: '110100' }, undefined],
])('the file for %s', async (_case, entry, place, name) => {
  const { load, files } = server(entry)
  expect(await load(place)).toEqual(name ? { data: {} } : {})
  expect(files()).toEqual(name ? [`${host}menu/rn/${name}.json`] : [])
})

test('a place without a version shows nothing', async () => {
  const { load, files } = server({})
  expect(await load({})).toBeUndefined()
  expect(files()).toEqual([])
})

test('a page that names no city reads each version once, and again after a download that failed', async () => {
  let isDown = true
  const { load, files } = server({ version: 7 }, () =>
    isDown ? new Response('', { status: 500 }) : { data: { popAdForComm: {} } },
  )
  await expect(load({})).rejects.toBeTruthy()
  isDown = false
  const content = { data: { popAdForComm: {} } }
  expect(await load({})).toEqual(content)
  expect(await load({})).toEqual(content)
  expect(files()).toHaveLength(2)
  // What was kept for the whole country is not the city's.
  await load({ cityId: '3' })
  expect(files()).toHaveLength(3)
  memory.set('__Plugin_Ad_menu', '[oops')
  expect(await load({})).toEqual(content)
})
