import { beforeEach, expect, test, vi } from 'vitest'
import { fileCache } from '@/platform/files'
import { cacheFileName, downloadLottieAssets } from './downloadLottieAssets'

const phone = vi.hoisted(() => ({ isIOS: true }))
vi.mock('@/common/base-core/metrics', () => phone)

const files = new Map<string, string>()

beforeEach(() => {
  vi.restoreAllMocks()
  files.clear()
  vi.spyOn(fileCache, 'exists').mockImplementation(async (path) => files.has(path))
  vi.spyOn(fileCache, 'readBase64').mockImplementation(async (path) => files.get(path) ?? '')
  vi.spyOn(fileCache, 'download').mockImplementation(async (url, path) => {
    if (url.includes('missing')) throw new Error('404')
    files.set(path, 'AA\nBB')
  })
})

test.each([
  ['abc', 'lottie_17862.png'],
  ['https://res/a.webp?v=2', /^lottie_[0-9a-f]+\.webp$/],
  ['https://res.com/pictures/', /^lottie_[0-9a-f]+\.png$/],
])('the file of %s', (address, name) => {
  expect(cacheFileName(address)).toMatch(name)
})

test.each([[{}], [[null, { e: 0, p: 7 }]]])(
  'assets that make no sense stay as they are: %j',
  async (assets) => {
    expect(await downloadLottieAssets({ assets } as object)).toEqual({ assets })
  },
)

const outside = { e: 0, u: 'https://res/img/', p: 'a.png' }
const missing = { e: 0, u: '', p: 'https://res/missing.png' }
const path = (address: string) => `${fileCache.directory}/lottie/${cacheFileName(address)}`

test.each([
  ['iOS', true, { e: 0, u: '', p: path('https://res/img/a.png') }, { ...missing, p: path(missing.p) }],
  ['Android', false, { e: 1, u: '', p: 'data:image/png;base64,AABB' }, missing],
])("%s's player gets the pictures that lie outside of the file", async (_os, isIOS, taken, notTaken) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  Object.assign(phone, { isIOS })
  const others = [
    { e: 1, u: '', p: 'data:image/png;base64,CC' },
    { e: 0, u: '', p: 'a.png' },
    { id: 'layers' },
  ]
  const data = { w: 1, h: 1, assets: [outside, missing, ...others] }
  const before = structuredClone(data)

  expect((await downloadLottieAssets(data)).assets).toEqual([taken, notTaken, ...others])
  await downloadLottieAssets(data)

  expect(data).toEqual(before)
  expect(vi.mocked(fileCache.download).mock.calls.filter(([url]) => url.endsWith('a.png'))).toHaveLength(1)
})
