import type { Thunk } from '@/common/base-core/store/store'
import { getAbTest } from '@/common/network/ab/getAbTest'
import { MENU_TYPE_STATE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { menuState } from '@/qv/ordering/state/menu/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { DataOf, OrderingReply } from '@/qv/ordering/wire/calls'
import { doSaveSelfStoreFlag, doUpdateCmsData, doUpdateSubBrandConfig, initialData } from './slice'

/** What the brand has set for the flow. Whatever cannot be had leaves the defaults in force. */

export const queryInitialCmsData = (): Thunk<Promise<void>> => async (dispatch) => {
  const content = (await orderingApi.queryCms({ key: 'qvInitialData' })).data?.qvInitialData?.[0]
  if (!content) return
  const { imageHostUrl, imageExtraPath } = content
  Object.assign(DataControl.globalData, { imageHostUrl, imageExtraPath })
  DataControl.setValues('coupon_configs', content.coupon_configs)
  DataControl.setValues('discountLabelLimit', Number(content.discountLabelLimit) || undefined)
  DataControl.setValues('meal_label_hide_condition', Number(content.meal_label_hide_condition) || undefined)
  dispatch(doUpdateCmsData(content))
}

export const doGetSubBrandConfig =
  (): Thunk<Promise<OrderingReply<DataOf<'/api/v2/init/subBrand'>>>> => async (dispatch) => {
    const { currentStore, currentAddress } = storeData()
    const gbCityCode =
      currentStore.gbCityCode || currentStore.store?.gbCityCode || currentAddress.gbCityCode || '0'
    const reply = await orderingApi.getSubBrandConfig({ token: initialData().userInfo?.token, gbCityCode })
    if (reply.data?.subbrand) dispatch(doUpdateSubBrandConfig(reply.data.subbrand))
    return reply
  }

/** Whether the stores of an address are offered unasked. After a failed start the answer was only the default. */
export const doGetSelfStoreAB = (): Thunk<Promise<void>> => async (dispatch) => {
  if (initialData().selfStoreAB && menuState().menuStateType !== MENU_TYPE_STATE.NETWORK_FAILED) return
  const { version } = await getAbTest({
    compoentName: 'slefStoreAutoPopAB',
    functionName: 'slefStoreAutoPopABFunc',
    defaultAbVersion: '1',
    cityCode: '',
  })
  dispatch(doSaveSelfStoreFlag(String(version || '1')))
}
