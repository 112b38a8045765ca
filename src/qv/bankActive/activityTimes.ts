import { trueTime } from '@/common/base-core/utilities/clock'
import type { BankActivity } from './wire'

/** How a customer stands to an activity at this time. */
export function phaseOf({ startTime, endTime }: BankActivity, now = trueTime()) {
  if (startTime && now < startTime) return '未开始'
  return endTime && now > endTime ? '已结束' : '进行中'
}
