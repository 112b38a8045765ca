import { storesHelper } from '@/common/stores-core/storesHelper'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { calcUtils } from '@/qv/stores/utils/calcUtils'

export const distanceOf = ({ distance }: StoreRecord) => calcUtils.distanceInHans(distance)

export function hoursOf({ starttime, endtime }: StoreRecord): string {
  if (!starttime || !endtime) return ''
  const minutes = storesHelper.handleTime(starttime, endtime)
  return `营业时间：${minutes === 0 ? '24小时' : `${starttime}-${minutes < 0 ? '次日' : ''}${endtime}`}`
}

/** In business, but it takes no order for now. */
const isResting = (store: StoreRecord) => store.status === 1 && storesHelper.isClosed(store, { stType: 0 })

const resting = { title: '休息中', style: 'disabled', noBorder: true } as const

export const tagsOf = (store: StoreRecord) => [
  ...(isResting(store) ? [resting] : []),
  ...storesHelper.getRemindersTag(store).filter(({ title }) => title),
]

export const promptsOf = (store: StoreRecord) => [
  ...[(isResting(store) && store.reminders?.storeStatus) || []].flat(),
  ...storesHelper.getRemindersTag(store).flatMap(({ desc }) => desc || []),
]

export const isInactive = (store: StoreRecord) =>
  store.status !== 1 || isResting(store) || storesHelper._disabled(store).disabled
