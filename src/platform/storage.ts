import { type Callbacks, failure, withCallbacks } from './callbacks'
import { launch } from './host/launch'

const prefixOf = (bundleId: string) => `bundle:${bundleId}:`

/** Each bundle sees its own keys only. */
const prefix = prefixOf(launch.bundleId)

/** A browser may refuse its storage; the bundle then remembers for as long as it runs. */
function openStore(): Record<string, string | undefined> {
  try {
    return localStorage
  } catch {
    return {}
  }
}

const store = openStore()

/** For what concerns the phone as a whole: the bundles that have stored something under the key. */
export const bundlesWith = (key: string): string[] =>
  Object.keys(store).flatMap((each) => {
    const [, bundleId, name] = /^bundle:([^:]+):(.*)$/s.exec(each) ?? []
    return bundleId && name === key ? bundleId : []
  })

/** The storage of any bundle, for the same. */
export const storageOf = (bundleId: string) => ({
  read: (key: string) => read(key, prefixOf(bundleId)),
  write(key: string, data: unknown) {
    store[prefixOf(bundleId) + key] = JSON.stringify(data)
  },
  remove(key: string) {
    delete store[prefixOf(bundleId) + key]
  },
})

/** Undefined when the key holds nothing. */
function read(key: string, of = prefix): unknown {
  const text = store[of + key]
  return text === undefined ? undefined : JSON.parse(text)
}

/** The empty text when the key holds nothing. */
export function getStorageSync(key: string): unknown {
  const data = read(key)
  return data === undefined ? '' : data
}

export function setStorageSync(key: string, data: unknown): void {
  store[prefix + key] = JSON.stringify(data ?? null)
}

export function removeStorageSync(key: string): void {
  delete store[prefix + key]
}

export function clearStorageSync(): void {
  for (const key of Object.keys(store)) if (key.startsWith(prefix)) delete store[key]
}

interface StorageRead {
  errMsg: string
  data: unknown
}

/** Fails for a key that holds nothing. */
export function getStorage({ key, ...callbacks }: { key: string } & Callbacks<StorageRead>) {
  return withCallbacks(callbacks, () => {
    const data = read(key)
    if (data === undefined) throw failure('getStorage:fail data not found')
    return { errMsg: 'getStorage:ok', data }
  })
}

export function setStorage({
  key,
  data,
  ...callbacks
}: { key: string; data: unknown } & Callbacks<{ errMsg: string }>) {
  return withCallbacks(callbacks, () => {
    setStorageSync(key, data)
    return { errMsg: 'setStorage:ok' }
  })
}

export function removeStorage({ key, ...callbacks }: { key: string } & Callbacks<{ errMsg: string }>) {
  return withCallbacks(callbacks, () => {
    removeStorageSync(key)
    return { errMsg: 'removeStorage:ok' }
  })
}

export function clearStorage(callbacks: Callbacks<{ errMsg: string }> = {}) {
  return withCallbacks(callbacks, () => {
    clearStorageSync()
    return { errMsg: 'clearStorage:ok' }
  })
}
