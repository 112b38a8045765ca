import { traits } from '@/common/base-core/traits'
import { fetchJSON } from '@/common/network/fetchJSON'
import { setStorage } from '@/platform/storage'
import { getStorageData } from './getStorage'

type Scope = number | string

interface IndexEntry {
  version: string | number
  /** The scopes, mostly cities, that have a file of their own; 0 is the general one. */
  scope?: Scope[]
  scopeMc?: Scope[]
}

interface Place {
  /** The folder's address, with a "/" at its end. */
  urlPre: string
  /** False when the files of all platforms lie together. */
  enableEnvType?: boolean
  showError?: boolean
}

interface DataFile {
  key: string
  scope: Scope
  version: string | number
}

interface StoredPlace extends DataFile {
  cachePre?: string
}

interface VersionedJsonOptions extends Place {
  /** The answer is then a record of their data. */
  keys?: string[]
  /** The answer is then the data itself. */
  key?: string
  scope?: Scope
  cachePre?: string
}

export const envType = () => 'rn'

function folder({ urlPre, enableEnvType = true }: Place): string {
  return enableEnvType && !traits.contentForListedScopesOnly ? `${urlPre}${envType()}/` : urlPre
}

export function fetchIndexJSON(place: Place): Promise<Record<string, IndexEntry | undefined>> {
  const fresh = traits.contentForListedScopesOnly ? '' : `?${Math.floor(Math.random() * 1000)}`
  return fetchJSON(`${folder(place)}index.json${fresh}`, undefined, undefined, place.showError)
}

export function fetchContentJSON<Content>({
  key,
  scope,
  version,
  ...place
}: DataFile & Place): Promise<Content> {
  const address = `${folder(place)}${key}_${scope}_${version}.json`
  return fetchJSON(address, undefined, undefined, place.showError)
}

function cacheKey({ key, scope, cachePre = 'cacheJson' }: StoredPlace): string {
  return traits.contentForListedScopesOnly ? `${cachePre}${scope}${key}` : `${cachePre}${scope}_${key}`
}

/** The stored data, while it is of that version. */
export async function getCacheData(place: StoredPlace): Promise<unknown> {
  const { data: stored } = await getStorageData<{ version: DataFile['version']; data: unknown }>(
    cacheKey(place),
  )
  return stored && stored.version === place.version ? stored.data : undefined
}

/** The scope whose file to read; nothing when there is none for the wanted one. */
function scopeOf({ scope, scopeMc }: IndexEntry, wanted: Scope): Scope | undefined {
  const lists = traits.contentForListedScopesOnly ? [scope] : [scope, scopeMc]
  if (lists.flatMap((list) => list ?? []).some((each) => Number(each) === Number(wanted))) return wanted
  return traits.contentForListedScopesOnly ? undefined : 0
}

async function load(file: DataFile, { cachePre, ...place }: VersionedJsonOptions): Promise<unknown> {
  const stored = await getCacheData({ ...file, cachePre })
  if (stored !== undefined) return stored
  try {
    const data = await fetchContentJSON({ ...place, ...file })
    setStorage({ key: cacheKey({ ...file, cachePre }), data: { version: file.version, data } }).catch(
      (error) => console.warn('fetchJsonWithVersion', error),
    )
    return data
  } catch (error) {
    console.warn('fetchJsonWithVersion', file.key, error)
  }
}

/** Reads content whose current version an index names; what is stored of that version is not read again. */
export async function fetchJsonWithVersion<Content>(options: VersionedJsonOptions): Promise<Content> {
  const { keys, key = '', scope: wanted = 0 } = options
  const index = await fetchIndexJSON(options)
  const found = await Promise.all(
    (keys ?? [key]).map(async (each): Promise<[key: string, data: unknown][]> => {
      const entry = index?.[each]
      const scope = entry && scopeOf(entry, wanted)
      if (!entry || scope === undefined) return []
      return [[each, await load({ key: each, scope, version: entry.version }, options)]]
    }),
  )
  const data = Object.fromEntries(found.flat())
  return (keys ? data : data[key]) as Content
}
