import { useMemo } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { useArrivalReminders } from '@/qv/ordering/menu/useArrivalReminders'
import type { MenuClass, MenuItem } from '@/qv/ordering/state/menu/records'
import { dealBannerList } from './banners'

function dealShowMenuClassList(
  sections: MenuClass[],
  heldActivityIds: string[],
  withReminder: (item: MenuItem) => MenuItem,
): MenuClass[] {
  return sections.map((section) => {
    const banners = dealBannerList(section.bannerArr ?? [], heldActivityIds)
    return {
      ...section,
      bannerArr: banners.length ? banners : undefined,
      data: section.data.map(withReminder),
    }
  })
}

/** The classes as this customer is to see them. They stay the same list while only the cart changes. */
export function useSections(): MenuClass[] {
  const sections = useAppSelector((state) => state.menu_data.showMenuClassList)
  // As a text, because every change of the cart brings the coupons anew.
  const held = useAppSelector(({ initial_data, cart_data }) =>
    initial_data.userInfo?.token
      ? cart_data.couponInfo.coupons.map(({ activityId }) => activityId).join()
      : '',
  )
  const withReminder = useArrivalReminders()
  return useMemo(
    () => dealShowMenuClassList(sections, held.split(','), withReminder),
    [sections, held, withReminder],
  )
}
