import { asPattern } from './asPattern'

interface PlaceholderOptions {
  /** A placeholder without a value stays in the text. */
  showPlaceholder?: boolean
  valueReplace?: (name: string, value: any, extra?: unknown) => unknown
}

/**
 * Fills placeholders between marks of one's own choice. They nest: what stands for an inner one becomes
 * part of the outer one's name.
 */
export class PlaceholderHelper {
  private readonly values = new Map<string, unknown>()
  private readonly marks: RegExp

  constructor(
    private readonly open: string,
    private readonly close: string,
    private readonly options: PlaceholderOptions = {},
  ) {
    this.marks = new RegExp(`(${asPattern(open)}|${asPattern(close)})`)
  }

  /** A function is asked for the value, with what `replace` was given beside the text. */
  addValue(name: string, value: unknown): this {
    this.values.set(name, value)
    return this
  }

  addObject(values?: Record<string, unknown> | null): this {
    for (const [name, value] of Object.entries(values ?? {})) this.values.set(name, value)
    return this
  }

  cleanValue(): this {
    this.values.clear()
    return this
  }

  replace(text?: string | null, extra?: unknown): string {
    /** The text outside every placeholder, then the name of each one that is open. */
    const levels = ['']
    for (const piece of (text ?? '').split(this.marks)) {
      if (piece === this.open) levels.push('')
      else {
        const closes = piece === this.close && levels.length > 1
        const added = closes ? this.valueFor(levels.pop()!, extra) : piece
        levels[levels.length - 1] += added
      }
    }
    return levels.join(this.open)
  }

  private valueFor(name: string, extra: unknown): string {
    const { valueReplace, showPlaceholder } = this.options
    const kept = this.values.get(name)
    const value = typeof kept === 'function' ? kept(extra) : kept
    const shown = valueReplace ? valueReplace(name, value, extra) : value
    if (shown === undefined && showPlaceholder) return this.open + name + this.close
    return String(shown ?? '')
  }
}
