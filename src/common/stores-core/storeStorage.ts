import { storageService } from '@/common/base-core/hostServices'

/** The host's storage, which all bundles share. Neither operation ever fails. */
export const storeStorage = {
  /** An empty record when the host cannot read, or holds no JSON. */
  async superGet(key: string): Promise<unknown> {
    if (!storageService?.readProperty) {
      console.log('superGet-err2', key)
      return {}
    }
    try {
      const stored = await storageService.readProperty(key)
      const value: unknown = typeof stored === 'string' ? JSON.parse(stored) : stored
      console.log('superGet', value)
      return value
    } catch (error) {
      console.log('superGet-err1', key, error)
      return {}
    }
  },

  async superSave(key: string, text: string) {
    try {
      await storageService?.persistProperty?.(key, text)
    } catch (error) {
      console.log('superSave', key, error)
    }
  },
}
