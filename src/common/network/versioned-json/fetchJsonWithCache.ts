import { storage } from '@/common/base-core/storage'
import { fetchJSON } from '@/common/network/fetchJSON'
import { getStorageData } from './getStorage'

/** What has been read counts for as long as the bundle runs. What got lost is asked for again. */
const known = new Map<string, any>()

async function download(url: string, storageKey: string): Promise<any> {
  try {
    const content = await fetchJSON(url, undefined, 5000, false)
    console.log('json---', content)
    // The store tells of a failure itself.
    if (content) storage.setStorage(storageKey, JSON.stringify(content)).catch(() => undefined)
    return content
  } catch (error) {
    console.warn('fetchJsonWithCache', url, error)
  }
}

async function storedCopy(storageKey: string): Promise<unknown> {
  try {
    const { data } = await getStorageData<string>(storageKey)
    if (data) return JSON.parse(data)
  } catch (error) {
    console.warn('get storage error:', error)
  }
}

function withDefaults(content: any, defaults: unknown): any {
  if (Array.isArray(defaults)) return [...(Array.isArray(content) ? content : []), ...defaults]
  if (!defaults) return content || {}
  return { ...defaults, ...(typeof content === 'object' && content) }
}

/** Reads a JSON file once; without a connection the copy of an earlier start serves. Never fails. */
export async function fetchJsonWithCache(url: string, key: string, defaults?: unknown): Promise<any> {
  if (known.has(key)) return known.get(key)
  const storageKey = `JSONMGMT_${key}`
  const content = (await download(url, storageKey)) || (await storedCopy(storageKey))
  const outcome = withDefaults(content, defaults)
  if (content) known.set(key, outcome)
  return outcome
}
