import { useEffect } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { onBookClick } from '@/qv/ordering/menu/placeActions'
import { allowsOnlyBooking, isBreakfastPortal } from '@/qv/ordering/menu/portals'
import { triggerAddressOrStorePopUp } from '@/qv/ordering/services/selection/choosers'
import { getDeliveryStoreCode, getStoreConfig } from '@/qv/ordering/services/storeRecords'
import type { StoreState } from '@/qv/ordering/state/store/slice'
import { tagUtils } from '@/qv/stores/utils/tagUtils'
import { ExceptionLayout } from './ExceptionLayout'
import { exceptionClosedImage, exceptionLocating } from './pictures'
import { anotherPlace, wayOn } from './waysOn'

function takesBookings({ currentStore, enableBooking }: StoreState): boolean {
  if (DataControl.isEnterprise() || (isBreakfastPortal() && !allowsOnlyBooking())) return false
  return enableBooking && Boolean(getDeliveryStoreCode(currentStore))
}

/** A closed store offers a time to book, or else another place. */
export function ClosedStoreView({ isDelivery }: { isDelivery: boolean }) {
  const place = useAppSelector((state) => state.store_data)
  if (!takesBookings(place)) return <ClosedForGood isDelivery={isDelivery} />
  return (
    <ExceptionLayout
      picture={exceptionClosedImage}
      lines={[
        '餐厅暂停接单，现在可以预约点餐',
        isDelivery ? '我们将按预约时间为您送达~' : '请按预约时间到店取餐~',
      ]}
      lineWidth={275}
      buttons={[anotherPlace('map'), wayOn('预约点餐', onBookClick)]}
    >
      {tagUtils.hours(place.currentStore.store ?? place.currentStore)}
    </ExceptionLayout>
  )
}

function ClosedForGood({ isDelivery }: { isDelivery: boolean }) {
  const picture = useAppSelector(({ store_data, initial_data }) => {
    const looks = initial_data.cmsData.newStoreConfig
    return getStoreConfig(store_data.currentStore, looks, { defaultLogo: exceptionLocating }).logo_img
  })
  useEffect(() => triggerAddressOrStorePopUp(isDelivery), [isDelivery])
  const lines = isDelivery
    ? ['当前定位餐厅已打烊，', '暂无法为您配送，请尝试切换地址~']
    : ['餐厅打烊啦，', '请尝试切换其他餐厅~']
  return <ExceptionLayout picture={picture} lines={lines} buttons={[anotherPlace('map')]} />
}
