import { type EventKind, newOnEvent } from '@table/tracking/newOnEvent'
import type { TrackParams } from '@table/tracking/track'
import { register } from '@/common/base-core/moduleRegistry'
import type { EventOptions } from '@/common/tracking/tracker'

const kinds: string[] = ['onClickEvent', 'onPageEvent', 'onExposeEvent'] satisfies EventKind[]

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsNewTdsdkFn', {
  /** Without a kind nothing is sent. */
  newOnEvent(
    name: string,
    params: TrackParams = {},
    kind = '',
    byBusinessLine = true,
    options?: EventOptions,
  ) {
    if (kinds.includes(kind)) newOnEvent(name, params, kind as EventKind, { ...options, byBusinessLine })
  },
})
