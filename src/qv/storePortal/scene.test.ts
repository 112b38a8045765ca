import { expect, test } from 'vitest'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { loadScene } from './scene'

test('the scanned name of a scene stays one part of the address', async () => {
  const sent = fakeServer(({ url }) => (url.includes('index.json') ? { version: 7 } : { title: {} }))
  await loadScene('../a?b=1')
  expect(sent.map(({ url }) => url.replace(/^.*portal\/|\?t=.*$/g, ''))).toEqual([
    '..%2Fa%3Fb%3D1/rn/index.json',
    '..%2Fa%3Fb%3D1/rn/..%2Fa%3Fb%3D1_0_7.json',
  ])
  expect(await loadScene('..')).toBeUndefined()
  expect(sent).toHaveLength(2)
})

test('a scene that is gone is none, and one that cannot be asked for is a failure', async () => {
  fakeServer(() => new Response('', { status: 404 }))
  expect(await loadScene('gone')).toBeUndefined()
  fakeServer(() => new TypeError('fetch failed'))
  await expect(loadScene('store')).rejects.toBeDefined()
})
