import { storageService } from '@/common/base-core/hostServices'
import { getStorage, setStorage } from '@/platform/storage'

function parse(text: unknown, warning: string, key: string): any {
  if (typeof text !== 'string') return text
  try {
    return JSON.parse(text)
  } catch {
    // The parser's own words would quote the text, which may be a secret.
    console.warn(warning, key)
    return text
  }
}

interface StoredData {
  errMsg?: string
  data?: any
}

/** Reads the bundle's own storage, or with `shared` the host's, which all bundles see. */
export async function getStorageData(key: string, shared = false): Promise<StoredData> {
  if (shared) {
    if (!storageService) throw new Error('The phone has no shared storage.')
    return { data: parse(await storageService.readProperty(key), 'getStorageData_share parse error', key) }
  }
  try {
    const { errMsg, data } = await getStorage({ key })
    return { errMsg, data: parse(data, 'getStorageData parse error', key) }
  } catch (error) {
    return { errMsg: (error as { errMsg?: string }).errMsg }
  }
}

export async function setStorageData(key: string, value: unknown, shared = false): Promise<void> {
  if (!shared) {
    await setStorage({ key, data: JSON.stringify(value) })
    return
  }
  if (!storageService) throw new Error('The phone has no shared storage.')
  await storageService.persistProperty(key, typeof value === 'string' ? value : JSON.stringify(value))
}
