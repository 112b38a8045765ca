import { toLatLng } from '@/platform/geo'
import { actions } from '@/qv/address/core'
import { confirmService } from '@/qv/address/services/ConfirmService'
import cityData from '@/qv/selection/CityData'
import type { Destination } from './modifyForm'

/**
 * Lets the customer find another place, on a map that begins at the present one. Without an answer as to who
 * delivers there, the request layer says so and nothing is chosen: that is not the same as being out of range.
 */
export async function chooseDestination(
  from: Destination,
  storeCode?: string,
): Promise<Destination | undefined> {
  const start = toLatLng(from.latitude, from.longitude)
  const city = start && (await cityData.getCityByRgeoCode({ disabledErrTip: true }, start))
  const place = await confirmService.selectAddress({
    pageType: 'orderdetail',
    city: city?.cityNameZh,
    cityCode: city?.cityCode,
    gbCityCode: city?.gbCityCode,
    ...start,
  })
  if (!place) return
  const { mainAddress: address, latitude, longitude } = place
  return actions.nearStore({ mylat: latitude, mylng: longitude, filterStoreCode: storeCode }).then(
    (found) => ({
      address,
      latitude,
      longitude,
      storeInfo: found?.store,
      zapStoreInfo: found?.zapStore?.store,
    }),
    () => undefined,
  )
}
