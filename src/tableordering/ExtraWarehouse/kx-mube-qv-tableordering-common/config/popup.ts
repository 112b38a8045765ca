import { register } from '@/common/base-core/moduleRegistry'

/** What a picture over the menu may do when it is tapped. */
export const FUNCTION_KEY = {
  class: 'class',
  item: 'item',
  cardBag: 'cardBag',
  close: 'close',
  useCoupon: 'useCoupon',
  addCart: 'addCart',
} as const

export const FUNCTION_PARAMS = {}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonConfigPopup', {
  FUNCTION_KEY,
  FUNCTION_PARAMS,
})
