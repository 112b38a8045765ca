/*
 * Holds the map apps to look for on each system and builds the link that opens one of them with
 * the route to a store. The `kind` ties the two together: it is taken from the table and picks the
 * link's form.
 */
import { mapRouteSettings } from '@/common/network/deployment'

type System = 'ios' | 'android'

export interface MapApp {
  name: string
  kind: 'MAP_IOS' | 'MAP_GAODE' | 'MAP_BAIDU' | 'MAP_TENCENT'
  /** What the phone is asked about: a scheme on iOS, a package on Android. */
  testedWith: string
}

export interface StoreInfo {
  longitude: number
  latitude: number
  storeAddress: string
}

/**
 * The order here is the order in which the chooser lists the apps.
 */
export const mapApps: Record<System, MapApp[]> = {
  ios: [
    { name: '苹果地图', kind: 'MAP_IOS', testedWith: 'mapitem://' },
    { name: '高德地图', kind: 'MAP_GAODE', testedWith: 'iosamap://' },
    { name: '百度地图', kind: 'MAP_BAIDU', testedWith: 'baidumap://' },
    { name: '腾讯地图', kind: 'MAP_TENCENT', testedWith: 'qqmap://' },
  ],
  android: [
    { name: '高德地图', kind: 'MAP_GAODE', testedWith: 'com.autonavi.minimap' },
    { name: '百度地图', kind: 'MAP_BAIDU', testedWith: 'com.baidu.BaiduMap' },
    { name: '腾讯地图', kind: 'MAP_TENCENT', testedWith: 'com.tencent.map' },
  ],
}

/** What opens an app with the way by car to the store. */
export function routeAddress(kind: MapApp['kind'], system: System, store: StoreInfo): string {
  const { appId, appName, developerKey } = mapRouteSettings
  const { latitude, longitude } = store
  // Encoded once for all links, so "A&B" travels as "A%26B" and stays one value. The position puts
  // the latitude first, as in "31.23,121.47", though `StoreInfo` names the longitude first.
  const [name, position] = [encodeURIComponent(store.storeAddress), `${latitude},${longitude}`]
  const isIos = system === 'ios'
  // There is no default, so under strict type checks a new kind without a link does not compile.
  switch (kind) {
    case 'MAP_BAIDU':
      // `coord_type` declares the position to be in GCJ-02 coordinates; it converts nothing.
      return `${isIos ? 'baidumap' : 'bdapp'}://map/direction?destination=name:${name}|latlng:${position}&coord_type=gcj02&mode=driving&src=${appId}`
    case 'MAP_GAODE':
      return `${isIos ? 'iosamap://path' : 'androidamap://route/plan/'}?sourceApplication=${appName}&did=&dlat=${latitude}&dlon=${longitude}&dname=${name}&dev=0&t=0`
    case 'MAP_TENCENT':
      return `qqmap://map/routeplan?type=drive&fromcoord=CurrentLocation&to=${name}&tocoord=${position}&referer=${developerKey}`
    case 'MAP_IOS':
      return `https://maps.apple.com/?q=${name}&saddr=&daddr=${name}&sll=${position}&z=10&dirflg=d&t=r`
  }
}
