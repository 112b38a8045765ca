/*
 * Draws a horizontal arm and, except for the minus, a vertical one, and turns both by 45 degrees
 * for the cross.
 */
import { LineIcon, type LineIconProps } from './LineIcon'

const labels = { x: '关闭', '+': '增加', '-': '减少' }

interface XProps extends LineIconProps {
  type?: keyof typeof labels
}

/** A cross, a plus or a minus. */
export function X({ type = 'x', size = 50, lineWidth = 10, color = '#000', ...box }: XProps) {
  // Leaves room for the round caps: at lineWidth 10 the arms run from 5 to 95 and the caps reach 0
  // and 100.
  const start = lineWidth / 2
  const end = 100 - start
  return (
    <LineIcon accessibilityLabel={labels[type]} {...box} size={size}>
      <path
        d={`M${start} 50H${end}${type === '-' ? '' : `M50 ${start}V${end}`}`}
        stroke={color}
        strokeWidth={lineWidth}
        transform={type === 'x' ? 'rotate(-45 50 50)' : undefined}
      />
    </LineIcon>
  )
}
