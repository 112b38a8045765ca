import { type Callbacks, failure, withCallbacks } from './callbacks'
import { launch } from './host/launch'

/** Each bundle sees its own keys only. */
const prefix = `bundle:${launch.bundleId}:`

/** A browser may refuse its storage; the bundle then remembers for as long as it runs. */
function openStore(): Record<string, string | undefined> {
  try {
    return localStorage
  } catch {
    return {}
  }
}

const store = openStore()

/** Undefined when the key holds nothing. */
function read(key: string): unknown {
  const text = store[prefix + key]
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
