import { calcUtils } from '@/qv/stores/utils/calcUtils'
import type { NearStoreRecord } from './wire'

/** When the store is open and how far it is, in one line. */
export function getNearInfoText({ starttime, endtime, distance }: NearStoreRecord): string {
  const isAllDay = starttime === endtime
  const isOverNight = Boolean(starttime && endtime && endtime < starttime)
  const hours =
    starttime && endtime
      ? `营业时间 ${isAllDay ? '24小时' : `${starttime}-${isOverNight ? '次日' : ''}${endtime}`}`
      : ''
  const way = distance === undefined ? '' : calcUtils.distanceInHans(distance)
  return [hours, way && `距你${way}`].filter(Boolean).join(' · ')
}
