/*
 * Asks the server which city a position lies in, at a host that depends on the brand.
 */
import { env } from '@/common/base-core/env'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { PlacesClient } from '@/qv/stores/core/PlacesClient'
import type { Whereabouts } from '@/qv/stores/core/wire'

class CityService extends PlacesClient {
  protected host = () => this.getBaseUrl()

  getBaseUrl(): string {
    const { storesDomain, addressDomain } = env.configs
    // The whole brand must match, in any case: zdk_pre gets storesDomain, while a longer name or a
    // missing brand gets addressDomain.
    return /^ZDK_PRE$/i.test(String(DataControl.apiCommonParams().brand)) ? storesDomain : addressDomain
  }

  getCityByRgeoCode = (position: Whereabouts, { disabledErrTip = false } = {}) =>
    this.call('/api/v2/city/getCityByRgeoCode', position, { showBusy: false, showError: !disabledErrTip })
}

export const cityService = new CityService()
