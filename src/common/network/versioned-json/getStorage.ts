import { getStorage as read } from '@/platform/storage'

interface Answer {
  /** Absent when nothing is stored. */
  data?: any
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

export const getStorageData = async (key: string): Promise<Answer> => (await getStorage({ key })) ?? {}
