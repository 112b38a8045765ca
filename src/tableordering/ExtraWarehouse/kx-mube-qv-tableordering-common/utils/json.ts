/** The record that a field holds as JSON text; an empty one for any other text. */
export function recordOf<Record extends object>(text: string | null | undefined): Partial<Record> {
  try {
    const value: unknown = JSON.parse(text || '{}')
    return value && typeof value === 'object' ? value : {}
  } catch {
    return {}
  }
}
