import { correctClock, trueTime } from '@/common/base-core/utilities/clock'
import { globalWrapper } from '@/common/base-core/utilities/globalWrapper'

let told: { rawTime: number; syncTime: number } | undefined

/** Whoever else counts down in this bundle knows the server's time by this name, and may tell it. */
export const ServerClock = globalWrapper('nu-5pqX5')({
  /** A server that tells whole seconds borrows the fraction from the phone, so that seconds turn over evenly. */
  setSyncTime(time: number, inWholeSeconds = false) {
    const isRough = inWholeSeconds && time % 1000 === 0
    if (isRough && time === told?.rawTime) return
    told = { rawTime: time, syncTime: isRough ? time + (Date.now() % 1000) : time }
    correctClock(told.syncTime)
  },
  /** As it was told here last, or else as the replies have told it. */
  getSyncTime: () => told?.syncTime ?? trueTime(),
  getCurrentTime: trueTime,
})
