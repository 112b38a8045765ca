import { choiceOnPage } from '@/common/base-core/choiceOnPage'
import type { CityRecord } from '@/qv/stores/core/wire'
import cityData from './CityData'
import { CITY_PAGE, SELECT_CITY } from './constants'

export const cityOpener = {
  /**
   * Answers with the chosen city, or with nothing when the page is left without one. With `isNavBack` "0" the
   * page stays after the choice, for the caller to replace.
   */
  open(gpsCity?: CityRecord | null, isNavBack: '0' | '1' = '1') {
    if (gpsCity) cityData.setGpsCity(gpsCity)
    return choiceOnPage(CITY_PAGE, { isNavBack }, SELECT_CITY)
  },
}
