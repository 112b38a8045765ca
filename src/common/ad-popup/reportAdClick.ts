import { createSid } from '@/common/tracking/createSid'
import { tracker } from '@/common/tracking/tracker'
import type { AdRecord } from './ad'

let sessionId: string | undefined

/** Names one run of the app in the reports about ads. */
export function getSessionId() {
  if (!sessionId) console.log('adpopup sessionId:', (sessionId = createSid()))
  return sessionId
}

/** Tells that an ad was tapped. A report that fails is nobody's trouble. */
export function reportAdClick(ad: AdRecord) {
  const { id, positionId, abVersion = '', componentType, expInfo, bucket_id, unique_id, status } = ad
  try {
    tracker.adClickedWithObject({
      id,
      positionId,
      abVersion,
      ext: {
        componentType,
        ...expInfo,
        ...(bucket_id && { bucket_id }),
        ...(unique_id && { unique_id }),
        popSessionId: getSessionId(),
        ...(status !== undefined && { status }),
      },
    })
  } catch (error) {
    console.warn('reportAdClick', error)
  }
}
