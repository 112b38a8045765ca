import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { fetchJSON } from '@/common/network/fetchJSON'
import { sureOf } from '@/common/network/sureOf'
import type { GiftQuery } from './giftApi'
import type { GiftKind } from './giftKinds'
import type { GiftFile, GiftReply } from './wire'

/** What a member is offered. Nobody comes back for a gift whose answer was lost, so it is asked for once more. */
export function askForGift({ query }: Pick<GiftKind, 'query'>, asked: GiftQuery): Promise<GiftReply> {
  const ask = () => query(asked)
  return sureOf(ask, ask)
}

/** Without the file there is a gift all the same, with plain looks. */
export async function looksOf({ file }: GiftKind): Promise<GiftFile> {
  const host = env.configs.isUat ? `${hostAddress('res', { test: true })}uatFile/` : hostAddress('res')
  const looks = await fetchJSON<GiftFile>(host + file, undefined, undefined, false).catch((error) =>
    console.warn(file, error),
  )
  return typeof looks === 'object' && looks && !Array.isArray(looks) ? looks : {}
}
