import type { Thunk } from '@/common/base-core/store/store'
import { PAGE_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { topPageType } from '@/qv/ordering/core/productLayers'
import { mergeMenuMealMethod, setPacking } from '@/qv/ordering/services/menuMealMethod'
import { getIsShowPackTypeList } from '@/qv/ordering/services/packTypes'
import { currentPlace } from '@/qv/ordering/services/reCreateOrder'
import { doCreateCart } from '@/qv/ordering/state/cart/actions'
import { cartState } from '@/qv/ordering/state/cart/slice'
import type { CreateCartParams } from '@/qv/ordering/wire/cart'
import { PACK_TYPE } from '@/qv/ordering/wire/codes'
import { doUpdateMealMethod, initialData } from './slice'

/**
 * Makes the cart anew for another way of packing; true when it was asked for. The reply is always applied, or the
 * app would go on with a cart that the server has replaced.
 */
export const doCreateCartByPackType =
  (asked: CreateCartParams = {}, waits = false): Thunk<Promise<boolean>> =>
  async (dispatch) => {
    const isBeingReCreated = DataControl.getValue('menuMealMethod')?.isCallCreateApi === false
    if (isBeingReCreated) return false
    const changeCheck = DataControl.getValue('settlementChangeCheck') ?? false
    const changeMode = cartState().cartInfo ? '1' : '0'
    const request = { ...currentPlace(), changeCheck, changeMode, scene: '1', ...asked }
    const made = dispatch(doCreateCart(request, false, false))
    if (waits) await made
    return true
  }

/** Has the carry-out cart follow the way of packing. */
export const packCartAs =
  (packType: string): Thunk<void> =>
  (dispatch) => {
    const { cartInfo, appendInfo } = cartState()
    if (DataControl.isDeliveryBrand() || appendInfo.isAppending) return
    if (cartInfo && cartInfo.packType !== packType) void dispatch(doCreateCartByPackType({ packType }))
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
      if (isUserSelect) dispatch(packCartAs(packType))
      return false
    }
    dispatch(packCartAs(PACK_TYPE.PACKED))
    setPacking(PACK_TYPE.PACKED, {
      isSupportMealMethod: false,
      isUserSelect: isUserSelect && packType === PACK_TYPE.PACKED,
    })
    return true
  }
