import { formatDate } from '@/qv/ordering-shared/dates'

/** "v5.307(1a2b3c4d)" for the commit 1a2b3c4d… of 7 March 2025. Fails for a build without a date. */
export function clientVersionOf({ date = '', commit = '' }: { date?: string; commit?: string }): string {
  const built = new Date(date)
  if (Number.isNaN(+built)) throw new Error(`"${date}" is no build date`)
  return `v${built.getFullYear() % 10}.${built.getMonth() + 1}${formatDate(built, 'DD')}(${commit.slice(0, 8)})`
}
