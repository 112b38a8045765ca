import { beginOf, type Period } from '@/common/base-core/utilities/clock'
import type { Allowance, GroupRule, PositionRule } from './wire'

/** What holds for one position, with the allowance of its group where it has one. */
export interface Rule extends Omit<Partial<PositionRule>, keyof Allowance> {
  frequency?: number
  frequencyType?: number
  /** Where the showings are counted. */
  cacheKey: string
}

/** By period code: how often something was shown in the period of the last showing. */
export type Counter = Record<string, { time: number; count: number } | undefined>

const LIVE_POSITION = 2
const LIVE_GROUP = 1
const PREFIX = '_Interconnection_b'

const numberOf = (value?: number | string | null) =>
  value === undefined || value === null || value === '' ? undefined : Number(value)

const allowanceOf = ({ frequency, frequencyType }: Allowance) => ({
  frequency: numberOf(frequency),
  frequencyType: numberOf(frequencyType),
})

export function ruleOf(
  key: string,
  positions: Record<string, PositionRule | undefined>,
  groups: Record<string, GroupRule | undefined>,
): Rule | undefined {
  const position = Object.hasOwn(positions, key) ? positions[key] : undefined
  if (position?.status !== LIVE_POSITION) return
  const { groupKey = '' } = position
  const group = Object.hasOwn(groups, groupKey) ? groups[groupKey] : undefined
  if (group?.status !== LIVE_GROUP) {
    return { ...position, ...allowanceOf(position), cacheKey: PREFIX + key }
  }
  return { ...position, ...allowanceOf(group), cacheKey: PREFIX + (group.groupKey ?? groupKey) }
}

const periods: (Period | undefined)[] = ['day', 'week', 'month', 'day']

function startOf(time: number, period: number): number | undefined {
  const known = periods[period]
  return known && beginOf(known, time)
}

/** Whether a time lies in another day (0 and 3), week from Monday (1) or month (2) than now. */
export function compareTime(time: number, period: number, now = Date.now()): boolean {
  const start = startOf(now, period)
  if (start === undefined) console.warn('无效的对比类型', period)
  return start !== startOf(time, period)
}

const countNow = (counter: Counter, period: number) => {
  const entry = counter[period]
  return entry && !compareTime(entry.time, period) ? entry.count : 0
}

export function showingsLeft({ frequency, frequencyType: period }: Rule, counter: Counter): number {
  if (period === undefined || frequency === undefined) return 0
  return frequency - countNow(counter, period)
}

export function withOneMore({ frequency, frequencyType: period }: Rule, counter: Counter): Counter {
  if (period === undefined || !frequency) return counter
  const count = Math.min(countNow(counter, period) + 1, frequency)
  return { ...counter, [period]: { time: Date.now(), count } }
}
