import { GlobalData } from '@table/globalData'
import { globalActions } from '@table/state/global/slice'
import { hideConfirm, navClose, showConfirm } from '@table/utils/dialogs'
import { uiService } from '@/common/base-core/hostServices'
import { register } from '@/common/base-core/moduleRegistry'
import { oru } from '@/common/base-core/oru'
import { store } from '@/common/base-core/store/store'
import { eventCenter } from '@/platform/events'
import { metresBetween } from '@/platform/geo'

declare module '@/platform/events' {
  interface AppEvents {
    locationSettingClosed: []
  }
}

/** Without a position nobody gets to the menu: the diner allows it in the phone's settings, or leaves. */
function askForPosition() {
  showConfirm({
    title: '提醒',
    mes: '很抱歉，由于获取不到您的位置\n无法进入当前餐厅的菜单',
    opts: [
      {
        text: '取消',
        exit: true,
        onClick() {
          hideConfirm()
          void navClose()
        },
      },
      {
        text: '打开LBS',
        color: true,
        async onClick() {
          hideConfirm()
          // The welcome page asks again when it is shown, or hears that the settings lay over it and are closed.
          GlobalData.setLbs = true
          await uiService?.openLocationSetting()
          eventCenter.trigger('locationSettingClosed')
        },
      },
    ],
  })
}

/** Where the diner is. Fails when the phone does not say, after it has told the diner. */
export async function getLocation() {
  try {
    const { latitude, longitude } = await oru.getLocation()
    if (!longitude) throw new Error('get location error')
    store.dispatch(globalActions.updateLocation({ latitude, longitude }))
    return { latitude, longitude }
  } catch (error) {
    askForPosition()
    throw error
  }
}

/** Kilometres to the fourth decimal, between two points in degrees. */
export function getDistance(
  latitude: number,
  longitude: number,
  toLatitude: number,
  toLongitude: number,
): number {
  const metres = metresBetween({ latitude, longitude }, { latitude: toLatitude, longitude: toLongitude })
  return Math.round(metres * 10) / 10_000
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsGetLocation', {
  getLocation,
  locationInit: getLocation,
  getDistance,
})
