import { layoutService } from '@/common/base-core/layoutService'
import { clockOf, dayOf, minutesOf } from '@/common/base-core/utilities/clock'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { TimesByDay } from './wire'

function tellUnbookable() {
  const message =
    DataControl.getChannelInfo().pureBl === 'delivery'
      ? '抱歉，您所选的时间在该地址不可预约，请重新选择送达时间'
      : '抱歉，您所选的时间在该餐厅不可预约，请重新选择可取餐时间'
  layoutService.toast({ message, position: 'middle' })
}

/** Between two slots the later one, so that nothing comes too early; midway, the earlier one. */
function snap(clock: string, slots: string[]): string | undefined {
  if (slots.includes(clock)) return clock
  const next = slots.findIndex((slot) => slot > clock)
  if (next < 1) return undefined
  const [before, after] = [slots[next - 1], slots[next]]
  return minutesOf(clock) * 2 === minutesOf(before) + minutesOf(after) ? before : after
}

function slotFor(time: number, table: TimesByDay): string {
  const day = dayOf(time)
  const slots = table[day]
  if (!slots?.length) return ''
  const slot = snap(clockOf(time), slots)
  if (!slot) tellUnbookable()
  return `${day} ${slot ?? slots[0]}`
}

/** What a time picker opens with, for the time in force (0 is now). */
export function validateBookingTime(
  time: number | undefined,
  showBookingNow: boolean,
  table: TimesByDay = {},
) {
  const [firstDay] = Object.keys(table).sort()
  const now = showBookingNow ? 'now' : ''
  const firstSlot = table[firstDay]?.[0]
  const defaultDayTime = firstDay ? now || (firstSlot ? `${firstDay} ${firstSlot}` : '') : ''
  const selected = time && time > 0 ? slotFor(time, table) : now
  return { showPicker: Boolean(firstDay), defaultDayTime, selectedDayTime: selected || defaultDayTime }
}
