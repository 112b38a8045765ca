import { cart } from '@tableKit/kit/Beans'
import { register } from '@/common/base-core/moduleRegistry'

interface Start {
  x1: number
  y1: number
}

interface Control {
  cx: number
  cy: number
}

interface End {
  x2: number
  y2: number
}

interface Tap {
  x?: number
  y?: number
  pageX?: number
  pageY?: number
}

/** The point of a curve after the share `t` of its way. */
function twoBezier(t: number, { x1, y1 }: Start, { cx, cy }: Control, { x2, y2 }: End) {
  const along = (start: number, control: number, end: number) =>
    (1 - t) ** 2 * start + 2 * t * (1 - t) * control + t ** 2 * end
  return { x: along(x1, cx, x2), y: along(y1, cy, y2) }
}

/** So many points of the curve; the last one is its end. */
const getBeansList = (start: Start, control: Control, end: End, count: number) =>
  Array.from({ length: count }, (_, index) => twoBezier((index + 1) / count, start, control, end))

/** The way of a bean from the tap into the cart. */
function getBeans({ x, y, pageX = 0, pageY = 0 }: Tap, count: number) {
  const start = { x1: x || pageX, y1: y || pageY }
  return getBeansList(start, { cx: start.x1 - 200, cy: start.y1 - 250 }, { x2: cart.x, y2: cart.y }, count)
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentBeansBeans', {
  getBeans,
  getBeansList,
  twoBezier,
})
