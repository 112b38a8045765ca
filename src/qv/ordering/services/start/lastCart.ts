import { store } from '@/common/base-core/store/store'
import { companyFields } from '@/qv/ordering/core/company'
import { SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { reCreateOrder } from '@/qv/ordering/services/reCreateOrder'
import { updateAiCardShowTimeFn } from '@/qv/ordering/state/menu/slice'

const reportTipClosed = () => void store.dispatch(updateAiCardShowTimeFn({ closeCartTip: true }))

function tellOfChanges(isEmpty: boolean) {
  const showCart = () => {
    reportTipClosed()
    if (isEmpty) return
    store.dispatch(updateAiCardShowTimeFn({ closeCart: false }))
    DataControl.openShopCartLayer(SCREEN.MENU)
  }
  store.dispatch(updateAiCardShowTimeFn({ closeCartTip: false }))
  void DataControl.openTipLayer({
    titleArr: ['部分餐品或价格可能发生了变化，请在购物车内进行确认哦'],
    btnArr: [{ text: '知道了', handler: showCart }],
  })
}

/** Brings back the cart that the last visit left, at the place and time that are chosen now. */
export function rememberShopCartProduct(): Promise<void> {
  return reCreateOrder(
    { ...companyFields(), scene: 1, packType: DataControl.getValue('menuMealMethod')?.packType },
    false,
    ({ isEmpty, invalidItems }) => {
      if (invalidItems.length > 0) tellOfChanges(isEmpty)
      else reportTipClosed()
    },
    reportTipClosed,
  )
}
