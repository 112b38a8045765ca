/*
 * Gathers the reminders that apply to a store, in a fixed order, and serves them two ways: `tags`
 * keeps those with a title, `detail` joins the descriptions. A text without a title can therefore
 * still appear in the detail. Opening hours are worded separately.
 */
import { fillReminder, RemindersTxt, type ReminderText, storeTypeTagCodes } from '@/qv/stores/core/constants'
import { storesUtils } from '@/qv/stores/core/storesUtils'
import type { StoreRecord } from '@/qv/stores/core/wire'

const texts: Record<string, ReminderText | undefined> = RemindersTxt.qv
/** Within so many metres a store is a short walk away. */
const near = 500

function stateOf(store: StoreRecord): ReminderText | undefined {
  const { tipState, tipDate } = store.reminders ?? {}
  // A state with a description and a date wins even over a closed store. Otherwise an open store
  // keeps the state without its description, and a closed one gets a text that depends on whether
  // it takes bookings.
  const told = texts[`tipState${tipState}`]
  if (told?.desc && tipDate) return fillReminder(told, tipDate)
  if (!storesUtils.isClosed(store)) return told && { ...told, desc: '' }
  return storesUtils.isDisableBooking(store) ? texts.tipState6 : texts.tipState5
}

function remindersOf(store: StoreRecord, isOften: boolean): ReminderText[] {
  // A missing distance becomes 0, which counts as unknown and not as near.
  const { reminders = {}, distance = 0, typeCode = '', endtime } = store
  return [
    stateOf(store),
    storeTypeTagCodes[typeCode],
    reminders.boolBreakfast && texts.boolBreakfast,
    isOften && texts.often,
    distance > 0 && distance <= near && texts.near,
    reminders.nearEndRemind && endtime && fillReminder(RemindersTxt.qv.nearEndRemind, endtime),
    reminders.dense && texts.dense,
  ].filter((text): text is ReminderText => Boolean(text))
}

/** What a store's card says beyond its name and address. */
export const tagUtils = {
  tags: (store: StoreRecord, isOften = false) => remindersOf(store, isOften).filter(({ title }) => title),

  detail(store: StoreRecord): string {
    const lines = [store.reminders?.storeStatus, ...remindersOf(store, false).map(({ desc }) => desc)]
    return lines.filter(Boolean).join('；')
  },

  hours({ starttime, endtime }: Partial<StoreRecord>): string {
    if (!starttime || !endtime) return ''
    if (starttime === endtime) return '24小时营业'
    // Compared as text, which needs two-digit hours: 22:00 to 06:00 reads "22:00-次日06:00".
    return `营业时间 ${starttime}-${endtime < starttime ? '次日' : ''}${endtime}`
  },
}
