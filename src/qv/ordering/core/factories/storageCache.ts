import { getStorageSync, setStorage } from '@/platform/storage'

/** One value in front of the storage, which is read at most once. */
export function storageCacheFactory<Value>({ key, async: isAsync = true }: { key: string; async?: boolean }) {
  let isSync = false
  let fromStorage = true
  let data: Value | undefined

  function read(): Value | undefined {
    if (isSync) return data
    isSync = true
    try {
      data = (getStorageSync(key) as Value) || undefined
    } catch (error) {
      console.warn(`What is stored under "${key}" cannot be read.`, error)
    }
    return data
  }

  return {
    getValue: ({ async = isAsync } = {}) => (async ? Promise.resolve().then(read) : read()),
    init: () =>
      Promise.resolve()
        .then(read)
        .then(() => true),
    isCache: () => isSync,
    isFromStorage: () => fromStorage,
    setValue(value: Value) {
      setStorage({ key, data: value }).catch((error) => console.warn(`"${key}" could not be stored.`, error))
      data = value
      fromStorage = false
      isSync = true
    },
  }
}

/** The customer's name and picture, as last seen. */
export const storageCache = storageCacheFactory({ key: 'PC_ME_U' })
storageCache.init()
