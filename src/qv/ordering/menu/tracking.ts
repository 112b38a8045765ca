import { adClickedWithObject } from '@/qv/common-components/common/tracker/tracker'
import { BaseSdk } from '@/qv/ordering/core/BaseSdk'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getDeliveryStoreCode, getStoreTrackType } from '@/qv/ordering/services/storeRecords'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { storeData } from '@/qv/ordering/state/store/slice'

export const trackClick = (name: string, params?: Record<string, unknown>) =>
  BaseSdk.onEvent(name, { eventType: 'onClickEvent', params })

/** The customer's group in the experiment about choosing a store. */
export const sceneTypeOfCustomer = () => (initialData().selfStoreAB === '1' ? 'A' : 'B')

function pageViewParams() {
  const { userInfo, cmsData, selfStoreAB } = initialData()
  const { currentStore } = storeData()
  const entry = DataControl.getValue('initParams') ?? {}
  const position = DataControl.getValue('_lbsInitLatLon')
  const whenPresent = {
    portalsource: DataControl.getValue('portalSource'),
    usercode: userInfo?.userCode,
    orderid: cartState().cartInfo?.id,
    unionid: userInfo?.wxlapp?.unionid,
    storecode: getDeliveryStoreCode(currentStore),
    scenetype: selfStoreAB && sceneTypeOfCustomer(),
  }
  return {
    type: getStoreTrackType(currentStore.storeType, cmsData.newStoreTypeNameList),
    ...Object.fromEntries(Object.entries(whenPresent).filter(([, value]) => value)),
    naviStoreCode: entry.storecode ?? '',
    naviSource: entry.naviSource ?? '',
    ...(!DataControl.isDeliveryBrand() && {
      userLng: String(position?.longitude ?? ''),
      userLat: String(position?.latitude ?? ''),
    }),
    sourcetype: DataControl.getValue('includeStypes') ? entry.sourcetype || 'ZAPother' : '',
    primeSource: DataControl.getValue(DataControl.Keys.ProductFromPrime)?.primeSource ?? '',
  }
}

export function onEventTDMenuForRN() {
  try {
    const ext = pageViewParams()
    const stype = storeData().currentStore.storeType
    BaseSdk.onEvent('menu_page', { eventType: 'onPageEvent', params: { ...ext, stype } })
    adClickedWithObject({
      id: cartState().cartInfo?.id ?? '',
      positionId: 'ordering_menu_list_show_done',
      ext,
    })
  } catch (error) {
    console.warn('The visit to the menu was not reported.', error)
  }
}
