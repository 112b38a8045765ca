import { request } from '@/platform/request'

type Scope = string | number
type Index = Record<string, { scope?: Scope[] | string; version?: string | number } | undefined>

interface Folder {
  baseURL?: string
  url?: string
}

interface DataFile extends Folder {
  key?: string
  scope?: Scope
  version?: string | number
}

interface WordConfigOptions extends Folder {
  /** Picks the file to read from the folder's index. */
  indexResHandle?: (index: Index) => DataFile
}

function fileOf(index: Index, key: string, scope: Scope): DataFile {
  const entry = index?.[key]
  if (!entry) {
    console.warn('未找到从配置中找到key: ', key, index)
    return {}
  }
  const scopes = Array.isArray(entry.scope) ? entry.scope.map(String) : (entry.scope ?? '').split(/\W+/)
  return { key, scope: scopes.includes(String(scope)) ? scope : 0, version: entry.version }
}

/** A reader of versioned texts: the folder's index, never from a cache, names the file that is current. */
export function WordConfigFactory(options: WordConfigOptions) {
  const own = { ...options }
  const reader = {
    setIndexResHandle({ key, scope = '0' }: { key: string; scope?: Scope }) {
      own.indexResHandle = (index) => fileOf(index, key, scope)
      return reader
    },
    async getData(given: WordConfigOptions = {}) {
      const { baseURL = '', url = '', indexResHandle } = { ...own, ...given }
      const index = await request({
        url: `${baseURL}${url}/index.json`,
        header: { 'cache-control': 'max-age=0' },
      })
      const file = indexResHandle?.(index.data as Index)
      if (!file?.key) throw new Error(`The index of ${url} names no such file.`)
      const folder = `${file.baseURL ?? baseURL}${file.url ?? url}`
      return request({ url: `${folder}/${file.key}_${file.scope}_${file.version}.json` })
    },
  }
  return reader
}
