import { memo, useEffect } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { getArea, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { eventCenter } from '@/platform/events'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useCustomerService, useMineHome } from '@/qv/mineVip/state'
import type { Link } from '@/qv/mineVip/wire'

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

/** The ways to the scanner, to the customer service and to the settings. */
function FunctionalArea() {
  const service = useCustomerService()
  return (
    <View style={styles.functions}>
      <Sign label="扫一扫" link={scan} style={styles.scan}>
        <path d="M4 8V5a1 1 0 0 1 1-1h3M16 4h3a1 1 0 0 1 1 1v3M20 16v3a1 1 0 0 1-1 1h-3M8 20H5a1 1 0 0 1-1-1v-3M4 12h16" />
      </Sign>
      {service && (
        <Sign label="在线客服" link={service} style={styles.service}>
          <path d="M4.500 12v-1a7.500 7.500 0 0 1 15 0v1M19.500 16c0 3-2.500 4.500-6 4.500" />
          <rect x="3" y="11" width="4" height="6" rx="1.800" />
          <rect x="17" y="11" width="4" height="6" rx="1.800" />
        </Sign>
      )}
      <Sign label="设置" link={settings} style={styles.settings}>
        <path d="M12 3l7.800 4.500v9L12 21l-7.800-4.500v-9Z" />
        <circle cx="12" cy="12" r="3" />
      </Sign>
    </View>
  )
}

interface SignProps {
  label: string
  link: Link
  style: object
  children: React.ReactNode
}

function Sign({ label, link, style, children }: SignProps) {
  const open = useOneAtATime(() => nav.navigateWithAction(link))
  return (
    <Pressable role="button" aria-label={label} hitSlop={ypx(6)} onPress={open} style={style}>
      <Svg
        width={ypx(22)}
        height={ypx(22)}
        viewBox="0 0 24 24"
        fill="none"
        stroke="#333"
        strokeWidth={1.6}
        strokeLinecap="round"
        strokeLinejoin="round"
      >
        {children}
      </Svg>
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
  scan: { marginRight: ypx(12) },
  service: { marginRight: ypx(13) },
  settings: { marginRight: ypx(20) },
})
