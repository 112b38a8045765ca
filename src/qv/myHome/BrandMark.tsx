import { Svg } from '@/platform/components/Svg'

interface BrandMarkProps {
  size: number
  color: string
  /** Of what lies on the slice; the colour behind the mark. */
  ground: string
}

/** The brand's sign: a slice of pizza. */
export const BrandMark = ({ size, color, ground }: BrandMarkProps) => (
  <Svg width={size} height={size} viewBox="0 0 48 48" fill="none">
    <path d="M6 14Q24 1 42 14" stroke={color} strokeWidth={6} strokeLinecap="round" />
    <path d="M9.500 19.500Q24 10 38.500 19.500L25.700 43.500Q24 46.500 22.300 43.500Z" fill={color} />
    <g fill={ground}>
      <circle cx="19" cy="23.500" r="3" />
      <circle cx="28.500" cy="25" r="2.600" />
      <circle cx="23.500" cy="33" r="2.600" />
    </g>
  </Svg>
)
