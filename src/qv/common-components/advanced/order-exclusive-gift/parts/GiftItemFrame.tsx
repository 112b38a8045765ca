/*
 * Draws a gift's background as one stretched SVG: a bordered ground in the theme's colour, then a
 * gradient foot with a curved edge over it. Both are drawn in the units of
 * GIFT_BG_FRAME_INTRINSIC_SIZE, so the paths in feet must change with those sizes.
 */
import { useId } from 'react'
import { StyleSheet } from 'react-native'
import { Svg } from '@/platform/components/Svg'
import {
  type Columns,
  GIFT_BG_FRAME_INTRINSIC_SIZE,
  giftFrameAssetsOf,
} from '@/qv/common-components/advanced/order-exclusive-gift/giftLayoutRules'
import type { GiftFrameTheme } from '@/qv/common-components/business/benefit/giftItem'

/** The coloured part, on which the action stands. */
const feet = {
  1: 'M430 0Q396 84 430 168H638V0Z',
  2: 'M142 0Q168 84 142 168H320V0Z',
  3: 'M0 180Q102 204 204 180V300H0Z',
}

export function GiftItemFrame({ theme, columns }: { theme: GiftFrameTheme; columns: Columns }) {
  // Several gifts can be on the page at once, and url(#id) looks through the whole document, so
  // each gradient needs an id of its own.
  const id = useId()
  const { width, height } = GIFT_BG_FRAME_INTRINSIC_SIZE[columns]
  const { ground, borderColor, borderGradient } = giftFrameAssetsOf(theme)
  // With preserveAspectRatio none the drawing fills its box even when the proportions differ. The
  // stroke is centred on the edge, so 2 of its 4 units fall outside the viewBox.
  return (
    <Svg
      width="100%"
      height="100%"
      viewBox={`0 0 ${width} ${height}`}
      preserveAspectRatio="none"
      style={StyleSheet.absoluteFill}
    >
      <linearGradient id={id} x2="1" y2="1">
        <stop stopColor={borderGradient[0]} />
        <stop offset="1" stopColor={borderGradient[1]} />
      </linearGradient>
      <rect width={width} height={height} rx="16" fill={ground} stroke={borderColor} strokeWidth="4" />
      <path d={feet[columns]} fill={`url(#${id})`} />
    </Svg>
  )
}
