import { rpx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'

/** The question mark beside what has an explanation; its size is in design units. */
export function HelpIcon({ size }: { size: number }) {
  return (
    <Svg
      width={rpx(size)}
      height={rpx(size)}
      viewBox="0 0 28 28"
      fill="none"
      stroke="#999999"
      strokeWidth={2}
      strokeLinecap="round"
    >
      <circle cx="14" cy="14" r="12" />
      <path d="M10.2 11A3.8 3.8 0 1 1 15.6 14.4C14.5 15 14 15.5 14 16.6M14 20.4V20.6" />
    </Svg>
  )
}
