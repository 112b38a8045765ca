import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { getEntInfo } from '@/qv/ordering/core/company'
import { ORDERING_PAGES } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { isBreakfastPortal, isGroupBuying } from '@/qv/ordering/menu/portals'

const modes = [
  { label: 'delivery', title: '外送' },
  { label: 'takeout', title: '外带' },
]

/** The name of a way of ordering from which there is no switching. */
function fixedTitle(isAppending: boolean) {
  if (isAppending) return '追加餐品'
  if (DataControl.isEnterprise()) return getEntInfo().isCommunity ? '社区专送' : '企业送'
  if (DataControl.isOrderSecretary()) return '外送点餐'
  if (isGroupBuying()) return 'Torvanel社区团购'
  return isBreakfastPortal() && 'Torvanel早餐车'
}

/** Delivery or carry-out. Each has a cart of its own, so the other one is a new visit. */
export function SaleModeSwitch() {
  const title = fixedTitle(useAppSelector((state) => state.cart_data.appendInfo.isAppending))
  const switchTo = useOneAtATime((label: string) =>
    nav.redirectTo(ORDERING_PAGES.MENU, { label, portalSource: DataControl.getValue('originPortalSource') }),
  )
  if (title) return <Text style={styles.fixed}>{title}</Text>

  const current = DataControl.getChannelInfo().pureBl
  const backgroundColor = ThemeColorManager.getPrimaryColor()
  return (
    <View role="radiogroup" aria-label="点餐方式" style={styles.track}>
      {modes.map(({ label, title }) => (
        <Pressable
          key={label}
          role="radio"
          aria-checked={label === current}
          style={[styles.mode, label === current && { backgroundColor }]}
          onPress={() => label !== current && switchTo(label)}
        >
          <Text style={[styles.title, label === current && styles.chosen]}>{title}</Text>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  track: { flexDirection: 'row', padding: rpx(4), borderRadius: rpx(32), backgroundColor: colors.page },
  mode: {
    width: rpx(108),
    height: rpx(56),
    borderRadius: rpx(28),
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { fontSize: rpx(27), color: colors.textSoft },
  chosen: { fontWeight: '600', color: colors.surface },
  fixed: { fontSize: rpx(34), fontWeight: '600', color: colors.text },
})
