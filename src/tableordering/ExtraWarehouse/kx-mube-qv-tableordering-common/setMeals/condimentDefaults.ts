import { orderedProduct } from '@table/menu/menuData'
import type { DosingDetail, DosingGroup, TableMenuItem } from '@table/wire/menuItem'

/** What a dish comes with when nobody chooses. */
interface DefaultCondiment extends DosingDetail {
  quantity: number
  roundId: string | number
}

export const isPreset = ({ isDefault, aiDefault }: DosingDetail) => isDefault === 'true' || aiDefault === 'Y'

function defaultsOf({
  linkId,
  dosingAmountMin: least = 0,
  dosingAmountMax,
  productDosingDetails = [],
}: DosingGroup) {
  const details = productDosingDetails.filter((detail) => detail.linkId)
  const entry = (detail: DosingDetail, quantity: number): DefaultCondiment => ({
    ...detail,
    quantity,
    roundId: detail.roundId ?? linkId ?? 0,
  })
  const leavesNoChoice = least === dosingAmountMax && details.length <= least
  // They share out the least number: two sauces go in once each, a single one twice.
  if (leavesNoChoice)
    return details.map((detail, place) => entry(detail, Math.ceil((least - place) / details.length)))
  const preset = details.filter(isPreset)
  return (preset.length > 0 ? preset : details).slice(0, least).map((detail) => entry(detail, 1))
}

export const defaultCondimentsOf = ({
  tdToppingGroupInfos = [],
  tdProductDosingGroupInfos = [],
}: TableMenuItem) =>
  [...tdToppingGroupInfos, ...tdProductDosingGroupInfos]
    .filter(({ dosingAmountMin }) => dosingAmountMin)
    .flatMap(defaultsOf)

/** By link id; null for a dish that needs none. */
export function getDefaultCondimentItems(linkId: string): DefaultCondiment[] | null {
  const product = orderedProduct(linkId)
  const defaults = product ? defaultCondimentsOf(product) : []
  return defaults.length > 0 ? defaults : null
}
