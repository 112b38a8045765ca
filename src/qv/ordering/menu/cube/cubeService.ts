/*
 * Connects the coordinator to the network and the store. A refresh derives a key and parameters
 * from the current state, and the coordinator's callbacks write the progress back as
 * marketingCubeData. Clearing, or having no store, bypasses the request and writes a record
 * directly.
 */
import { register } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { errorHandlerTrue } from '@/qv/ordering/core/errorHandlers'
import { FetchUtil } from '@/qv/ordering/core/FetchUtil'
import { getDeliveryStoreCode } from '@/qv/ordering/services/storeRecords'
import { doUpdateMenuData } from '@/qv/ordering/state/menu/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { ParamsOf } from '@/qv/ordering/wire/calls'
import { createMarketingCubeCoordinator, type Outcome } from './coordinator'
import { cubeRecord } from './cubeRecord'

const getMagicCubeData = (params: ParamsOf<'/api/v2/activity/magicCube'>) =>
  FetchUtil.post('/api/v2/activity/magicCube', params, {
    errorHandler: errorHandlerTrue,
    encodeList: ['mylng', 'mylat'],
  })

/**
 * Builds a whole record each time, so one written without data, as for 'loading', has empty lists.
 */
const keep = (...record: Parameters<typeof cubeRecord>) =>
  void store.dispatch(doUpdateMenuData({ marketingCubeData: cubeRecord(...record) }))

const coordinator = createMarketingCubeCoordinator({
  request: getMagicCubeData,
  onLoading: (key) => keep('loading', key),
  onSuccess: (data, key) => keep('success', key, data),
  // The error itself isn't kept, just the status and the key.
  onError: (_error, key) => keep('error', key),
})

/** Everything that the cube's content depends on. */
export function buildMarketingCubeRequestKey({
  initial_data,
  store_data,
}: ReturnType<typeof store.getState>) {
  // An unused address still holds its place between the bars, so fields can't shift. The token
  // counts as present or absent: signing in changes the key, a renewed token alone doesn't.
  return [
    'qv',
    initial_data.sessionId,
    getDeliveryStoreCode(store_data.currentStore),
    DataControl.isDeliveryBrand() ? store_data.currentAddress.id : '',
    store_data.bookingTime || 0,
    initial_data.userInfo?.token ? '1' : '0',
  ].join('|')
}

/**
 * Delivery looks around the customer's address, other orders around the store. A missing
 * coordinate is sent as empty text, not as 'undefined'.
 */
function buildMarketingCubeRequest() {
  const { currentAddress, currentStore } = storeData()
  const [lng, lat] = DataControl.isDeliveryBrand()
    ? [currentAddress.longitude, currentAddress.latitude]
    : [currentStore.lng, currentStore.lat]
  return { mylng: String(lng || ''), mylat: String(lat || ''), queryMorePrimeFlag: false }
}

export async function refreshMarketingCube({ force = false } = {}): Promise<Outcome> {
  if (!getDeliveryStoreCode(storeData().currentStore)) {
    // Reset before writing, so that an answer under way for the former store can't replace the
    // 'empty' record.
    coordinator.reset()
    keep('empty')
    return { status: 'skipped' }
  }
  // Key and parameters are read with no await between them, so they describe the same state.
  const requestKey = buildMarketingCubeRequestKey(store.getState())
  return coordinator.refresh({ requestKey, params: buildMarketingCubeRequest(), force })
}

export function clearMarketingCubeData() {
  // Also forgets the key, so the next refresh asks again even if nothing else changed.
  coordinator.reset()
  keep('idle')
}

register('qvOrderingCommonApiServiceMagicCubeApi', { getMagicCubeData })
