import { type Callbacks, withCallbacks } from './callbacks'
import { launch } from './host/launch'

/** Each bundle sees its own keys only. */
const prefix = `bundle:${launch.bundleId}:`

const memory = new Map<string, string>()

/** A private window may refuse storage; the bundle then remembers for as long as it runs. */
const store: Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> & { keys(): string[] } =
  typeof localStorage === 'undefined'
    ? {
        getItem: (key) => memory.get(key) ?? null,
        setItem: (key, text) => void memory.set(key, text),
        removeItem: (key) => void memory.delete(key),
        keys: () => [...memory.keys()],
      }
    : {
        getItem: (key) => localStorage.getItem(key),
        setItem: (key, text) => localStorage.setItem(key, text),
        removeItem: (key) => localStorage.removeItem(key),
        keys: () => Object.keys(localStorage),
      }

function read(key: string): { found: boolean; data?: any } {
  const text = store.getItem(prefix + key)
  if (text === null) return { found: false }
  try {
    return { found: true, data: JSON.parse(text) }
  } catch {
    return { found: true, data: text }
  }
}

export function getStorageSync(key: string): any {
  const { found, data } = read(key)
  return found ? data : ''
}

export function setStorageSync(key: string, data: unknown): void {
  store.setItem(prefix + key, JSON.stringify(data ?? null))
}

export function removeStorageSync(key: string): void {
  store.removeItem(prefix + key)
}

export function clearStorageSync(): void {
  for (const key of store.keys()) if (key.startsWith(prefix)) store.removeItem(key)
}

export interface StorageRead {
  errMsg: string
  data: any
}

/** Fails for a key that holds nothing. */
export function getStorage({ key, ...callbacks }: { key: string } & Callbacks<StorageRead>) {
  return withCallbacks(callbacks, () => {
    const { found, data } = read(key)
    if (!found)
      throw Object.assign(new Error('getStorage:fail data not found'), {
        errMsg: 'getStorage:fail data not found',
      })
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
