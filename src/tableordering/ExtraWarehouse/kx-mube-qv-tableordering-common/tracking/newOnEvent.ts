import { env } from '@/common/base-core/env'
import { type EventOptions, tracker } from '@/common/tracking/tracker'
import { disposeTrackParam, type TrackParams } from './track'

export type EventKind = 'onClickEvent' | 'onPageEvent' | 'onExposeEvent'

interface TableEventOptions extends EventOptions {
  /** Off: the event is told by the app's prefix and label alone, and the other options do not count. */
  byBusinessLine?: boolean
}

/** Reports what was seen or tapped at the table; `name` is without its kind: "menu_page". */
export function newOnEvent(
  name: string,
  params: TrackParams,
  kind: EventKind,
  { byBusinessLine = true, ...options }: TableEventOptions = {},
) {
  const { bl, labelName, tdsdkInfo } = env.configs
  tracker[kind](
    name,
    disposeTrackParam(params),
    byBusinessLine ? { bl, ...options } : { prefix: tdsdkInfo?.prefix, label: labelName },
  )
}
