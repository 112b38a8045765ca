import { register } from '@/common/base-core/moduleRegistry'

/** A link to a table can bring a benefit, which the menu uses once. */
export const ORDER_EXCLUSIVE_BENEFIT_ACTIVITY_ID_KEY = 'orderExclusiveBenefitActivityId'

type Params = Record<string, unknown> | null | undefined
type Holder = { [ORDER_EXCLUSIVE_BENEFIT_ACTIVITY_ID_KEY]?: string }

export const getOrderExclusiveBenefitActivityId = (params: Params): string => String(params?.activityId || '')

/** The page's own parameters come before those of the link's address. Without an id the holder keeps what it has. */
export function setPendingOrderExclusiveBenefitActivityId(
  urlParams: Params,
  holder: Holder,
  routeParams?: Params,
) {
  const id = getOrderExclusiveBenefitActivityId(routeParams) || getOrderExclusiveBenefitActivityId(urlParams)
  if (id) holder[ORDER_EXCLUSIVE_BENEFIT_ACTIVITY_ID_KEY] = id
  return id
}

export function consumePendingOrderExclusiveBenefitActivityId(holder: Holder): string {
  const id = holder[ORDER_EXCLUSIVE_BENEFIT_ACTIVITY_ID_KEY] ?? ''
  holder[ORDER_EXCLUSIVE_BENEFIT_ACTIVITY_ID_KEY] = ''
  return id
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsOrderexclusivebenefitparams', {
  ORDER_EXCLUSIVE_BENEFIT_ACTIVITY_ID_KEY,
  getOrderExclusiveBenefitActivityId,
  setPendingOrderExclusiveBenefitActivityId,
  consumePendingOrderExclusiveBenefitActivityId,
})
