import type { ReactNode } from 'react'
import { ypx } from '@/common/base-core/metrics'
import { Unfolding } from '@/platform/components/Unfolding'

/** Between the cards of an order's page. */
export const cardGap = ypx(12)

/** A card that usually comes after the order and lies above its dishes, which are being read by then. */
export const LateCard = ({ children }: { children: ReactNode }) => (
  <Unfolding gap={cardGap}>{children}</Unfolding>
)
