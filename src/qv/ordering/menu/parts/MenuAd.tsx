import { useState } from 'react'
import AdPopup from '@/common/ad-popup/AdPopup'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { useEvent } from '@/platform/events'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { isGuideDue } from '@/qv/common-components/business/newbie-guide/guideMark'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { signInToOrder } from '@/qv/ordering/core/orderingLogin'
import { jumpToClass, jumpToProduct } from '@/qv/ordering/menu/jumps'
import { loginCallback } from '@/qv/ordering/services/start/initService'
import { wayOfOrdering } from './MenuGuide'

async function signIn() {
  if (await signInToOrder()) await loginCallback()
}

/** What an ad may ask of the menu. */
const functions = {
  item: (linkId: unknown) => jumpToProduct(String(linkId), 'running'),
  class: (params: unknown) => jumpToClass(String(Object(params).classId), 'running'),
  close: () => undefined,
}

/** One ad in a visit, once the store is settled, the food's packing is chosen and the guide for newcomers is over. */
export default function MenuAd() {
  const way = wayOfOrdering()
  const [isGuided, setGuided] = useState(() => !isGuideDue(way))
  useEvent('newbieGuideOver', () => setGuided(true))

  const isSettled = useAppSelector(({ menu_data }) => menu_data.isMenuOrderInit)
  const { isSupportMealMethod, isUserSelect } = useAppSelector(({ initial_data }) => initial_data.mealMethod)
  const isPacked = DataControl.isDeliveryBrand() || !isSupportMealMethod || isUserSelect
  const cityId = useAppSelector(({ initial_data }) => initial_data.preorder_gbCityCode)
  const storeCode = useAppSelector(({ store_data }) => store_data.currentStore.storeCode)
  const userCode = useAppSelector(({ initial_data }) => initial_data.userInfo?.userCode)
  // A menu under this one has the same state.
  const isVisible = usePageVisible()
  // Once it is placed it stays: another store brings no second ad.
  const [isPlaced, setPlaced] = useState(false)
  const isDue = isVisible && isGuided && isSettled && isPacked && storeCode
  if (isDue && !isPlaced) setPlaced(true)
  return (
    isPlaced && (
      <AdPopup
        channel={way === 'delivery' ? 'qvdeliveryregister' : 'qvtakeoutregister'}
        isNewCity
        cityId={cityId}
        storeCode={storeCode}
        userCode={userCode}
        customLoginFn={signIn}
        onImgClickFnObj={functions}
      />
    )
  )
}
