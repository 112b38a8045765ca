import type { ReactNode } from 'react'
import { rpx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'
import { KIT_RED } from '@/qv/common-components/common/commonComponentsConstants'
import { DataControl } from '@/qv/ordering/core/DataControl'

/** A square drawing on a canvas of 96; its size is in design units. */
const Drawing = ({ size, children }: { size: number; children: ReactNode }) => (
  <Svg
    width={rpx(size)}
    height={rpx(size)}
    viewBox="0 0 96 96"
    fill="none"
    strokeLinecap="round"
    strokeLinejoin="round"
  >
    {children}
  </Svg>
)

/** A rider's scooter for a delivery, a bag for carry-out. */
export function CartIcon({ color }: { color: string }) {
  return (
    <Drawing size={96}>
      <circle cx="48" cy="48" r="46" fill={color} />
      <g stroke="#fff" strokeWidth="4">
        {DataControl.isDeliveryBrand() ? (
          <>
            <rect x="21" y="28" width="21" height="17" rx="2.5" fill="#fff" />
            <path d="M21 61V59A7 7 0 0 1 28 52H44V61H55L65 50L60 30H54M21 61H44M65 50L69 62" />
            <path d="M25 63A7 7 0 0 0 39 63" />
            <circle cx="69" cy="63" r="7" />
          </>
        ) : (
          <>
            <path d="M30 37H66L69 70H27Z" fill="#fff" />
            <path d="M39 37V33A9 9 0 0 1 57 33V37" />
            <path d="M39 50A9.5 9.5 0 0 0 57 50" stroke={color} />
          </>
        )}
      </g>
    </Drawing>
  )
}

export const TicketIcon = ({ size, color, ink = '#fff' }: { size: number; color: string; ink?: string }) => (
  <Drawing size={size}>
    <path
      d="M12 16H84A8 8 0 0 1 92 24V38A10 10 0 0 0 92 58V72A8 8 0 0 1 84 80H12A8 8 0 0 1 4 72V58A10 10 0 0 0 4 38V24A8 8 0 0 1 12 16Z"
      fill={color}
    />
    <path d="M37 30L48 44L59 30M48 44V67M36 47H60M36 57H60" stroke={ink} strokeWidth="5.5" />
  </Drawing>
)

export const PackageIcon = () => (
  <Drawing size={32}>
    <path d="M48 8L86 26V70L48 88L10 70V26ZM10 26L48 44L86 26M48 44V88" stroke="#666666" strokeWidth="7" />
  </Drawing>
)

export const BinIcon = ({ size }: { size: number }) => (
  <Drawing size={size}>
    <path
      d="M14 26H82M36 26V14H60V26M22 26L26 84H70L74 26M41 43V67M55 43V67"
      stroke="#888888"
      strokeWidth="6.5"
    />
  </Drawing>
)

export const MarkIcon = () => (
  <Drawing size={28}>
    <circle cx="48" cy="48" r="48" fill={KIT_RED} />
    <path d="M27 49L42 64L70 34" stroke="#fff" strokeWidth="10" />
  </Drawing>
)
