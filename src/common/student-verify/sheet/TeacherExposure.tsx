import { useEffect } from 'react'
import { tracker } from '@/common/tracking/tracker'

/** Reports that the way for teachers was shown, once for each time that it comes. */
export function TeacherExposure() {
  useEffect(
    () => tracker.adShownWithObject({ id: 'default', positionId: 'authenticationoverlay_teacheralipay' }),
    [],
  )
  return null
}
