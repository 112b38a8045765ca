/** No server tells which reminders are set: the phone remembers them, until the restaurants' next day. */
import { addDays, midnightOf } from '@/common/base-core/utilities/clock'
import { hour } from '@/common/base-core/utilities/durations'
import { ofCustomer } from '@/platform/customerStorage'
import { getStorageSync, setStorageSync } from '@/platform/storage'
import type { ReminderStatus } from './viewModel'

export const ARRIVAL_REMINDER_CACHE_KEY = 'QV_ARRIVAL_REMINDER_CACHE_V1'
export const ARRIVAL_REMINDER_CACHE_VERSION = 1

interface Entry {
  status: ReminderStatus
  updatedAt: number
  expireAt: number
}

interface CacheContext {
  key: string
}

type Part = string | number | undefined

/** Null while it is not known who asks, where, or for what. */
export function buildArrivalReminderCacheContext(
  parts: Partial<
    Record<
      'userKey' | 'platform' | 'channelId' | 'storeCode' | 'scene' | 'mealLinkId' | 'groupLinkId' | 'linkId',
      Part
    >
  >,
): CacheContext | null {
  const place = [parts.userKey, parts.platform, parts.channelId, parts.storeCode, parts.scene]
  if ([...place, parts.linkId].some((part) => (part ?? '') === '')) return null
  const all = [...place, parts.mealLinkId, parts.groupLinkId, parts.linkId]
  return { key: all.map((part) => encodeURIComponent(part ?? '')).join(':') }
}

type Entries = Record<string, Partial<Entry> | undefined>

function readEntries(): Entries {
  try {
    const { version, entries } = getStorageSync(ARRIVAL_REMINDER_CACHE_KEY) as {
      version?: unknown
      entries?: Entries
    }
    if (version === ARRIVAL_REMINDER_CACHE_VERSION && entries?.constructor === Object) return entries
  } catch (error) {
    console.warn('The remembered reminders cannot be read.', error)
  }
  return {}
}

function writeEntry(key: string, entry: Entry | undefined) {
  try {
    const entries = { ...readEntries(), [key]: entry }
    setStorageSync(ofCustomer(ARRIVAL_REMINDER_CACHE_KEY), {
      version: ARRIVAL_REMINDER_CACHE_VERSION,
      entries,
    })
  } catch (error) {
    console.warn('The reminder cannot be remembered.', error)
  }
}

export function getArrivalReminderStatus({ key }: CacheContext, now = Date.now()): ReminderStatus | null {
  const entry = readEntries()[key]
  if (!entry) return null
  const { status, updatedAt, expireAt } = entry
  const isCurrent = typeof updatedAt === 'number' && typeof expireAt === 'number' && expireAt > now
  if (isCurrent && (status === 0 || status === 1)) return status
  writeEntry(key, undefined)
  return null
}

export function writeArrivalReminderStatus({ key }: CacheContext, status: ReminderStatus, now = Date.now()) {
  const morning = midnightOf(now) + 3 * hour
  writeEntry(key, { status, updatedAt: now, expireAt: morning > now ? morning : addDays(morning, 1) })
}
