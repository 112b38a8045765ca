/*
 * Reading, writing and removing all begin with a read of the entry under the key, and `chunkCount`
 * tells from it whether chunks belong to it. Writing takes several awaited steps, so calls for the
 * same key need to be awaited one after the other.
 */
import { getStorage, removeStorage, setStorage } from '@/platform/storage'

/**
 * Keeps a value that is too large for one entry in numbered chunks beside it: the entry then holds a
 * header with their number. No operation fails.
 */
export class ChunkedStorage {
  /** The length of a chunk. Only callers outside the app set one. */
  limitSize = Number.POSITIVE_INFINITY

  /**
   * The prefix marks a header, so whoever reads a value needs the same one as its writer.
   */
  constructor(readonly splitPrefix = '__enhancedSplit') {}

  async setItem({ key, data }: { key: string; data: unknown }): Promise<void> {
    try {
      // Old chunks go first: once the header is overwritten, nothing knows their number any more.
      if (this.chunkCount(await read(key)) !== undefined) await this.removeItem({ key })
      const encoded = encodeURIComponent(JSON.stringify(data))
      // The encoded length decides, but a value within the limit is stored unencoded.
      if (encoded.length > this.limitSize) await this.splitAndStore(key, encoded)
      else await setStorage({ key, data })
    } catch (error) {
      console.warn('Storage operation failed', error)
    }
  }

  async getItem({ key }: { key: string }): Promise<any> {
    const data = await read(key)
    const count = this.chunkCount(data)
    if (count === undefined) return data
    try {
      return JSON.parse(decodeURIComponent(await this.mergeFromStorage(key, count)))
    } catch (error) {
      console.warn('Failed to retrieve data', error)
      return null
    }
  }

  async removeItem({ key }: { key: string }): Promise<void> {
    try {
      // A plain entry counts 0 chunks. The header goes last, so it still tells the number if
      // removing a chunk fails.
      const count = this.chunkCount(await read(key)) ?? 0
      await Promise.all(chunkKeys(key, count).map((chunk) => removeStorage({ key: chunk })))
      await removeStorage({ key })
    } catch (error) {
      console.warn('Failed to remove data', error)
    }
  }

  async splitAndStore(key: string, encoded: string): Promise<void> {
    // 29 characters at a limit of 10 give 3 chunks, the last with 9.
    const count = Math.ceil(encoded.length / this.limitSize)
    await Promise.all([
      setStorage({ key, data: `${this.splitPrefix}--${count}` }),
      ...chunkKeys(key, count).map((chunk, index) =>
        setStorage({
          key: chunk,
          data: encoded.slice(index * this.limitSize, (index + 1) * this.limitSize),
        }),
      ),
    ])
  }

  async mergeFromStorage(key: string, count: number): Promise<string> {
    // The results keep the order of the keys, whichever read ends first.
    const chunks = await Promise.all(chunkKeys(key, count).map((chunk) => getStorage({ key: chunk })))
    return chunks.map(({ data }) => data).join('')
  }

  /** Of a header; undefined for any other entry. */
  private chunkCount(entry: unknown): number | undefined {
    if (typeof entry !== 'string' || !entry.startsWith(this.splitPrefix)) return undefined
    // `__enhancedSplit--3` gives 3.
    return Number.parseInt(entry.slice(`${this.splitPrefix}--`.length), 10)
  }
}

async function read(key: string): Promise<unknown> {
  try {
    return (await getStorage({ key })).data
  } catch {
    // A failed read counts as nothing stored, so a first write can go on.
    return undefined
  }
}

const chunkKeys = (key: string, count: number) =>
  Array.from({ length: count }, (_, index) => `${key}--${index}`)
