import { memo, useEffect } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { getArea, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { eventCenter } from '@/platform/events'
import { usePage } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { presetTabbarVisible, type TabParams } from '@/qv/mineVip/myTabbar'
import { useCustomerService, useMineHome } from '@/qv/mineVip/state'
import type { Link } from '@/qv/mineVip/wire'
import { MyIcon, type MyIconName } from '@/qv/myHome/home/icons'

/** How far the page is scrolled, in points. */
export const QVMINEVIPPAGEHEADER = 'QVMINEVIPPAGEHEADER'

declare module '@/platform/events' {
  interface AppEvents {
    QVMINEVIPPAGEHEADER: [offset: number | string]
  }
}

/** By level; the highest one has the page's own ground. */
const grounds: (string | undefined)[] = ['#FBEEDA', '#FDF5F0', '#EFF5F8', '#FBEAD1']

/** Outlives the header, so that a page that comes back is as it was left. */
const offset = new Animated.Value(0)

/** Floats above the home, and takes the colour of the member's level as the page is scrolled. */
export const PageHeader = memo(function PageHeader() {
  const { level } = useMineHome('levelState')
  const { top } = getArea()
  useEffect(
    () =>
      eventCenter.addEventListener(QVMINEVIPPAGEHEADER, (scrolled) =>
        offset.setValue(Number.parseInt(String(scrolled), 10) || 0),
      ).remove,
    [],
  )
  const opacity = offset.interpolate({
    inputRange: [-200, ypx(2), Math.floor(ypx(47))],
    outputRange: [0, 0, 1],
  })
  return (
    <View style={styles.header}>
      <Animated.View
        style={[
          StyleSheet.absoluteFill,
          styles.ground,
          { opacity, backgroundColor: grounds[level] ?? colors.page },
        ]}
      />
      {top !== 0 && <View style={{ height: top }} />}
      <FunctionalArea />
    </View>
  )
})

const scan = { url: 'qvapplinkurl://t3/scan' }
const settings = { url: 'qvapplinkurl://t1/QV_Mube_1/@/qv/mySetting/home' }

/** The ways to the scanner, to the customer service and to the settings; back, where there are no tabs. */
function FunctionalArea() {
  const service = useCustomerService()
  const isTab = presetTabbarVisible(usePage<TabParams>()?.options)
  return (
    <View style={styles.functions}>
      {!isTab && (
        <Pressable role="button" aria-label="返回" onPress={() => nav.navigateBack()} style={styles.back}>
          <Arrow size={ypx(20)} color={colors.text} accessibilityLabel="" />
        </Pressable>
      )}
      <Sign icon="scan" label="扫一扫" link={scan} style={styles.scan} />
      {service && <Sign icon="service" label="在线客服" link={service} style={styles.service} />}
      <Sign icon="settings" label="设置" link={settings} style={styles.settings} />
    </View>
  )
}

interface SignProps {
  icon: MyIconName
  label: string
  link: Link
  style: object
}

function Sign({ icon, label, link, style }: SignProps) {
  const open = useOneAtATime(() => nav.navigateWithAction(link))
  return (
    <Pressable role="button" aria-label={label} onPress={open} style={style}>
      <MyIcon name={icon} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 999, pointerEvents: 'box-none' },
  ground: { pointerEvents: 'none' },
  functions: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    width: '100%',
    height: ypx(44),
    pointerEvents: 'box-none',
  },
  back: { marginLeft: ypx(14), marginRight: 'auto' },
  scan: { marginRight: ypx(12) },
  service: { marginRight: ypx(13) },
  settings: { marginRight: ypx(20) },
})
