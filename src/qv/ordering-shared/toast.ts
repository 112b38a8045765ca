import { env } from '@/common/base-core/env'
import { layoutService } from '@/common/base-core/layoutService'
import { tracker } from '@/common/tracking/tracker'
import { calculate_base_params } from '@/qv/common-components/common/tracker/tracker'

/** In milliseconds. Most messages are short enough for the least. */
const reading = { least: 1500, letter: 80 }

/**
 * Shows a message in the middle of the page, and reports it, so that what customers are told can be counted. `onMissed` runs
 * when another one has taken its place before it could be read.
 */
export function toastInMiddle(message: string, onMissed?: () => void) {
  const params = calculate_base_params({ scene: 'kxsdk', original_params: { message } })
  tracker.onClickEvent('ordering_toast_message', params, { bl: env.configs.bl })
  const duration = Math.max(reading.least, reading.letter * message.length)
  const readAt = performance.now() + duration * 0.8
  const callback = onMissed && (() => performance.now() < readAt && onMissed())
  layoutService.toast({ message, position: 'middle', duration, callback })
}
