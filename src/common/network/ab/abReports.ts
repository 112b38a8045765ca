/*
 * Sends records of experiments shown or tapped to the host's tracking service, and drops them when
 * there is no record, no service or tracking is off.
 */
import { trackingService as logger } from '@/common/base-core/hostServices'
import { unheard } from '@/common/tracking/unheard'

interface AbRecord {
  id?: string
  positionId: string
  abVersion?: string
}

function report(code: number, record?: AbRecord) {
  if (!record || !logger?.isEnabled()) return
  // Picks the three fields by name, so that others on the caller's object stay out of the log.
  const { id, positionId, abVersion } = record
  unheard(logger.log(code, { id, positionId, abVersion }))
}

/** A version was shown. */
export const abOnLoad = (record?: AbRecord) => report(400, record)
/** A version was tapped. */
export const exOnClick = (record?: AbRecord) => report(402, record)
