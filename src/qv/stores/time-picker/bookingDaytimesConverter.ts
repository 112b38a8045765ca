import { addDays, dayOf, timeOf, trueTime } from '@/common/base-core/utilities/clock'
import { convertDaytimes } from '@/qv/stores/core/bookingTimes'
import { storesUtils } from '@/qv/stores/core/storesUtils'
import type { StoreRecord, TimesByDay } from '@/qv/stores/core/wire'

interface ExtraParams {
  /** Asks for `defaultDayTime`, the day of a customer who wants it later. */
  isLater?: boolean
}

interface Daytimes {
  combinedDatetimes: TimesByDay
  defaultValue?: string
  defaultDayTime?: string
}

/** A store with fixed times needs so long for an order. */
const leadTime = 30 * 60_000

/** Turns a store's booking data into the days and times that a picker offers for carry-out. */
class BookingDaytimesConverter {
  private store?: StoreRecord
  private extraParams: ExtraParams = {}

  setup(store: StoreRecord | undefined, extraParams: ExtraParams = {}): this {
    this.store = store
    this.extraParams = extraParams
    return this
  }

  bookingDaytimes(): Daytimes {
    return this.bookingDaytimes_per_daypart()
  }

  bookingDaytimes_per_daypart(): Daytimes {
    const { store } = this
    const timesPerDay = storesUtils.isModeE(store)
      ? this.convertDaytimes_modeE(store)
      : convertDaytimes({ ...store?.bookingExt, bookingInterval: store?.bookingInterval })
    const days = timesPerDay.filter(({ times }) => times.length > 0)
    if (days.length === 0) return { combinedDatetimes: {} }
    return {
      combinedDatetimes: Object.fromEntries(days.map(({ day, times }) => [day, times])),
      defaultValue: days[0].defaultValue,
      ...(this.extraParams.isLater && { defaultDayTime: (days[1] ?? days[0]).day }),
    }
  }

  convertDaytimes_modeE(store: StoreRecord | undefined) {
    const timeCur = store?.bookingExt?.timeCur
    const base = (timeCur && timeOf(timeCur)) || trueTime()
    const isInTime = (time: string) => timeOf(`${dayOf(base)} ${time}`) > base + leadTime
    return (store?.listEstoreArr ?? []).map((all, index) => {
      const day = dayOf(addDays(base, index))
      const times = all.filter((time) => index > 0 || isInTime(time)).sort()
      return { day, times, defaultValue: `${day} ${times[0]}` }
    })
  }
}

const converter = new BookingDaytimesConverter()

/** There is one converter, and each call replaces its store: convert at once. */
export const bookingDaytimesConverter = (store: StoreRecord | undefined, extraParams?: ExtraParams) =>
  converter.setup(store, extraParams)
