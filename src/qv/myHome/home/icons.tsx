/*
 * Draws small line icons picked by name. A table maps each name to bare SVG shapes on a 24 by 24
 * grid, and the component wraps the picked shapes in one `Svg` that sets size, colour and line
 * style. The shapes name no colour themselves, so they take the wrapper's stroke.
 */
import type { ReactNode } from 'react'
import { ypx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'

/**
 * `satisfies` checks the values yet keeps the literal keys. Annotated as a `Record<string,
 * ReactNode>`, the table would let any string through as an icon name.
 */
const drawings = {
  scan: (
    <path d="M4 8V5a1 1 0 0 1 1-1h3M16 4h3a1 1 0 0 1 1 1v3M20 16v3a1 1 0 0 1-1 1h-3M8 20H5a1 1 0 0 1-1-1v-3M4 12h16" />
  ),
  settings: (
    <>
      <path d="M12 3l7.800 4.500v9L12 21l-7.800-4.500v-9Z" />
      <circle cx="12" cy="12" r="3" />
    </>
  ),
  service: (
    <>
      <path d="M4.500 12v-1a7.500 7.500 0 0 1 15 0v1M19.500 16c0 3-2.500 4.500-6 4.500" />
      <rect x="3" y="11" width="4" height="6" rx="1.800" />
      <rect x="17" y="11" width="4" height="6" rx="1.800" />
    </>
  ),
  code: (
    <>
      <path d="M4 4h6v6H4ZM14 4h6v6h-6ZM4 14h6v6H4Z" />
      <path d="M14 14h2.500v2.500M20 14v3M14 20h2.500M20 20h-1" />
    </>
  ),
  person: <path d="M12 4a4 4 0 1 0 .01 0M4.500 20.500c0-4 3.500-6 7.500-6s7.500 2 7.500 6" />,
  order: <path d="M6 3h12v18l-3-2-3 2-3-2-3 2ZM9.500 8.500h5M9.500 12.500h5" />,
  coupon: <path d="M3.500 6h17v4a2 2 0 0 0 0 4v4h-17v-4a2 2 0 0 0 0-4ZM14.500 6v2M14.500 11v2M14.500 16v2" />,
} satisfies Record<string, ReactNode>

export type MyIconName = keyof typeof drawings

interface MyIconProps {
  name: MyIconName
  /** Of the 375-wide design. */
  size?: number
  color?: string
}

/**
 * The stroke width counts in viewBox units, so lines thicken with the icon: at size 22 they are
 * 1.6 × 22 / 24, about 1.5 design points.
 */
export const MyIcon = ({ name, size = 22, color = '#333' }: MyIconProps) => (
  <Svg
    width={ypx(size)}
    height={ypx(size)}
    viewBox="0 0 24 24"
    fill="none"
    stroke={color}
    strokeWidth={1.6}
    strokeLinecap="round"
    strokeLinejoin="round"
  >
    {drawings[name]}
  </Svg>
)
