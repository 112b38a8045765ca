import { register } from '@/common/base-core/moduleRegistry'

type Fields = Record<string, unknown>

const fieldsOf = (value: unknown): Fields => (typeof value === 'object' && value ? (value as Fields) : {})

function collectRecords(value: unknown, found = new Set<Fields>()): Set<Fields> {
  const record = fieldsOf(value)
  if (record !== value || found.has(record)) return found
  found.add(record)
  const { _origin, response, data, raw, result, error, cause } = record
  const answer = fieldsOf(response)
  for (const child of [_origin, answer.data, answer.json, response, data, raw, result, error, cause])
    collectRecords(child, found)
  return found
}

/** The server's own words come before those of the layers that wrapped them. */
const readers: ((record: Fields) => unknown[])[] = [
  ({ msg }) => [msg],
  ({ content }) => [content],
  ({ desc }) => [desc],
  ({ message }) => [message],
  ({ plainMsg }) => [plainMsg, fieldsOf(plainMsg).message],
  ({ plainMsg }) => [fieldsOf(plainMsg).reason],
]

export function resolveArrivalReminderErrorMessage(failure: unknown, fallback = ''): string {
  const records = [...collectRecords(failure)]
  const candidates = [...readers.flatMap((read) => records.flatMap(read)), failure]
  return candidates.map((text) => (typeof text === 'string' ? text.trim() : '')).find(Boolean) ?? fallback
}

register('qvOrderingCommonApiServiceArrivalReminderErrorMessage', { resolveArrivalReminderErrorMessage })
