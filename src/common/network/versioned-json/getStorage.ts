import { getStorage as read } from '@/platform/storage'

interface Answer<Data = unknown> {
  /** Absent when nothing is stored. */
  data?: Data
}

interface Question {
  key: string
  success?(answer: Answer): unknown
  complete?(answer: Answer): unknown
}

/** Reads an entry of the bundle's storage; one that holds nothing is an answer too. */
export async function getStorage({ key, success, complete }: Question): Promise<Answer | null> {
  if (!key) return null
  const { data } = await read({ key }).catch((): Answer => ({}))
  await success?.({ data })
  await complete?.({ data })
  return { data }
}

export const getStorageData = async <Data>(key: string) => ((await getStorage({ key })) ?? {}) as Answer<Data>
