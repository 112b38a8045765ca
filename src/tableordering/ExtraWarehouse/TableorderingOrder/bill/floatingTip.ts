import { env } from '@/common/base-core/env'
import { screen, ypx } from '@/common/base-core/metrics'

/** The rows of the bill that a diner could miss, the most important first. */
export const TIPPED_ROWS = ['prime', 'coupon', 'god', 'vjin'] as const
export type TippedRow = (typeof TIPPED_ROWS)[number]

interface BelowOptions {
  /** Where the rows stand on the screen; those that there are. */
  tops: Partial<Record<TippedRow, number>>
  /** The last point that the bars at the bottom leave free. */
  limit: number
  availableCoupons: number
  godTip?: { frontStatus?: number; tips?: string }
  vjin: { msg: string; _vjinPrice?: number }
}

/** From where on nothing is seen. */
export const visibleLimit = (hasStrip: boolean) =>
  screen.getArea().height - ypx(56 + (env.isIPhoneX ? 25 : 0)) - (hasStrip ? ypx(28) : 0)

const between = (text = '') => text.split('¥')[1]?.split('神')[0] ?? ''

/** The first row that lies out of sight and is worth a look, and what to say of it. */
export function tipBelow(options: BelowOptions): { row: TippedRow; text: string } | undefined {
  const { tops, limit, availableCoupons, godTip, vjin } = options
  const isBelow = (row: TippedRow) => (tops[row] ?? 0) > limit
  if (isBelow('prime')) return { row: 'prime', text: '尊享卡，点餐更划算' }
  if (isBelow('coupon') && availableCoupons > 0)
    return { row: 'coupon', text: `有${availableCoupons}张优惠券可用` }
  if (isBelow('god') && godTip?.frontStatus === 2)
    return { row: 'god', text: `神券最高减¥${between(godTip.tips)}` }
  const lead = vjin.msg.includes('随机立减最高')
    ? 'V金当钱花，随机立减最高￥'
    : vjin.msg.includes('未选优惠') && 'V金当钱花，最高减￥'
  if (isBelow('vjin') && lead) return { row: 'vjin', text: `${lead}${vjin._vjinPrice}` }
}
