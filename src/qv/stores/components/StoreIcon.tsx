/*
 * Draws the icons of the store pages as stroked paths in a 24 by 24 box, scaled to the size asked
 * for. The type picks the path, and the colour is the caller's or else one from the small table,
 * which other code can read through `getColor`.
 */
import { ypx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'

const iconColors: Record<string, string | undefined> = {
  id_0: '#e40030',
  id_1: '#231e1f',
  id_2: '#231e1f',
  id_3: '#f5f5f5',
}

export const getColor = (id: string) => iconColors[id]

const heart = 'M12 20.5C6 16.5 2.5 12.8 2.5 8.8a5 5 0 0 1 9.5-2.2 5 5 0 0 1 9.5 2.2c0 4-3.5 7.7-9.5 11.7Z'
/**
 * Two half circles of radius 9 around 12,12, since a single arc cannot close on its own start.
 */
const ring = 'M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0'

/**
 * The keys are also the permitted values of `type`. Both hearts share one path and differ in fill
 * and default colour.
 */
const drawings = {
  heart,
  heart_like: heart,
  tel: 'M5 4h3.5l1.7 4.3L8 10a11 11 0 0 0 6 6l1.7-2.2L20 15.5V19a1.5 1.5 0 0 1-1.6 1.5C10.5 20 4 13.5 3.5 5.6A1.5 1.5 0 0 1 5 4Z',
  info: `${ring}M12 11v5.5M12 7.5v.2`,
  warning: 'M12 3.5 2.5 20h19ZM12 10v4.5M12 17.2v.2',
  store:
    'M3.5 9.5 5.5 4h13l2 5.5a2.83 2.83 0 0 1-5.67 0 2.83 2.83 0 0 1-5.66 0 2.83 2.83 0 0 1-5.67 0ZM5 12.5V20h14v-7.5M10 20v-4.5h4V20',
}

interface StoreIconProps {
  type: keyof typeof drawings
  /** In units of a design that is 375 wide. */
  size?: number
  color?: string
}

export function StoreIcon({ type, size = 20, color }: StoreIconProps) {
  const isFilled = type === 'heart_like'
  const ink = color ?? getColor(isFilled ? 'id_0' : 'id_1')
  return (
    <Svg width={ypx(size)} height={ypx(size)} viewBox="0 0 24 24" fill={isFilled ? ink : 'none'}>
      <path d={drawings[type]} stroke={ink} strokeWidth={1.6} strokeLinecap="round" strokeLinejoin="round" />
    </Svg>
  )
}
