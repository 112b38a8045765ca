import { tryCatch } from '@/common/base-core/utilities/async'
import { putFieldsRight } from './putRight'

/** What a service gives as it is or as its JSON text. Nothing for a text that cannot be read. */
export function unpacked<Value>(given: Value | string | undefined): Value | undefined {
  if (typeof given !== 'string') return given
  const value = tryCatch(() => JSON.parse(given), undefined)
  if (typeof value === 'object' && value) putFieldsRight(value)
  return value ?? undefined
}

/** The fields of such a record; none when there is nothing to read. */
export const fieldsOf = <Fields extends object>(
  given: Partial<Fields> | string | null | undefined,
): Partial<Fields> => Object(unpacked(given))
