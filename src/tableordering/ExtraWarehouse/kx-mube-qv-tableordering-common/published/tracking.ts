import { register } from '@/common/base-core/moduleRegistry'
import type { EventOptions } from '@/common/tracking/tracker'
import {
  type EventKind,
  newOnEvent,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/tracking/newOnEvent'
import type { TrackParams } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/tracking/track'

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
