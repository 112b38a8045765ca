import { nav } from '@/common/base-core/nav'
import { endAddition } from '@/qv/ordering/append/appendMode'
import { COMPANY_HOME } from '@/qv/ordering/core/company'
import { ENTRY_SCENE_TYPE, PORTAL_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { backToMenu, toTimeLayer } from '@/qv/ordering/ordering/choosers'
import { isAppending } from '@/qv/ordering/services/selection/popups'
import { storeData } from '@/qv/ordering/state/store/slice'

export function tell(message: string, ...ways: { text: string; handler(): unknown }[]) {
  void DataControl.openTipLayer({
    titleArr: ['提示'],
    descArr: [message],
    btnArr: [{ text: '知道了' }, ...ways],
  })
}

export function showClosedLayer() {
  const canBook = storeData().enableBooking && !isAppending()
  void DataControl.openTipLayer({
    titleArr: ['餐厅已停止接单'],
    descArr: [canBook ? '现在无法立即下单，您可以预约其他时间' : '现在无法下单，请看看其他餐厅'],
    btnArr: [
      { text: '知道了' },
      canBook ? { text: '预约时间', handler: toTimeLayer } : { text: '返回菜单', handler: backToMenu },
    ],
  })
}

async function startAgain() {
  if (DataControl.isEnterprise()) {
    // The open home page knows whether it is a company's or its neighbours'.
    const openAnew = () =>
      void DataControl.resetRouteAndGoPage(COMPANY_HOME, { sceneType: ENTRY_SCENE_TYPE.ENTERPRISE })
    return void nav.navigateBackToPage(COMPANY_HOME, openAnew)
  }
  if (isAppending() && (await endAddition())) return
  const { currentAddress, currentStore } = storeData()
  const portalType = DataControl.getValue('portalType')
  void DataControl.resetRouteAndGoPage('default', {
    addressId: currentAddress.id ?? '',
    lon: currentAddress.longitude || currentStore.lng,
    lat: currentAddress.latitude || currentStore.lat,
    portalType,
    ...(portalType === PORTAL_TYPE.BREAKFAST_CART && DataControl.getValue('breakfastCartParams')),
  })
}

/** For an order that cannot be mended on this page. */
export function reBookOrderBoxShow(message: string) {
  const btnArr = [{ text: '重新下单', handler: startAgain }]
  void DataControl.openTipLayer({ titleArr: ['提示'], descArr: [message], btnArr })
}
