/*
 * Decides whether a store can be chosen, whether it is closed for a given wish, and which tags it
 * shows. The rules read booking windows and notices that must already be on the record, and
 * compare them with `trueTime`. Breakfast mode and brand come from the store module's state, so
 * the same record can give another answer after a new link or skin.
 */
import { oru } from '@/common/base-core/oru'
import { clockOf, daysBetween, minutesOf, trueTime } from '@/common/base-core/utilities/clock'
import { fillReminder, RemindersTxt, type ReminderText } from '@/qv/stores/core/constants'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { hasNoFixedTimeLeft } from './modeE'
import { isSwitchedOn, storeModuleState } from './slice'

/** The member bundle's rules for a store; the delivery bundle has others. */

type MaybeStore = StoreRecord | null | undefined

/**
 * Minutes that a fixed time must still lie ahead to be offered.
 */
export const getConfig = () => ({ deliveryTime: 15 })

export const isBreakfast = () => isSwitchedOn('breakfast') || isSwitchedOn('BreakfastSohu')

/** The minutes of a day's business: 0 for all day, negative when it ends on the next. */
export const handleTime = (starttime = '00:00', endtime = '00:00') =>
  (minutesOf(endtime) - minutesOf(starttime)) % (24 * 60)

/**
 * Compares clock texts, which works because 'HH:mm' sorts like time. Both ends belong to the
 * window, and `from` must not be later than `to`. A missing or empty end means no window, hence
 * false.
 */
const isWithin = (time: number, from?: string, to?: string) =>
  Boolean(from && to && from <= clockOf(time) && clockOf(time) <= to)

/**
 * The order sets which reason wins: a missing store, a blocked one, a notice, then fixed times
 * that have run out.
 */
export function _disabled(
  store: MaybeStore,
  { takeMealPlace = false, validAgain = false } = {},
): { disabled: boolean; message?: string } {
  if (!store) return { disabled: true }
  const { type, message } = store._reminder ?? {}
  // The store's own notice goes before the general words for a counter; without either, the
  // message stays undefined.
  if (store.bookingMerge?.disable) {
    const ofCounter = takeMealPlace ? '该取餐口暂停营业，请选择其它取餐口点餐' : undefined
    return { disabled: true, message: message || ofCounter }
  }
  // Tomorrow counts only when both ends of its window are filled.
  const booksTomorrow =
    Number(store.bookingFlag) === 1 && store.bookingNextStarttime && store.bookingNextEndtime
  // A notice of type 1 disables only on `validAgain`, and not if the customer can still book for
  // tomorrow.
  if (validAgain && type === 1 && !booksTomorrow) return { disabled: true, message }
  // Concerns only stores with fixed times. At 10:00 with 15 minutes to spare, '10:15' still counts
  // and '10:10' does not; any time on a later day keeps the store enabled.
  return { disabled: hasNoFixedTimeLeft(store, getConfig().deliveryTime) }
}

/** True for a time outside the store's booking window; with `mute` false the customer is told the window. */
export function isInValidBookingTime(store: StoreRecord, time = 0, { mute = true } = {}): boolean {
  // 0 stands for now, which has no booking window to miss.
  if (time <= 0) return false
  // Every later day is measured against the one "next" window, not only tomorrow.
  const isLater = daysBetween(trueTime(), time) > 0
  const from = isLater ? store.bookingNextStarttime : store.bookingStarttime
  const to = isLater ? store.bookingNextEndtime : store.bookingEndtime
  if (isWithin(time, from, to)) return false
  if (!mute)
    oru.showToast(
      from && to
        ? `该取餐口${isLater ? '明天' : ''}预约时间为 ${from}~${to}`
        : `该取餐口营业时间为 ${store.starttime}~${store.endtime}`,
    )
  return true
}

interface Wish {
  /** 0 an order for now, 1 a booking. */
  stType?: 0 | 1
  /** The chosen time; 0 is now. */
  st?: number
  mute?: boolean
}

