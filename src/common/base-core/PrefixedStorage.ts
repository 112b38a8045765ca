import { getStorageData } from '@/common/network/versioned-json/getStorage'
import { ofCustomer } from '@/platform/customerStorage'
import { setStorage } from '@/platform/storage'

/** A module's own corner of the storage, and of the memory for as long as the bundle runs. */
export class PrefixedStorage<Values extends object = Record<string, unknown>> {
  readonly prefix: string
  private readonly userData = new Map<string, unknown>()

  constructor(moduleName = '') {
    this.prefix = `__${moduleName}`
  }

  private fullKey = (key: string) => `${this.prefix}_${key}`

  /** `data` is absent when nothing is stored. */
  getStorage(key: string): Promise<{ data?: unknown }> {
    return getStorageData(this.fullKey(key))
  }

  setStorage(key: string, data: unknown) {
    return setStorage({ key: this.fullKey(key), data })
  }

  /** The same for what must go when the customer signs out. */
  setCustomerStorage(key: string, data: unknown) {
    ofCustomer(this.fullKey(key))
    return this.setStorage(key, data)
  }

  /** In memory only. */
  setData(values: Partial<Values>) {
    for (const [key, value] of Object.entries(values)) this.userData.set(this.fullKey(key), value)
  }

  getData<Key extends keyof Values & string>(key: Key) {
    return this.userData.get(this.fullKey(key)) as Values[Key] | undefined
  }

  removeData(key: keyof Values & string) {
    this.userData.delete(this.fullKey(key))
  }

  checkType(value: unknown): string {
    return Object.prototype.toString.call(value).slice('[object '.length, -1).toLowerCase()
  }
}
