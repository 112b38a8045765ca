import { unpacked } from '@/common/network/unpacked'

/** A record that the service gives as it is or as its JSON text; null for anything else. */
export function parseExtendObject(value: unknown): Record<string, unknown> | null {
  const read = unpacked(value)
  return typeof read === 'object' ? (read as Record<string, unknown> | null) : null
}

export function parseList<Entry>(value: unknown): Entry[] | null {
  const read = parseExtendObject(value)
  return Array.isArray(read) ? read : null
}
