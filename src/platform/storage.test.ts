import { expect, test, vi } from 'vitest'

/** The storage of a bundle, on a phone that keeps these texts. */
async function storageOf(bundleId: string, kept: object) {
  vi.resetModules()
  vi.stubGlobal('window', { name: JSON.stringify({ bundleId }) })
  vi.stubGlobal('localStorage', kept)
  return import('./storage')
}

test('bundles on one phone keep their values apart', async () => {
  const kept = { 'phone:token': 't' }
  const member = await storageOf('member', kept)
  const delivery = await storageOf('delivery', kept)
  member.setStorageSync('city', { code: 1 })
  delivery.setStorageSync('city', 'x')
  expect([member.getStorageSync('city'), delivery.getStorageSync('city')]).toEqual([{ code: 1 }, 'x'])

  delivery.clearStorageSync()
  expect([member.getStorageSync('city'), delivery.getStorageSync('city')]).toEqual([{ code: 1 }, ''])
  member.removeStorageSync('city')
  expect(kept).toEqual({ 'phone:token': 't' })
})

test('a key that holds nothing is a failure, one that holds an empty value is not', async () => {
  const { getStorage, setStorage } = await storageOf('member', {})
  const fail = vi.fn()
  await expect(getStorage({ key: 'seen', fail })).rejects.toThrow('data not found')
  expect(fail).toHaveBeenCalledWith(expect.objectContaining({ errMsg: 'getStorage:fail data not found' }))
  for (const data of [0, '', false, null]) {
    await setStorage({ key: 'seen', data })
    expect((await getStorage({ key: 'seen' })).data).toBe(data)
  }
})

test('a full phone fails the write', async () => {
  const full = () => {
    throw new Error('full')
  }
  const { setStorage } = await storageOf('member', new Proxy({}, { set: full }))
  const fail = vi.fn()
  await expect(setStorage({ key: 'a', data: 1, fail })).rejects.toThrow('full')
  expect(fail).toHaveBeenCalledTimes(1)
})
