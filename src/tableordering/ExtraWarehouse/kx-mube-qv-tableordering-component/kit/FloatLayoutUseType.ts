import { size } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'

interface Slide {
  translateX: number
  translateY: number
  opacity: number
}

interface Layout {
  /** Which way the layer leaves is told by where it came from: "UP" came up, and goes down again. */
  type?: 'UP' | 'DOWN' | 'LEFT_RIGHT' | 'RIGHT_LEFT'
  /** In points of the design; a text stands for the whole width. */
  width: number | string
  height: number
}

/** How a sliding layer looks in its place, and where it goes when it leaves. */
export function FloatLayoutUseType({ type = 'UP', width, height }: Layout): [start: Slide, stop: Slide] {
  const across = size.ypx(typeof width === 'string' ? 375 : width)
  const down = size.ypx(height)
  const away = {
    UP: { translateX: 0, translateY: down },
    DOWN: { translateX: 0, translateY: -down },
    LEFT_RIGHT: { translateX: across, translateY: 0 },
    RIGHT_LEFT: { translateX: -across, translateY: 0 },
  }[type]
  return [
    { translateX: 0, translateY: 0, opacity: 1 },
    { ...away, opacity: 0 },
  ]
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentFloatLayoutUseType', {
  default: FloatLayoutUseType,
})
