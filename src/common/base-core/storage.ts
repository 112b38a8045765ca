import { getStorage, removeStorage, setStorage } from '@/platform/storage'

/** The bundle's own key-value store. A read never fails. */
export const storage = {
  /** The JSON behind the key; what is no JSON text comes as it is, and null when nothing can be read. */
  async getStorage<Data>(key: string, fallback: unknown = '{}'): Promise<Data | null> {
    try {
      const { data } = await getStorage({ key })
      return fromJson(data ?? fallback, key) as Data
    } catch (error) {
      // No warning: a key that was never written ends here too.
      console.log('get storage error:', error)
      return null
    }
  },

  async setStorage(key: string, data: unknown): Promise<void> {
    try {
      await setStorage({ key, data })
    } catch (error) {
      console.warn('set storage error:', error)
      throw error
    }
  },

  async removeStorage(key: string): Promise<void> {
    try {
      await removeStorage({ key })
    } catch (error) {
      console.warn('remove storage error:', error)
      throw error
    }
  },
}

function fromJson(data: unknown, key: string): unknown {
  try {
    // The parser would turn the list [5] into the number 5.
    if (typeof data === 'string') return JSON.parse(data)
  } catch {}
  // The parser's own words would quote the data, which may be a secret.
  console.log('get storage: no JSON text', key)
  return data
}
