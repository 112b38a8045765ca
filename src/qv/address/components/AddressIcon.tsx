import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'

const eye = 'M2 12S5.6 5.5 12 5.5 22 12 22 12 18.4 18.5 12 18.5 2 12 2 12Z'
const ring = (radius: number, y = 12) =>
  `M${12 - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0`

const drawings = {
  pin: `M12 21.5S4.5 15.5 4.5 10a7.5 7.5 0 0 1 15 0c0 5.5-7.5 11.5-7.5 11.5Z${ring(2.5, 10)}`,
  ring: ring(5),
  locate: `${ring(7)}${ring(2)}M12 2v3M12 19v3M2 12h3M19 12h3`,
  search: 'M4 11a7 7 0 1 0 14 0a7 7 0 1 0-14 0M16.2 16.2L21 21',
  bin: 'M4 7h16M9 7V4h6v3M6 7l1 13h10l1-13M10 11v5M14 11v5',
  eye: eye + ring(3),
  eyeClosed: 'M3 9c2 3.5 5 5.5 9 5.5s7-2 9-5.5M5.5 12.5l-2 2.5M12 14.5V18M18.5 12.5l2 2.5',
  group: `${ring(4, 8)}M4.5 20.5c.5-4 3.5-6 7.5-6s7 2 7.5 6`,
}

interface AddressIconProps {
  type: keyof typeof drawings
  /** In design units. */
  size?: number
  color?: string
}

export function AddressIcon({ type, size = 36, color = colors.textFaint }: AddressIconProps) {
  return (
    <Svg width={rpx(size)} height={rpx(size)} viewBox="0 0 24 24" fill="none">
      <path
        d={drawings[type]}
        stroke={color}
        strokeWidth={1.7}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}
