import { cell } from './cell'

export type LogKind = 'analytics' | 'tracking' | 'error' | 'experiment'

export interface LogEntry {
  time: number
  kind: LogKind
  /** The event's name, or the record's number as text. */
  name: string
  record: unknown
}

const longest = 1000

/** What the bundles sent to analytics, newest last. */
export const log = cell<readonly LogEntry[]>([])

export function record(kind: LogKind, name: string, content: unknown) {
  log.set([...log.get().slice(1 - longest), { time: Date.now(), kind, name, record: content }])
}
