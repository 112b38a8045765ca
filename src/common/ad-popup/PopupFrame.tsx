import type { ReactNode } from 'react'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CloseCircle } from '@/common/marketing/popups/CloseCircle'
import { AbovePages } from '@/platform/AbovePages'

interface PopupFrameProps {
  /** What a customer calls the popup. */
  label: string
  onClose(): void
  /** For a tap beside the content; without it nothing happens there. */
  onCancel?(): void
  /** How dark the page beneath becomes, from 0 to 1. */
  dimming: number
  zIndex?: number
  /** The cross in its ring, in points of a 375 wide design. */
  ring: number
  bar: number
  children: ReactNode
}

/** A picture over the dimmed page, with a cross under it. The way back closes it too. */
export const PopupFrame = ({ ring, bar, children, ...layer }: PopupFrameProps) => (
  <AbovePages>
    <PopupLayer {...layer}>
      {children}
      <CloseCircle
        ring={ring * 2}
        bar={bar * 2}
        line={4}
        color={colors.surface}
        style={{ marginTop: ypx(10) }}
        onClose={layer.onClose}
      />
    </PopupLayer>
  </AbovePages>
)
