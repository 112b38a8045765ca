import { getArea, screen, ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'

/** How high the panel's parts are, in points. */

export const getNavHeight = () => ypx(50)

export const getLeftHeightRN = () => 0.85 * (getArea().height - screen.getArea().top - getNavHeight()) * 0.66

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentCollectOrderComponentsMainViewSize', {
  mTransform: ypx,
  getNavHeight,
  getLeftHeightRN,
})
