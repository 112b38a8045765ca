/**
 * The device's cache directory: files by path, kept between runs. Contents are Base64 texts, as the
 * callers that read pictures back into an animation need them.
 */
interface FileCache {
  readonly directory: string
  exists(path: string): Promise<boolean>
  readBase64(path: string): Promise<string>
  writeBase64(path: string, data: string): Promise<void>
  /** Stores the body of the address under the path; fails for any status but a good one. */
  download(url: string, path: string): Promise<void>
}

function inDatabase<Result>(mode: IDBTransactionMode, work: (files: IDBObjectStore) => IDBRequest<Result>) {
  return new Promise<Result>((resolve, reject) => {
    const opening = indexedDB.open('cache-directory', 1)
    opening.onupgradeneeded = () => opening.result.createObjectStore('files')
    opening.onerror = () => reject(opening.error)
    opening.onsuccess = () => {
      const database = opening.result
      const asked = work(database.transaction('files', mode).objectStore('files'))
      asked.onsuccess = () => {
        resolve(asked.result)
        database.close()
      }
      asked.onerror = () => {
        reject(asked.error)
        database.close()
      }
    }
  })
}

async function toBase64(blob: Blob): Promise<string> {
  const address = await new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(blob)
  })
  return address.slice(address.indexOf(',') + 1)
}

export const fileCache: FileCache = {
  directory: '/cache',
  exists: async (path) => (await inDatabase('readonly', (files) => files.count(path))) > 0,
  async readBase64(path) {
    const data = await inDatabase<unknown>('readonly', (files) => files.get(path))
    if (typeof data !== 'string') throw new Error(`no such file: ${path}`)
    return data
  },
  writeBase64: async (path, data) => {
    await inDatabase('readwrite', (files) => files.put(data, path))
  },
  async download(url, path) {
    const reply = await fetch(url)
    if (!reply.ok) throw new Error(`${url} answered ${reply.status}`)
    await fileCache.writeBase64(path, await toBase64(await reply.blob()))
  },
}
