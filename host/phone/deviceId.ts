import { persistOptional, restore } from './storage'

const key = 'phone-device'

/** The number that this phone keeps for good. */
export function deviceId(): string {
  const kept = restore(key)?.id
  if (typeof kept === 'string') return kept
  const id = crypto.randomUUID?.() ?? `${Date.now()}-${Math.random().toString(16).slice(2)}`
  persistOptional(key, { id })
  return id
}
