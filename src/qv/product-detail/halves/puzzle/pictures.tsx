/*
 * Draws the fixed artwork of the puzzle as inline vector pictures. None of the components holds
 * state; those that take `isRight` use it to choose or mirror a shape, or to place it. All are
 * positioned absolutely, so they take no room in the layout and sit relative to the parent that
 * draws them.
 */
import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'

interface Sided {
  isRight: boolean
}

/** Half a board with bare dough on it, which a taste's picture covers. */
export function HalfBase({ isRight }: Sided) {
  // The middle of the straight edge, which must match the window in `PuzzleHalf`: left 138 + 150 =
  // 288 and 18 + 150 = 168, right 14 and 5 + 150 = 155. Move one without the other and the picture
  // no longer covers the dough.
  const [x, y] = isRight ? [14, 155] : [288, 168]
  // Starts at the top of the straight edge, arcs down by the diameter and closes with a straight
  // line. On the right a radius of 150 gives `M14 5`, then an arc 300 down that bulges to the
  // right; the flag 0 bulges to the left. The radius of 154 leaves a rim of 4 around the picture.
  const disc = (radius: number) =>
    `M${x} ${y - radius}a${radius} ${radius} 0 0 ${isRight ? 1 : 0} 0 ${2 * radius}z`
  return (
    <Svg viewBox="0 0 300 340" style={styles.fill}>
      <path d={disc(154)} fill="#D9A566" />
      <path d={disc(150)} fill="#E9C08A" />
      <path d={disc(134)} fill="#F6D9A3" />
      <path d={disc(118)} fill="#FFF2D6" />
      <text
        x={x + (isRight ? 56 : -56)}
        y={y + 8}
        fontFamily="-apple-system, Roboto, sans-serif"
        fontSize="24"
        textAnchor="middle"
        fill="#C79A56"
      >
        {isRight ? '口味二' : '口味一'}
      </text>
    </Svg>
  )
}

const LEAF = 'M6 8C38 2 60 22 56 56 24 60 2 40 6 8z'

/** Basil, and on the right a tomato, lie beside a half that has no taste yet. */
export function EmptyHalf({ isRight }: Sided) {
  // The right box is 140 high instead of 65 to make room for the tomato. Its leaf is the left one
  // mirrored, as x becomes 64 - x.
  return (
    <Svg viewBox={`0 0 65 ${isRight ? 140 : 65}`} style={isRight ? styles.emptyRight : styles.emptyLeft}>
      <g transform={isRight ? 'translate(64 0) scale(-1 1)' : undefined}>
        <path d={LEAF} fill="#2F7A34" />
        <path d="M8 10C34 6 52 24 51 51 46 26 30 14 8 10z" fill="#5AA84A" />
        <path
          d="M10 12 54 54M24 17v11H13M36 27v13H23M46 38v11H35"
          fill="none"
          stroke="#A3D993"
          strokeWidth="1.5"
        />
      </g>
      {isRight && (
        <g transform="translate(40 112)">
          <circle r="24" fill="#B3261C" />
          <circle r="20.500" fill="#E8573F" />
          <g fill="#F9A27F">
            {[0, 72, 144, 216, 288].map((turn) => (
              <path key={turn} d="M-5-7Q0-19 5-7Q0-3-5-7z" transform={`rotate(${turn})`} />
            ))}
          </g>
          <circle r="3" fill="#FBD0B4" />
        </g>
      )}
    </Svg>
  )
}

/**
 * It is 8 wide and placed at 296, so its middle falls on 300, the seam between two halves of 300
 * each.
 */
export function DividingLine() {
  return (
    <Svg viewBox="0 0 8 340" style={styles.line}>
      <path d="M4 2v336" stroke="#D9A566" strokeWidth="3" strokeDasharray="10 10" strokeLinecap="round" />
    </Svg>
  )
}

/** From a tag to its half. */
export function TagArrow({ isRight }: Sided) {
  return (
    <Svg
      viewBox={isRight ? '0 0 116 100' : '0 0 92 92'}
      style={isRight ? styles.arrowRight : styles.arrowLeft}
    >
      <path
        d={
          isRight ? 'M96 8C96 56 62 76 12 72m14-12L12 72l13 13' : 'M12 84C12 42 40 22 82 24M69 12l13 12-13 13'
        }
        fill="none"
        stroke="#B17626"
        strokeWidth="3"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}

/**
 * Both halves use the same wedge; the style alone turns the right one.
 */
export function PuzzleCheese({ isRight }: Sided) {
  return (
    <Svg viewBox="0 0 80 72" style={[styles.cheese, isRight ? styles.cheeseRight : styles.cheeseLeft]}>
      <path d="M6 34 52 8q18 6 22 20z" fill="#FFE27A" />
      <path d="m6 34 68-6v28L6 62z" fill="#FFC933" />
      <g fill="#E8A317">
        <circle cx="22" cy="48" r="6" />
        <circle cx="44" cy="41" r="4" />
        <circle cx="60" cy="47" r="5" />
        <ellipse cx="48" cy="21" rx="6" ry="3" />
      </g>
    </Svg>
  )
}

/**
 * Without a kept aspect ratio the ribbon stretches to the size that the text gives the tip. The
 * path ends in a notch at its left edge, 12 units deep.
 */
export function TipRibbon() {
  return (
    <Svg viewBox="0 0 100 70" preserveAspectRatio="none" style={[styles.fill, styles.ribbon]}>
      <path d="M0 12h100v46H0l12-23z" fill="#F08A1D" />
    </Svg>
  )
}

/**
 * Given the same numbers as the `viewBox`, one unit of the drawing is one `rpx`. `as const` keeps
 * 'absolute' a literal type, which the styles need.
 */
const placed = (width: number, height: number) =>
  ({ position: 'absolute', width: rpx(width), height: rpx(height) }) as const

const styles = StyleSheet.create({
  fill: { position: 'absolute', width: '100%', height: '100%' },
  // Slanted, it still reaches the screen's edge.
  ribbon: { width: '112%' },
  emptyLeft: { ...placed(65, 65), left: rpx(110), top: rpx(30) },
  emptyRight: { ...placed(65, 140), right: rpx(90), top: rpx(120) },
  line: { ...placed(8, 340), left: rpx(296) },
  arrowLeft: { ...placed(92, 92), left: rpx(96), bottom: '100%' },
  arrowRight: { ...placed(116, 100), right: rpx(72), top: '100%' },
  cheese: placed(80, 72),
  cheeseLeft: { right: rpx(100), top: rpx(30) },
  cheeseRight: { right: rpx(150), bottom: rpx(30), transform: 'rotate(-135deg)' },
})
