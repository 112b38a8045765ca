import { userService } from '@/common/base-core/hostServices'
import { fetchJSON } from '@/common/network/fetchJSON'

interface IndexEntry {
  version: number | string
  /** The cities, by their national codes, that have a file of their own; 0 is for all others. */
  scopeGb?: Record<string, unknown> | null
}

interface CityFile {
  /** The address of the index, which names the current version of each key. */
  index: string
  key: string
  /** The national code of a city; that of the customer's when absent. */
  city?: number | string
  /** Where the file lies; by default beside the index. */
  addressOf?: (file: { name: string; scope: string; version: string }) => string
  timeout?: number
  /** Tells the customer when one of the two cannot be read. */
  showError?: boolean
}

/** The national code of the city that the phone is set to; "0" when it is not known. */
export async function customersCity(): Promise<string> {
  const place = await userService?.getCity().catch(() => undefined)
  return String(place?.[3] || 0)
}

const beside = (index: string) => (file: { name: string }) =>
  index.replace(/[^/?]*(\?.*)?$/, (_name, query = '') => `${file.name}.json${query}`)

/**
 * Reads content that is kept for each city, in a file that an index names. Answers with nothing when the
 * index does not know the key; fails when the index or the file cannot be read.
 */
export async function fetchCityFile<Content>(options: CityFile): Promise<Content | undefined> {
  const { index, key, timeout, showError = false, addressOf = beside(index) } = options
  const [city, entries] = await Promise.all([
    options.city ?? customersCity(),
    fetchJSON<Record<string, IndexEntry | undefined> | null>(index, undefined, timeout, showError),
  ])
  const entry = entries?.[key]
  if (!entry?.version) return
  const scope = Object.hasOwn(entry.scopeGb ?? {}, city) ? String(city) : '0'
  const version = String(entry.version)
  const address = addressOf({ name: `${key}_${scope}_${version}`, scope, version })
  return fetchJSON<Content>(address, undefined, timeout, showError)
}
