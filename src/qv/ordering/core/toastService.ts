import { layoutService } from '@/common/base-core/layoutService'
import { showToast } from '@/platform/feedback'
import { framework } from '@/platform/framework'
import { BaseSdk, type TrackedEvent } from './BaseSdk'

interface OrderingToast {
  message?: string
  position?: string
  /** The bundle's toast, which outlives a change of page. */
  isMubeToast?: boolean
  /** The platform's own toast. */
  useMubeShowToast?: boolean
}

/** Shows a message and reports it, so that what customers are told can be counted. */
export function orderingToast(
  { message, position, isMubeToast, useMubeShowToast }: OrderingToast = {},
  eventName = 'ordering_toast_message',
  record: TrackedEvent = { eventType: 'onClickEvent', params: { message }, isTD: false },
) {
  BaseSdk.onEvent(eventName, record)
  if (useMubeShowToast) showToast({ title: message ?? '', icon: 'none', duration: 1500 })
  else if (isMubeToast) framework.Toast?.(message)
  else layoutService.toast({ message, position })
}
