import { colors } from '@/common/base-core/theme'
import { Drawing } from '@/qv/common-components/common/icons/drawings'
import { DataControl } from '@/qv/ordering/core/DataControl'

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

export const PackageIcon = () => (
  <Drawing size={32}>
    <path d="M48 8L86 26V70L48 88L10 70V26ZM10 26L48 44L86 26M48 44V88" stroke="#666666" strokeWidth="7" />
  </Drawing>
)

export const MarkIcon = () => (
  <Drawing size={28}>
    <circle cx="48" cy="48" r="48" fill={colors.kitRed} />
    <path d="M27 49L42 64L70 34" stroke="#fff" strokeWidth="10" />
  </Drawing>
)
