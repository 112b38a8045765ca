import { register } from '@/common/base-core/moduleRegistry'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'

/** What the table pages keep on the phone. */
export const storagekeys = {
  USER: 'USER',
  /** The route that opened the bundle last. */
  URL: 'URL',
  SSOTOKEN: 'SSOTOKEN',
  /** Testers see the console on the screen. */
  EGG: 'EGG',
  DEVICE_ID: 'DEVICE_ID',
  USER_INFO_WEAPP: 'USER_INFO_WEAPP',
  ISOROPENVJIN: 'ISOROPENVJIN',
  USERINFO_STORAGE_KEY: '_userInfo',
  THIRD_USER_ID: 'THIRD_USER_ID',
  GUIDE_MENU_QVTABLE: 'GUIDE_MENU_QVTABLE',
  GUIDE_ORDER_QVTABLE: 'GUIDE_ORDER_QVTABLE',
  ORDER_ID: 'ORDER_ID',
  TRANSLATE_BUBBLE_STORAGE: 'TRANSLATE_BUBBLE_STORAGE',
} as const

export function parsed(data: unknown): unknown {
  try {
    return typeof data === 'string' ? JSON.parse(data) : data
  } catch {
    return data
  }
}

export const TableStorage = {
  /** The record behind the key, or the text that is no JSON; nothing when there is none or it cannot be read. */
  async getStorage<Data = unknown>(key: string): Promise<Data | undefined> {
    try {
      const { data } = await getStorage({ key })
      return data ? (parsed(data) as Data) : undefined
    } catch {
      // A key that was never written ends here too.
      return undefined
    }
  },
  setStorage: (key: string, value: unknown) =>
    setStorage({ key, data: typeof value === 'object' ? JSON.stringify(value) : value }),
  removeStore: (key: string) => removeStorage({ key }),
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsStorage', {
  default: TableStorage,
  storagekeys,
})
