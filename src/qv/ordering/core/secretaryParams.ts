import { secretaryOrigin } from '@/common/network/deployment'
import { ENTRY_SCENE_TYPE } from './constants'
import type { EntryParams } from './flowValues'

type SecretaryParams = Record<'channelId' | 'channelName' | 'userId' | 'sessionId', string>

/** The partner's channel, when the entry is an operator's. A link alone is not enough: the partner must be set up. */
export function secretaryParamsOf(entry: EntryParams = {}): SecretaryParams | false {
  if (!secretaryOrigin || entry.sceneType !== ENTRY_SCENE_TYPE.SECRETARY) return false
  const text = (name: string) => String(entry[name] ?? '')
  return {
    channelId: text('channelId'),
    channelName: text('channelName'),
    userId: text('userId'),
    sessionId: text('sessionId'),
  }
}
