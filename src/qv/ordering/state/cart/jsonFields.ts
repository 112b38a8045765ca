/** The service packs some records into texts. Undefined when one cannot be read. */
export function parseFields<Fields>(text: string | undefined): Partial<Fields> | undefined {
  try {
    const value = JSON.parse(text || '{}')
    return typeof value === 'object' && value ? value : undefined
  } catch {
    return undefined
  }
}

/** What cannot be read counts as empty. */
export const jsonFields = <Fields>(text: string | undefined): Partial<Fields> =>
  parseFields<Fields>(text) ?? {}
