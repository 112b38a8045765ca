import { getStorage, setStorage } from '@/platform/storage'

/** Who the customer is on the chat platform, as the host and older records tell it. */
export interface UnionIdRecord {
  unionid?: string
  openid?: string
  unionId?: string
  openId?: string
}

export const ORU_UNIONID = 'oru_unionid'

export async function getResultFromLocalstorage(): Promise<UnionIdRecord | null> {
  try {
    return (await getStorage({ key: ORU_UNIONID })).data
  } catch {
    return null
  }
}

export async function setResultToLocalstorage(record?: UnionIdRecord): Promise<void> {
  if (record) await setStorage({ key: ORU_UNIONID, data: record })
}

/** Answers true for a record of the stored identity, and as long as none is stored. */
export async function checkIfResultChanged(record: UnionIdRecord): Promise<boolean> {
  const stored = await getResultFromLocalstorage()
  return !stored || stored.unionid === record.unionid
}
