import { useState } from 'react'
import { useOneAtATime } from '@/platform/oneAtATime'
import { actions, getAddressState } from '@/qv/address/core'
import type { SelectedCity } from '@/qv/address/core/slice'
import cityData from '@/qv/selection/CityData'
import { cityOpener } from '@/qv/selection/cityOpener'
import type { CityRecord } from '@/qv/stores/core/wire'

export type SearchCity = SelectedCity & { cityName: string }

const asSelected = ({ cityNameZh, cityCode, gbCityCode, latitude, longitude }: CityRecord): SearchCity => ({
  cityName: cityNameZh,
  cityCode,
  gbCityCode,
  latitude,
  longitude,
})

/** The city that the page was opened for, else the one last chosen, else where the phone is, else the default. */
function firstCity(given: SelectedCity): SearchCity {
  const { selectCityInfo, gpsLocation } = getAddressState()
  const city = [given, selectCityInfo, gpsLocation].find((each) => each?.cityName)
  return city?.cityName
    ? { ...city, cityName: city.cityName.replace(/市$/, '') }
    : asSelected(cityData.getCurrentCitySync())
}

/** The city in which places are looked for. `changeCity` answers with the one that the customer picks. */
export function useSearchCity(given: SelectedCity = {}) {
  const [city, setCity] = useState(() => firstCity(given))
  const changeCity = useOneAtATime(async () => {
    const picked = await cityOpener.open()
    if (!picked) return
    const next = asSelected(picked)
    actions.selectCityCode(next)
    setCity(next)
    return next
  })
  return { city, setCity, changeCity }
}
