import { globalWrapper } from '@/common/base-core/utilities/globalWrapper'

const startedAt = Date.now()
let anchor = { rawTime: startedAt, syncTime: startedAt, localTime: startedAt }

/**
 * The server's time, kept running on the phone: countdowns must not depend on how the phone's clock is set. Whoever
 * else counts down in this bundle finds the same clock under this name.
 */
export const ServerClock = globalWrapper('nu-5pqX5')({
  /** A server that tells whole seconds borrows the fraction from the phone, so that seconds turn over evenly. */
  setSyncTime(time: number, inWholeSeconds = false) {
    const localTime = Date.now()
    const isRough = inWholeSeconds && time % 1000 === 0
    if (isRough && time === anchor.rawTime) return
    anchor = { rawTime: time, syncTime: isRough ? time + (localTime % 1000) : time, localTime }
  },
  getSyncTime: () => anchor.syncTime,
  getCurrentTime: () => Date.now() - anchor.localTime + anchor.syncTime,
})
