import { correctClock, trueTime } from '@/common/base-core/utilities/clock'
import { globalWrapper } from '@/common/base-core/utilities/globalWrapper'

let told = 0

/** Whoever else counts down in this bundle knows the server's time by this name, and may tell it. */
export const ServerClock = globalWrapper('nu-5pqX5')({
  /** A server that tells whole seconds borrows the fraction from the phone, so that seconds turn over evenly. */
  setSyncTime(time: number, inWholeSeconds = false) {
    const isRough = inWholeSeconds && time % 1000 === 0
    if (isRough && time === told) return
    told = time
    correctClock(isRough ? time + (Date.now() % 1000) : time)
  },
  getSyncTime: trueTime,
  getCurrentTime: trueTime,
})
