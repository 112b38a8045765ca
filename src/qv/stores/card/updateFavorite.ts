import { layoutService } from '@/common/base-core/layoutService'
import { rpx } from '@/common/base-core/metrics'
import { storesStorage } from '@/qv/stores/core/storage'
import { tdEvent } from '@/qv/stores/core/tracking'
import { favoriteStores, TicketIsEmptyError } from '@/qv/stores/services/favoriteStores'
import { storesLogin } from '@/qv/stores/services/storesLogin'

function offerLogin(storeCode: string) {
  const decline = (event: string) => () => {
    tdEvent(event)
    storesStorage.removeData('lastFav')
  }
  storesStorage.setData({ lastFav: storeCode })
  layoutService.confirm({
    title: '登录后，可收藏餐厅哦~',
    btnText: '立即登录',
    showClose: true,
    useRootSiblings: true,
    style: { minHeight: rpx(340), justifyContent: 'center' },
    onClosePress: decline('loginwindow_close_click'),
    leftBtnPress: decline('loginwindow_cancel_click'),
    rightBtnPress() {
      tdEvent('loginwindow_login_click')
      void storesLogin()
      return false
    },
  })
  tdEvent('loginwindow_page_click')
}

/** Turns a store's heart over; a guest is asked to sign in. The list keeps its stores until it is opened again. */
export async function updateFavorite(storeCode: string): Promise<boolean> {
  try {
    return await favoriteStores.update(storeCode)
  } catch (error) {
    if (!(error instanceof TicketIsEmptyError)) throw error
    offerLogin(storeCode)
    return false
  }
}
