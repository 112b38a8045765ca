import { baseAuth } from '@/common/auth/baseAuth'
import { addressStorage } from '@/qv/address/core/storage'

export interface HistoryRecord {
  searchValue?: string
  address?: string
}

const key = 'historyKeywords'
const mostRecords = 5

const recordsIn = (list: unknown): HistoryRecord[] =>
  Array.isArray(list) ? list.filter((record) => record && typeof record === 'object') : []

async function read(name: string): Promise<unknown> {
  const { data } = await addressStorage.getStorage(name)
  return data && typeof data === 'string' ? JSON.parse(data) : data
}

function write(name: string, records: HistoryRecord[]) {
  addressStorage.setCustomerStorage(name, JSON.stringify(records)).catch((error) => console.log(name, error))
}

async function getMuid(): Promise<string> {
  try {
    return (await baseAuth.getUser())?.muid ?? ''
  } catch (error) {
    console.log('user', error)
    return ''
  }
}

/** What earlier versions of the app kept for each customer. It can be read once. */
async function getOldHistory(): Promise<HistoryRecord[]> {
  try {
    const oldKey = `address_module_search_history${await getMuid()}`
    const stored = (await read(oldKey)) as { arr?: unknown } | undefined
    write(oldKey, [])
    return recordsIn(stored?.arr)
  } catch (error) {
    console.log('getOldHistory', error)
    return []
  }
}

async function queryAll(): Promise<HistoryRecord[]> {
  const old = await getOldHistory()
  const current = await read(key).catch((error) => console.log('getHistoryStorage', error))
  const all = [...recordsIn(current), ...old]
  if (old.length > 0) write(key, all.slice(0, mostRecords))
  return all
}

async function save(record?: HistoryRecord) {
  if (!record || Object.keys(record).length === 0) return
  const all = await queryAll()
  if (all.some(({ searchValue }) => searchValue === record.searchValue)) return
  write(key, [record, ...all].slice(0, mostRecords))
}

/** The places last searched for on this phone, the newest first; a sign-out clears them. */
export const searchHistory = { queryAll, save, clear: () => write(key, []), getOldHistory, getMuid }
