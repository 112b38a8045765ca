import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'

const ring = 'M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0'

const drawings = {
  down: 'M3 8l9 9 9-9',
  close: 'M3 3l18 18M21 3 3 21',
  clear: `${ring}M8.5 8.5l7 7M15.5 8.5l-7 7`,
  map: 'M3 6l6-2.5L15 6l6-2.5V18l-6 2.5L9 18l-6 2.5ZM9 3.5V18M15 6v14.5',
  list: 'M4 6h16M4 12h16M4 18h16',
  unchecked: ring,
  checked: `${ring}M7.5 12l3 3.5 6-6.5`,
  corner: 'M14 18.5l2.5 2.5 5-5.5',
}

interface IconProps {
  type: keyof typeof drawings
  /** In units of a design that is 375 wide. */
  size: number
  color?: string
}

export function Icon({ type, size, color = colors.textFaint }: IconProps) {
  const isCorner = type === 'corner'
  return (
    <Svg width={ypx(size)} height={ypx(size)} viewBox="0 0 24 24" fill="none">
      {isCorner && <path d="M24 4v20H4Z" fill={color} />}
      <path
        d={drawings[type]}
        stroke={isCorner ? '#fff' : color}
        strokeWidth={1.8}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}
