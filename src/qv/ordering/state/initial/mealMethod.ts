import type { Thunk } from '@/common/base-core/store/store'
import { PAGE_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { topPageType } from '@/qv/ordering/core/productLayers'
import { mergeMenuMealMethod } from '@/qv/ordering/services/menuMealMethod'
import { getIsShowPackTypeList } from '@/qv/ordering/services/packTypes'
import { currentPlace } from '@/qv/ordering/services/reCreateOrder'
import { doCreateCart } from '@/qv/ordering/state/cart/actions'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { doUpdateMealMethod, initialData } from './slice'

const PACKED = '1'

/**
 * Makes the carry-out cart anew for another way of packing; true when it was asked for. The reply is always
 * applied, or the app would go on with a cart that the server has replaced.
 */
export const doCreateCartByPackType =
  ({ packType }: { packType: string }): Thunk<Promise<boolean>> =>
  async (dispatch) => {
    const { cartInfo, appendInfo } = cartState()
    const isBeingReCreated = DataControl.getValue('menuMealMethod')?.isCallCreateApi === false
    if (isBeingReCreated || DataControl.isDeliveryBrand() || appendInfo?.isAppending) return false
    if (!cartInfo?.id || cartInfo.packType === packType) return false
    const changeCheck = DataControl.getValue('settlementChangeCheck') ?? false
    await dispatch(
      doCreateCart({ ...currentPlace(), changeCheck, changeMode: '1', scene: '1', packType }, false, false),
    )
    return true
  }

/** Brings the way of packing in line with what the store offers. False when the customer may choose it. */
export const doCheckMealMethod =
  (force = false): Thunk<boolean> =>
  (dispatch) => {
    // The settlement page has a switch of its own.
    if (!force && topPageType() === PAGE_TYPE.SETTLEMENT) return true
    mergeMenuMealMethod({ isChangeAddress: false })
    const { packType, isUserSelect } = initialData().mealMethod
    const setting = getIsShowPackTypeList()
    if (setting && (force || typeof setting === 'string' || setting.switch !== false)) {
      dispatch(doUpdateMealMethod({ isSupportMealMethod: true }))
      if (isUserSelect) void dispatch(doCreateCartByPackType({ packType }))
      return false
    }
    mergeMenuMealMethod({ packType: PACKED })
    void dispatch(doCreateCartByPackType({ packType: PACKED }))
    const stillChosen = isUserSelect && packType === PACKED
    dispatch(doUpdateMealMethod({ packType: PACKED, isSupportMealMethod: false, isUserSelect: stillChosen }))
    return true
  }
