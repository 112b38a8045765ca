import type { SettleContent } from '@/qv/ordering/wire/content'

declare module '@/platform/events' {
  interface AppEvents {
    [REMARK_EVENT]: [remark: string]
  }
}

export const REMARK_PAGE = '@/qv/ordering/ordering/remark'
/** Carries the whole remark from the remark page to the settlement page. */
export const REMARK_EVENT = 'on_remark_input'

type RemarkConfig = NonNullable<SettleContent['orderRemarkConfig']>

export const remarkHint = (config?: RemarkConfig) => config?.hiddenRemark || '有什么需要请告诉我们'

/** The settings travel as a page parameter, which a link may have spoilt. */
export function readRemarkConfig(json: unknown): Required<RemarkConfig> {
  let given: RemarkConfig | null = null
  try {
    given = JSON.parse(String(json))
  } catch {
    // The page works without settings.
  }
  const { hiddenRemark, maxLength, tags } = given ?? {}
  return {
    hiddenRemark: remarkHint(typeof hiddenRemark === 'string' ? { hiddenRemark } : undefined),
    maxLength: typeof maxLength === 'number' && maxLength > 0 ? maxLength : 50,
    tags: Array.isArray(tags) ? [...new Set(tags.filter((tag) => tag && typeof tag === 'string'))] : [],
  }
}

const comma = '，'
const between = (text: string) => comma + text + comma

/** A tag counts only as a wish of its own: "不要辣椒粉" does not choose "不要辣". */
export const hasWish = (remark: string, wish: string) => between(remark).includes(between(wish))

export function withWish(remark: string, wish = ''): string {
  if (!wish || hasWish(remark, wish)) return remark
  return remark && !remark.endsWith(comma) ? remark + comma + wish : remark + wish
}

export const withoutWish = (remark: string, wish: string) =>
  hasWish(remark, wish) ? between(remark).replace(between(wish), comma).slice(1, -1) : remark
