import { env } from '@/common/base-core/env'
import { talkingDataService } from '@/common/base-core/hostServices'
import { unheard } from '@/common/tracking/unheard'
import type { tdEventTable } from './tdEventTable'

declare module '@/common/base-core/env' {
  interface Configs {
    /** Analytics events go by their bare ids. */
    noPrefix: boolean
  }
}

/** Sends the events of the brand's components to the host's analytics service. */
export const TDController = {
  /** The channel names the way of ordering. A failure here never reaches a screen. */
  onEvent(eventId: keyof typeof tdEventTable, channel?: string, params: object = {}) {
    const name = env.configs.noPrefix ? eventId : `app_${channel || 'qvpd'}_${eventId}`
    try {
      unheard(talkingDataService?.onEventWithParams(name, { ...params }))
    } catch {}
  },
}