/**
 * The checks run from the store itself to the wish, and the first that applies closes it. Only the
 * last one can show a message.
 */
export function isClosed(store: MaybeStore, { stType, st = 0, mute }: Wish = {}): boolean {
  // Covers null and undefined too. The comparison is strict, so a status of '1' as text counts as
  // closed.
  if (store?.status !== 1) return true
  const { bookingExt } = store
  if (bookingExt && stType === 0 && !bookingExt.boolImmediate) return true
  if (bookingExt && stType === 1 && st > 0) {
    // Only today and tomorrow have a flag, and a missing flag means no. Later days go on to the
    // window check.
    const day = daysBetween(trueTime(), st)
    if ((day === 0 && !bookingExt.boolToday) || (day === 1 && !bookingExt.boolTomorrow)) return true
  }
  // An unset `stType` is treated like an order for now. A booking passes, as the notice blocks
  // only the present.
  if (!stType && !isBreakfast() && store._reminder?.type === 1) return true
  // In breakfast mode, an order for now needs breakfast to be running. Empty breakfast times give
  // no window and therefore close the store.
  if (isBreakfast() && st === 0 && !isWithin(trueTime(), store.breakfastStart, store.breakfastEnd))
    return true
  // An undefined `mute` takes the default there and stays silent; only an explicit false shows the
  // toast.
  return isInValidBookingTime(store, st, { mute })
}

interface ReminderTag extends Partial<ReminderText> {
  descColor?: string
  /** In the 750-wide design. */
  descSize?: string
  icon?: boolean
}

/**
 * The added keys come after the spread and would win over equal ones. `satisfies` checks the texts
 * yet keeps their keys, from which `getRemindersInfo` takes its type.
 */
const texts = {
  ...RemindersTxt.qv,
  boolCloseTag: RemindersTxt.qv.tipState6,
  nearEndForbid: { desc: 'slot结束营业，已停止接单', type: 2 },
} satisfies Record<string, ReminderText>

export const getRemindersInfo = (key: keyof typeof texts, value?: string): ReminderTag =>
  fillReminder(texts[key], value)

/**
 * A store out of business shows its reason under any brand; the hours of an open one appear for
 * one brand only.
 */
function statusLine({ status, reminders, starttime, endtime }: StoreRecord): ReminderTag | undefined {
  const line = { title: '', descColor: '#999999' }
  if (status !== 1) return { ...line, desc: reminders?.storeStatus, descSize: '20', icon: true }
  if (storeModuleState().skinConfig.brandName !== 'ZDK_PRE') return undefined
  // From '22:00' to '02:00' gives -1200, so the end is marked as next day; equal times give 0 and
  // read as 24 hours.
  const minutes = handleTime(starttime, endtime)
  const hours = minutes === 0 ? '24小时' : `${starttime}-${minutes < 0 ? '次日' : ''}${endtime}`
  return { ...line, desc: `营业时间：${hours}`, descSize: '24' }
}

/**
 * At most one hint, the first that applies. Status is not asked, so a closed store can carry one
 * as well.
 */
function hoursHint({ reminders, bookingMerge, endtime }: StoreRecord): ReminderTag | undefined {
  if (reminders?.boolBreakfast) return getRemindersInfo('boolBreakfast', bookingMerge?.bookingNextStarttime)
  if (reminders?.nearEndRemind) return getRemindersInfo('nearEndRemind', endtime)
  if (reminders?.nearEndForbid) return getRemindersInfo('nearEndForbid', endtime)
}

/**
 * The order here is the order of the tags. Conditions that fail leave false or undefined, which
 * the last step drops.
 */
export function getRemindersTag(store: StoreRecord): ReminderTag[] {
  return [
    store.reminders?.boolCloseTag && getRemindersInfo('boolCloseTag'),
    store.favType === '2' && getRemindersInfo('often'),
    statusLine(store),
    hoursHint(store),
    store.status === 1 && store.reminders?.dense && getRemindersInfo('dense'),
  ].flatMap((tag) => tag || [])
}
