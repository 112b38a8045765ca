import { isRecord } from '@/common/base-core/utilities/isRecord'

const ruleKeys = [
  'ruleText',
  'ruleContent',
  'popupText',
  'popupContent',
  'content',
  'text',
  'desc',
  'description',
  'notice',
  'tips',
  'value',
]
const richKeys = ['data', 'content', 'ruleContent', 'popupContent', 'html', 'richText', 'text', 'value']

/** Editors nest their records freely; what goes deeper than this is no text. */
const DEEPEST = 20

function parsed(text: string): unknown {
  if (!/^(\{.*\}|\[.*\])$/s.test(text)) return
  try {
    return JSON.parse(text)
  } catch {}
}

/** The words of a rule or a notice, in whichever field the editor has put them; empty when there are none. */
export function extractRuleText(value: unknown, depth = 0): string {
  if (depth > DEEPEST) return ''
  const search = (inner: unknown) => extractRuleText(inner, depth + 1)
  if (typeof value === 'string' || typeof value === 'number') {
    const text = String(value).trim()
    const content = parsed(text)
    return content === undefined ? text : search(content)
  }
  if (Array.isArray(value)) return value.map(search).filter(Boolean).join('\n')
  if (!isRecord(value)) return ''
  for (const key of ruleKeys) {
    const found = value[key] ? search(value[key]) : ''
    if (found) return found
  }
  const inner = Object.values(value)
  return inner.length === 1 ? search(inner[0]) : ''
}

/** The first markup or text of a content record; empty when there is none. */
export function extractRichContent(value: unknown, depth = 0): string {
  if (depth > DEEPEST) return ''
  const search = (inner: unknown) => extractRichContent(inner, depth + 1)
  if (typeof value === 'string' || typeof value === 'number') return String(value).trim()
  if (Array.isArray(value)) return value.map(search).join('')
  if (!isRecord(value)) return ''
  for (const key of richKeys) {
    const found = search(value[key])
    if (found) return found
  }
  return ''
}

/** Markup as lines of text. */
export const htmlToPlainText = (text?: string | number | null): string =>
  String(text ?? '')
    .replace(/<br\s*\/?\s*>/gi, '\n')
    .replace(/<\/(p|div|li|h[1-6])\s*>/gi, '\n')
    .replace(/<li[^>]*>/gi, '• ')
    .replace(/<[^>]+>/g, '')
    .replace(/&nbsp;/gi, ' ')
    .replace(/&amp;/gi, '&')
    .replace(/&lt;/gi, '<')
    .replace(/&gt;/gi, '>')
    .replace(/\\n|\r\n/g, '\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim()

/** What the popup shows of a content record, which may also come as the text of one; empty when it has no words. */
export function contentText(content: unknown): string {
  const record = typeof content === 'string' ? parsed(content.trim()) : undefined
  return htmlToPlainText(extractRuleText(content) || extractRichContent(record ?? content))
}
