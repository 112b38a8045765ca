/*
 * Draws a chevron or a filled triangle that points to the upper left on LineIcon's grid, then
 * turns it about the centre (50, 50) to the side asked for.
 */
import { LineIcon, type LineIconProps } from './LineIcon'

const directions = {
  left: { turn: -45, label: '返回' },
  top: { turn: 45, label: '收起' },
  right: { turn: 135, label: '查看' },
  bottom: { turn: 225, label: '展开' },
}

interface ArrowProps extends LineIconProps {
  /** Where the tip points. */
  direction?: keyof typeof directions
  /** A filled triangle instead of a chevron. */
  fill?: boolean
}

export function Arrow({
  direction = 'left',
  size = 50,
  lineWidth = 10,
  color = '#000',
  fill = false,
  ...box
}: ArrowProps) {
  const { turn, label } = directions[direction]
  const weight = 0.7 * lineWidth
  // Half the stroke and its round caps lie outside the path. Moving the path inwards keeps the
  // chevron within the triangle's 28 to 98: lineWidth 10 gives weight 7, tip 31.5 and end 94.5.
  const tip = 28 + weight / 2
  const end = 98 - weight / 2
  return (
    <LineIcon accessibilityLabel={label} {...box} size={size}>
      <path
        transform={`rotate(${turn} 50 50)`}
        {...(fill
          ? { d: 'M28 28H98L28 98Z', fill: color }
          : {
              d: `M${end} ${tip}H${tip}V${end}`,
              stroke: color,
              strokeWidth: weight,
              strokeLinejoin: 'round',
            })}
      />
    </LineIcon>
  )
}
