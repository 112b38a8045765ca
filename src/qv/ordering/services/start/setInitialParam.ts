import { store } from '@/common/base-core/store/store'
import { PORTAL_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { EntryParams, FlowValues } from '@/qv/ordering/core/flowValues'
import { setSaleMode } from '@/qv/ordering/services/saleMode'
import { dataReset } from '@/qv/ordering/state/dataReset'
import { doUpdateInitialData } from '@/qv/ordering/state/initial/slice'
import { type Link, readLink, saleModeOf } from './link'

function flowValuesOf(link: Link): Partial<FlowValues> {
  const { lat, lon, addressId, sceneType, sourcetype, naviSource, storeCode, entrance, orderId } = link
  const { portalType, portalSource, primeSource, primeStoreCode } = link
  const isBreakfast = portalType === PORTAL_TYPE.BREAKFAST_CART || portalType === PORTAL_TYPE.COMMUNITY
  return {
    link,
    initParams: { lat, lon, addressId, sceneType, sourcetype, naviSource, storecode: storeCode },
    portalSource,
    originPortalSource: portalSource,
    channelId: link.channelId,
    redirectBackUrl: link.redirectBackUrl,
    includeStypes: link.includeStypes,
    retentionAddressId: link.retentionAddressId,
    addressStoreType: ['1', '2'].includes(link.addressStoreType ?? '')
      ? Number(link.addressStoreType)
      : undefined,
    switchNonMember: ['1', 'true'].includes(link.switchNonMember ?? ''),
    productFromPrime: primeSource || primeStoreCode ? { primeSource, primeStoreCode } : undefined,
    breakfastCartParams: isBreakfast ? { sceneType, booking: link.booking, storeCode } : undefined,
    appendOrderParams: entrance === 'append' && orderId ? { orderId } : undefined,
    orderHistoryId: entrance === 'buyAgain' ? orderId : undefined,
    couponCodeFromParams: link.couponCode,
    activityIdFromParams: link.activityId,
    url_includes_linkId: link.linkId,
    url_includes_animation: link.animation_play_state,
  }
}

/** Begins a visit: forgets the one before, and turns the menu page's parameters into the flow's values. */
export function setInitialParam(params: EntryParams = {}) {
  void dataReset()
  const link = readLink(params)
  setSaleMode(saleModeOf(link), link.portalType)
  for (const [key, value] of Object.entries(flowValuesOf(link)))
    DataControl.setValues(key as keyof FlowValues, value)
  store.dispatch(
    doUpdateInitialData({ bucketId: link.bucketId ?? '', kxlogger_portalsource: link.portalSource }),
  )
}
