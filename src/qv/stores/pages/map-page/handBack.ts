import { nav } from '@/common/base-core/nav'
import { eventCenter } from '@/platform/events'
import { oneAtATime } from '@/platform/oneAtATime'
import { EventNames } from '@/qv/address/core/constants'
import { ORDERING_PAGES } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getPopLayer, lastActivePopRef, popName } from '@/qv/ordering-shared/popups/popLayers'
import { STORE_PAGES } from '@/qv/stores/pages/names'
import { type Selection, type StoreChoice, settleSelection } from '@/qv/stores/picker/selection'

export type Screen = 'map' | 'search'

/** The store popup that led here; nothing when a link did. */
function findOpener() {
  const last = lastActivePopRef<{ bookingTime?: number }, StoreChoice>()
  const layer = /time$/i.test(last.popType)
    ? getPopLayer<{ bookingTime?: number }, StoreChoice>(last._prevUniqueId ?? '')
    : last
  return layer.popType === 'store' && layer.listener ? { layer, listener: layer.listener } : undefined
}

/**
 * How one visit of the map page ends. The opener's handler is taken once: a customer who closes the time popup
 * and confirms again must not be sent back twice.
 */
export function createHandBack({ isForBulkDelivery = DataControl.isEnterprise() } = {}) {
  const opener = findOpener()

  return oneAtATime(async function notifyConfirm(selection: Selection, screen: Screen) {
    const goBack = () => nav.navigateBack({ delta: screen === 'search' ? 2 : 1 })
    if (isForBulkDelivery) {
      const { storename: storeName, storecode: storeCode } = selection.parentStore
      eventCenter.trigger(EventNames.onBulkDeliveryChangePreferredRestaurant, { storeName, storeCode })
      return goBack()
    }

    const settled = await settleSelection(selection, {
      bookingTime: opener?.layer.openParams?.bookingTime,
      sceneType: 'map',
    })
    const hasLeft = nav.getCurrentPage().name !== (screen === 'search' ? STORE_PAGES.SEARCH : STORE_PAGES.MAP)
    if (!settled || hasLeft) return
    if (!opener)
      return nav.navigateTo(ORDERING_PAGES.MENU, { label: 'takeout', storeCode: selection.storeCodeCurrent })

    let leaving: Promise<unknown> | undefined
    opener.layer
      .with(getPopLayer(popName(screen, 'store_time')))
      .confirm((choice) => {
        leaving = goBack().then(() => opener.listener(choice))
      })
      .callback(settled)
    await leaving
  })
}
