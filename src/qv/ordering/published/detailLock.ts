import { register } from '@/common/base-core/moduleRegistry'

/** Marks that a product's detail is being fetched, for callers who fetch one themselves. */

const DETAIL_LOCK_KEY = 'isGettingDetail'
const DETAIL_LOCK_TIME_KEY = 'isGettingDetailAt'
/** A lock that nobody has cleared ends after so many milliseconds. */
const DETAIL_LOCK_TTL = 3000

/** The flow's values, or any others with the two operations. */
interface Holder {
  getValue(key: string): unknown
  setValues(key: string, value: unknown): void
}

function acquireDetailLock(holder: Holder, now = Date.now()) {
  holder.setValues(DETAIL_LOCK_KEY, true)
  holder.setValues(DETAIL_LOCK_TIME_KEY, now)
}

function clearDetailLock(holder: Holder) {
  holder.setValues(DETAIL_LOCK_KEY, false)
  holder.setValues(DETAIL_LOCK_TIME_KEY, 0)
}

function hasValidDetailLock(holder: Holder, now = Date.now()): boolean {
  if (!holder.getValue(DETAIL_LOCK_KEY)) return false
  const since = Number(holder.getValue(DETAIL_LOCK_TIME_KEY))
  if (since && now - since < DETAIL_LOCK_TTL) return true
  clearDetailLock(holder)
  return false
}

register('qvOrderingReduxMenuDetaillock', {
  DETAIL_LOCK_KEY,
  DETAIL_LOCK_TIME_KEY,
  DETAIL_LOCK_TTL,
  acquireDetailLock,
  hasValidDetailLock,
  clearDetailLock,
})
