import { geocoderSite } from '../api/places'
import { storesApi } from '../api/stores'
import type { Feature } from '../feature'

const stores: Feature = {
  apis: (chain) => [storesApi(chain)],
  sites: () => [geocoderSite],
  files: () => ({
    'map/searchTypes.json': { 330100: { AMapSearchType: '060000|090000|110000|120000|140000|190000' } },
  }),
}

export default stores
