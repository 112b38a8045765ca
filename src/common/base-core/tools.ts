import { rpx } from './metrics'

/** Members of a style whose numbers are no lengths. */
const withoutUnit = new Set([
  'aspectRatio',
  'elevation',
  'flex',
  'flexGrow',
  'flexShrink',
  'fontWeight',
  'opacity',
  'shadowOpacity',
  'zIndex',
])

/** Design sizes in screen units, for code that gets its tools as one record. */
export const Transform = {
  size: rpx,
  /** A style whose lengths are written for a design of that width. */
  styles<Style extends object>(style: Style, designWidth = 750): Style {
    const scaled = Object.entries(style).map(([name, value]) => {
      const isLength = typeof value === 'number' && !withoutUnit.has(name)
      return [name, isLength ? rpx((value * 750) / designWidth) : value]
    })
    return Object.fromEntries(scaled) as Style
  },
}

/** What everybody in the bundle may keep for everybody; empty at first. */
export const runtimeMap = new Map<string, unknown>()

/** The keys whose values differ between the two records. */
export function diffProperties(one: Record<string, unknown>, other: Record<string, unknown>): string[] {
  return [...new Set([...Object.keys(one), ...Object.keys(other)])].filter((key) => one[key] !== other[key])
}
