import { BaseSdk } from '@/qv/ordering/core/BaseSdk'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getDeliveryStoreCode, getStoreTrackType } from '@/qv/ordering/services/storeRecords'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { storeData } from '@/qv/ordering/state/store/slice'

const withValues = (fields: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value))

function orderFields() {
  const { userInfo, cmsData, selfStoreAB } = initialData()
  const { currentStore } = storeData()
  const sourcetype = DataControl.getValue('initParams')?.sourcetype || 'ZAPother'
  return {
    type: getStoreTrackType(currentStore.storeType, cmsData.newStoreTypeNameList),
    stype: currentStore.storeType,
    ...withValues({
      portalsource: DataControl.getValue('portalSource'),
      usercode: userInfo?.userCode,
      orderid: cartState().cartInfo?.id,
      storecode: getDeliveryStoreCode(currentStore),
    }),
    sourcetype: DataControl.getValue('includeStypes') ? sourcetype : '',
    scenetype: selfStoreAB === '1' ? 'A' : 'B',
    primeSource: DataControl.getValue(DataControl.Keys.ProductFromPrime)?.primeSource ?? '',
  }
}

/** An event that cannot be put together must not keep the customer from ordering. */
function report(name: string, eventType: 'onPageEvent' | 'onClickEvent', ownFields: () => object) {
  try {
    BaseSdk.onEvent(name, { eventType, params: { ...orderFields(), ...ownFields() } })
  } catch (error) {
    console.warn(`The event ${name} was not sent.`, error)
  }
}

export const onEventTracking = () =>
  report('confirmorder_page', 'onPageEvent', () =>
    withValues({ unionid: initialData().userInfo?.wxlapp?.unionid }),
  )

export const trackGoPay = () =>
  report('confirmorder_gotopay', 'onClickEvent', () => {
    const { longitude = '', latitude = '' } = DataControl.getValue('_lbsInitLatLon') ?? {}
    return DataControl.isDeliveryBrand() ? {} : { userLng: String(longitude), userLat: String(latitude) }
  })
