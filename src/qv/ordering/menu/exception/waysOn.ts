import { hostModules } from '@/platform/host/bridge'
import { oneAtATime } from '@/platform/oneAtATime'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { backOverEveryPage } from '@/qv/ordering/menu/header/leaving'
import { choosePlace } from '@/qv/ordering/menu/placeActions'
import { trackClick } from '@/qv/ordering/menu/tracking'
import { createNewDeliveryOrder, createNewOrder } from '@/qv/ordering/services/createOrder'
import { initService } from '@/qv/ordering/services/start/initService'
import { getDeliveryStoreCode } from '@/qv/ordering/services/storeRecords'
import { storeData } from '@/qv/ordering/state/store/slice'
import { getLocationPermission } from '@/qv/stores/core/locationUtils'

/** A button that reports its own text. */
export const wayOn = (text: string, action: () => unknown) => ({
  text,
  handler() {
    trackClick('abnormal_button', { message: text })
    return action()
  },
})

export const anotherPlace = (popupMode: Parameters<typeof choosePlace>[0]) =>
  wayOn(DataControl.isDeliveryBrand() ? '选择地址' : '选择餐厅', () => choosePlace(popupMode))

export const toAuthLocation = oneAtATime(async () => {
  if (await getLocationPermission()) return initService.restart()
  DataControl.setValues('isInLocationSettings', true)
  await hostModules.RNOrucPermissions?.openPermissionSetting()
  if (await getLocationPermission(true)) await initService.restart()
})

export const handleNoMenu = oneAtATime(async () => {
  if (DataControl.isOrderSecretary()) return backOverEveryPage()
  const { currentAddress: address, currentStore, bookingTime } = storeData()
  if (!getDeliveryStoreCode(currentStore)) return initService.restart()
  await (DataControl.isDeliveryBrand()
    ? createNewDeliveryOrder({ address, nearestStore: currentStore, bookingTime })
    : createNewOrder({ storeInfo: currentStore, bookingTime }))
})
