import { trueTime } from '@/common/base-core/utilities/clock'

export const calcUtils = {
  /** The next multiple of so many minutes after the time, or after now. */
  fixTime(minutes: number, time?: number): Date {
    const step = minutes * 60_000
    return new Date((Math.floor((time || trueTime()) / step) + 1) * step)
  },
}
