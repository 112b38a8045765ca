import { removeIllegallStr } from '@/qv/address/services/removeIllegallStr'
import { storesStorage } from '@/qv/stores/core/storage'

const key = 'historyKeywords'
const mostKeywords = 5

async function queryAll(): Promise<string[]> {
  try {
    const stored: unknown[] = JSON.parse(String((await storesStorage.getStorage(key)).data))
    return stored
      .map((keyword) => (typeof keyword === 'string' ? removeIllegallStr(keyword) : ''))
      .filter(Boolean)
  } catch {
    return []
  }
}

const write = (keywords: string[]) =>
  storesStorage.setCustomerStorage(key, JSON.stringify(keywords)).catch((error) => console.log(key, error))

async function save(keyword: string) {
  const all = await queryAll()
  if (keyword && !all.includes(keyword)) await write([...all, keyword].slice(-mostKeywords))
}

/** The words with which stores were last searched on this phone, the oldest first; a sign-out clears them. */
export const searchHistory = { queryAll, save, clear: () => write([]) }
