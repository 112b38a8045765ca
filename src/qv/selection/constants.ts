import type { CityRecord } from '@/qv/stores/core/wire'

declare module '@/platform/events' {
  interface AppEvents {
    /** The customer has chosen it on the page of cities. */
    [SELECT_CITY]: [city: CityRecord]
  }
}

export const moduleName = 'selection'

export const BEIJING: CityRecord = {
  cityCode: '00013',
  cityNameEn: 'BEIJING',
  cityNameZh: '北京',
  districtCode: '',
  districtName: '',
  gbCityCode: '110100',
  latitude: '39.904030',
  longitude: '116.407526',
}

/** The city of a customer who has neither chosen one nor been located. */
export const SHANGHAI: CityRecord = {
  cityCode: '00010',
  cityNameEn: 'SHANGHAI',
  cityNameZh: '上海',
  districtCode: '',
  districtName: '',
  gbCityCode: '310100',
  latitude: '31.230416',
  longitude: '121.473701',
}

export const CITY_PAGE = '@/qv/selection/pages/cities'
/** The city page fires it with the chosen city. */
export const SELECT_CITY = `__${moduleName}_selectCity`
