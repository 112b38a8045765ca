import type { ReactNode } from 'react'
import { rpx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'
import { IconBox, type IconBoxProps } from './IconBox'

export interface LineIconProps extends IconBoxProps {
  /** Half the side of the icon's box, in design units. */
  size?: number
  /** The stroke's weight on the drawing grid, on which `size` is 70 units. */
  lineWidth?: number
  color?: string
}

interface GridProps extends IconBoxProps {
  size: number
  children: ReactNode
}

/** A drawing on a grid of 100 by 100 units. A style that resizes the box leaves the drawing's scale alone. */
export function LineIcon({ size, style, children, ...box }: GridProps) {
  const side = rpx(2 * size)
  return (
    <IconBox {...box} style={[{ width: side, height: side }, style]}>
      <Svg width={side} height={side} viewBox="-20 -20 140 140" fill="none" strokeLinecap="round">
        {children}
      </Svg>
    </IconBox>
  )
}
