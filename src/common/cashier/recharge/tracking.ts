/*
 * Reports clicks and exposures to the tracker under one shared id, told apart by positionId and
 * `ext`.
 */
import { tracker } from '@/common/tracking/tracker'

type Details = Record<string, unknown>

export const trackClick = (positionId: string, ext?: Details) =>
  tracker.adClickedWithObject({ id: 'default', positionId, ext })

export const trackExposure = (positionId: string, ext?: Details) =>
  tracker.adShownWithObject({ id: 'default', positionId, ext })
