/*
 * Draws small vector icons on a shared square canvas, which sets the size and rounds the ends and
 * corners of strokes. The icons supply only paths, and a path without a fill of its own stays an
 * outline.
 */
import type { ReactNode } from 'react'
import { rpx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'

/** A square drawing on a canvas of 96; its size is in design units. */
export const Drawing = ({ size, children }: { size: number; children: ReactNode }) => (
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

/**
 * The body takes color and the marks on it take ink, so the two must differ for the marks to show.
 */
export const TicketIcon = ({ size, color, ink = '#fff' }: { size: number; color: string; ink?: string }) => (
  <Drawing size={size}>
    <path
      d="M12 16H84A8 8 0 0 1 92 24V38A10 10 0 0 0 92 58V72A8 8 0 0 1 84 80H12A8 8 0 0 1 4 72V58A10 10 0 0 0 4 38V24A8 8 0 0 1 12 16Z"
      fill={color}
    />
    <path d="M37 30L48 44L59 30M48 44V67M36 47H60M36 57H60" stroke={ink} strokeWidth="5.5" />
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
