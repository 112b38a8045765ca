import { midnightOf, trueTime, weekdayOf } from '@/common/base-core/utilities/clock'
import { day, hour } from '@/common/base-core/utilities/durations'
import type { AdRecord } from './ad'

/** How often an ad has shown in its current period, for those with a number of showings in some days. */
interface NdaysPeriod {
  days?: number | string
  max?: number | string
  num?: number
  startTime?: number
  expiration?: number
}

/** What the phone remembers of one ad. */
export interface AdMemory {
  /** Until then it counts as shown. */
  expiration?: number
  ndaysPeriod?: NdaysPeriod
}

/** In the year 3000. */
const forGood = 32_534_006_400_000

/** From 1 for Monday to 7. */
const weekDayOf = (time: number) => weekdayOf(time) || 7
const refuse = (reason: string) => {
  console.log(`弹屏log: ${reason}`)
  return false
}

/** Whether one ad may show now, and what the phone is to remember once it has. */
export class PopupRule {
  expiration = 0
  ndaysPeriod?: NdaysPeriod
  private readonly now = Date.now()

  constructor(
    private readonly data: AdRecord,
    private readonly stored: AdMemory = {},
    private readonly hasCustomer = false,
  ) {
    this.ndaysPeriod = stored.ndaysPeriod
  }

  getCanShow(): boolean {
    if (this.data.allTimesPop) return true
    if (String(this.data.periodPop).toLowerCase() === 'true')
      return this.checkNeedLogin() && this.checkPeriod() && this.checkNdaysPeriodPop()
    return (
      this.checkAdHasChanged() &&
      this.checkNeedLogin() &&
      this.checkPeriod() &&
      this.checkRepectTime() &&
      this.checkRate()
    )
  }

  private checkAdHasChanged() {
    return !(Number(this.stored.expiration) > this.now) || refuse('广告当前有效时间段已经弹过一次')
  }

  private checkNeedLogin() {
    return !this.data.needLogin || this.hasCustomer || refuse('用户未登录，但本弹屏要求登录')
  }

  private checkPeriod() {
    const { startTime, endTime } = this.data
    if (!startTime || !endTime) return true
    const now = trueTime()
    const isOn = now >= Number(startTime) && now <= Number(endTime)
    return isOn || refuse('不在startTime - endTime 内')
  }

  /** The hours of the day in which it shows. */
  private checkRepectTime() {
    const { startTime, endTime } = this.data.rateTime ?? {}
    if (!startTime || !endTime) return true
    const sinceEight = this.now - midnightOf(this.now) - 8 * hour
    return (sinceEight >= startTime && sinceEight <= endTime) || refuse('不在当天弹出时段内')
  }

  private checkRate() {
    const { rate, rateTime } = this.data
    const weekDay = Number(rateTime?.weekDay ?? -1)
    const today = midnightOf(this.now)
    if (rate === 'EachWeek') {
      const weekDayNow = weekDayOf(this.now)
      if (weekDay === -1 || weekDayNow !== weekDay + 1)
        return refuse(`设置的每周${weekDay + 1}弹出，但今天星期${weekDayNow}`)
      this.expiration = today + 7 * day
    } else this.expiration = rate === 'EachDay' ? today + day : forGood
    return true
  }

  private checkNdaysPeriodPop() {
    const { period: days, popTimes: max } = this.data
    if (!(Number(days) > 0 && Number(max) > 0)) return false
    const last = this.stored.ndaysPeriod
    const isOver = Boolean(last?.expiration) && this.now > Number(last?.expiration)
    if (isOver) console.log('弹屏log: N天N次弹屏 超过限期重置')
    const num = isOver ? 1 : (last?.num ?? 0) + 1
    const startTime = (!isOver && last?.startTime) || this.now
    this.ndaysPeriod = { days, max, num, startTime, expiration: midnightOf(startTime) + Number(days) * day }
    return num <= Number(max) || refuse('N天N次弹屏 本次弹屏超最大弹出次数 不会弹出')
  }
}
