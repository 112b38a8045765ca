import { StyleSheet, Text } from 'react-native'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { MENU_TYPE_STATE, type MenuStateType } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { signIn } from '@/qv/ordering/menu/placeActions'
import { selectAddressStoreType } from '@/qv/ordering/services/selection/address'
import { initService } from '@/qv/ordering/services/start/initService'
import { STORE_TYPE } from '@/qv/stores/core/constants'
import { ClosedStoreView } from './ClosedStoreView'
import { type Exception, ExceptionLayout } from './ExceptionLayout'
import * as pictures from './pictures'
import { anotherPlace, handleNoMenu, toAuthLocation, wayOn } from './waysOn'

interface Situation {
  isDelivery: boolean
  isSignedIn: boolean
  isZapStore: boolean
}

const tryElsewhere = (isDelivery: boolean) => (isDelivery ? '请尝试切换地址~' : '请尝试切换其他餐厅~')

const exceptions: Partial<Record<MenuStateType, (situation: Situation) => Exception>> = {
  POSITIONING: ({ isDelivery }) => ({
    picture: pictures.exceptionLocating,
    lines: ['定位中', `您可以手动选择${isDelivery ? '配送地址' : '餐厅'}哦~`],
    buttons: [anotherPlace('search')],
  }),
  LOCATION_FAILED: ({ isDelivery, isSignedIn }) => ({
    picture: pictures.exceptionLocating,
    lines: ['请确认手机定位及授权是否开启', '以获取精彩菜单哦~~'],
    children: (
      <Text>
        已开启，
        <Text role="button" style={styles.link} onPress={initService.restart}>
          点击刷新
        </Text>
      </Text>
    ),
    buttons:
      isDelivery && !isSignedIn
        ? [wayOn('开启定位', toAuthLocation), wayOn('马上登录', signIn)]
        : [anotherPlace('search'), wayOn('开启定位', toAuthLocation)],
  }),
  NO_STORE: ({ isDelivery, isZapStore }) => ({
    picture: isZapStore ? pictures.exceptionNoStoreZapImage : pictures.exceptionNoStoreImage,
    lines: [isDelivery ? '当前定位超出配送范围' : '附近没有餐厅', tryElsewhere(isDelivery)],
    buttons: [anotherPlace('map')],
  }),
  STORE_STOP: ({ isDelivery }) => ({
    picture: pictures.exceptionNoStoreImage,
    lines: [
      isDelivery ? '当前定位餐厅停止接单啦，暂无法为您配送' : '餐厅停止接单啦，',
      tryElsewhere(isDelivery),
    ],
    buttons: [anotherPlace('map')],
  }),
  NO_MENU: () => ({
    picture: pictures.exceptionNoMenuImage,
    lines: ['菜单获取失败，点击重新加载'],
    buttons: [wayOn('重新加载', handleNoMenu)],
  }),
  NETWORK_FAILED: () => ({
    picture: pictures.exceptionFailedImage,
    lines: ['系统迷路了，请再试一下～'],
    buttons: [wayOn('退出', () => nav.leave()), wayOn('重试一下', initService.restart)],
  }),
  MEMBERS_ONLY: () => ({
    picture: pictures.exceptionMembersOnly,
    lines: ['登录后即可继续点餐'],
    buttons: [wayOn('去登录', initService.restart)],
  }),
  MORE_STORE_TYPE: () => ({
    picture: pictures.exceptionNoStoreImage,
    lines: ['当前地址可选2类餐厅～'],
    buttons: [wayOn('请选择', selectAddressStoreType)],
  }),
}

/** Stands in the menu's place while there is none to show. */
export default function MenuExceptionView({ state }: { state: MenuStateType }) {
  const isSignedIn = useAppSelector(({ initial_data }) => Boolean(initial_data.userInfo?.token))
  const isZapStore = useAppSelector(
    ({ store_data }) => store_data.currentStore.stype === STORE_TYPE.ZAP_STORE,
  )
  const isDelivery = DataControl.isDeliveryBrand()
  if (state === MENU_TYPE_STATE.STORE_CLOSING) return <ClosedStoreView isDelivery={isDelivery} />
  const exception = exceptions[state]?.({ isDelivery, isSignedIn, isZapStore })
  return exception && <ExceptionLayout {...exception} />
}

const styles = StyleSheet.create({
  link: { color: colors.kitRed },
})
