import { dayOf, timeOf } from '@/common/base-core/utilities/clock'

/** "v5.307(1a2b3c4d)" for the commit 1a2b3c4d… of 7 March 2025. Fails for a build without a date. */
export function clientVersionOf({ date = '', commit = '' }: { date?: string; commit?: string }): string {
  if (Number.isNaN(timeOf(date))) throw new Error(`"${date}" is no build date`)
  const [year, month, day] = dayOf(date).split('-')
  return `v${year.slice(-1)}.${Number(month)}${day}(${commit.slice(0, 8)})`
}
