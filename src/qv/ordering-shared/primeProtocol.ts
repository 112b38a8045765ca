import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

declare module '@/common/base-core/env' {
  interface Configs {
    /** The host that keeps the agreements. */
    addPrimeProtocolDomain: string
  }
}

env.addConfig({ addPrimeProtocolDomain: [['', hostAddress('ad')]] })

/** Of the membership card that is sold at the table. */
export const PRIME_PROTOCOL_KEY = 'huiyuanfufeixieyi'

/** The membership card's agreement as the server keeps it; `data` is HTML. */
export interface WireProtocol {
  title?: string
  data?: string
}

const entities = new Map(Object.entries({ amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: ' ' }))
const lastCodePoint = 0x10ffff

function decodeEntity(entity: string, name: string): string {
  const [, hex, decimal] = /^#(?:x([\da-f]+)|(\d+))$/i.exec(name) ?? []
  const code = hex ? Number.parseInt(hex, 16) : Number(decimal)
  return entities.get(name.toLowerCase()) ?? (code <= lastCodePoint ? String.fromCodePoint(code) : entity)
}

export function decodeHtmlEntities(text = ''): string {
  if (typeof text !== 'string') return text
  return text.replace(/&(#?\w+);/g, decodeEntity).replaceAll('\\"', '"')
}

const withoutTags = (html: string) => html.replace(/<[^>]*>/g, '')
const link = /<a\b[^>\n]*?\bhref\s*=\s*(?:"([^"\n]*)"|'([^'\n]*)'|([^\s>]+))[^>\n]*>(.*?)<\/a>/gi

/** Plain text with one paragraph a line, and links written as [text](address). */
export function normalizeProtocolContent(html = ''): string {
  if (typeof html !== 'string') return ''
  const text = decodeHtmlEntities(html)
    .replace(/\r\n|<\s*br\s*\/?\s*>|<\/(?:p|div|li|tr|h[1-6])\s*>/gi, '\n')
    .replace(
      link,
      (_all, double, single, bare, inner) => `[${withoutTags(inner)}](${double ?? single ?? bare})`,
    )
  return withoutTags(text)
    .split('\n')
    .map((line) => line.replace(/[ \t]+/g, ' ').trim())
    .filter(Boolean)
    .join('\n')
}

export function normalizePrimeCardProtocolData({ data }: { data?: WireProtocol | null }) {
  return data?.title || data?.data ? { title: data.title, value: normalizeProtocolContent(data.data) } : null
}
