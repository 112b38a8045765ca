import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { callPhone } from '@/common/base-core/callPhone'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { openPath } from '@/common/marketing/jumpLinks'
import { StorePageNames } from '@/common/storesModules/constants'
import { Svg } from '@/platform/components/Svg'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { NearStoreRecord } from './wire'

const menu = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu'

const drawings = {
  delivery:
    'M2.5 6.500H14V16H2.500ZM14 9.500h4l3.500 3.500v3H14M7 18.500a2 2 0 1 0 .1 0M17 18.500a2 2 0 1 0 .1 0',
  takeout: 'M5 8h14l-1 12.500H6ZM9 8V6a3 3 0 0 1 6 0v2',
  guide: 'M21 3 3 10.500l7.500 3L13.500 21Z',
  phone:
    'M5 4h3.500l1.700 4.300L8 10a11 11 0 0 0 6 6l1.700-2.200L20 15.500V19a1.500 1.500 0 0 1-1.600 1.500C10.500 20 4 13.500 3.500 5.600A1.500 1.500 0 0 1 5 4Z',
  scan: 'M4 8.500V4h4.500M15.500 4H20v4.500M20 15.500V20h-4.500M8.500 20H4v-4.500M3 12h18',
  search: 'M4 11a7 7 0 1 0 14 0a7 7 0 1 0-14 0M16.200 16.200L21 21',
}

interface StoreActionsProps {
  store: NearStoreRecord
  /** The brand's own code of the store's city; the store search works with that one. */
  cityCode?: string
  onGuide(): unknown
}

/** What a customer can do with the store. */
export function StoreActions({ store, cityCode, onGuide }: StoreActionsProps) {
  const { storeCode, phone } = store
  const order = (label: string) =>
    openPath(`${menu}?label=${label}&storeCode=${encodeURIComponent(storeCode)}`)
  const search = () =>
    cityCode
      ? nav.navigateTo(StorePageNames.search, { citycode: cityCode })
      : nav.navigateTo(StorePageNames.list)
  return (
    <View style={styles.row}>
      <Action icon="delivery" name="外送" onPress={() => order('delivery')} />
      <Action icon="takeout" name="自取" onPress={() => order('takeout')} />
      <Action icon="guide" name="怎么走" onPress={onGuide} />
      {phone && <Action icon="phone" name="打电话" onPress={() => callPhone(phone)} />}
      <Action icon="scan" name="扫一扫" onPress={() => openPath('qvapplinkurl://t3/scan')} />
      <Action icon="search" name="找餐厅" onPress={search} />
    </View>
  )
}

interface ActionProps {
  icon: keyof typeof drawings
  name: string
  onPress(): unknown
}

function Action({ icon, name, onPress }: ActionProps): ReactNode {
  const press = useOneAtATime(async () => onPress())
  return (
    <Pressable role="button" onPress={press} style={styles.action}>
      <View style={styles.disc}>
        <Svg width={ypx(22)} height={ypx(22)} viewBox="0 0 24 24" fill="none">
          <path
            d={drawings[icon]}
            stroke={colors.brand}
            strokeWidth={1.6}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </Svg>
      </View>
      <Text style={styles.name}>{name}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', marginTop: ypx(16) },
  action: { alignItems: 'center', gap: ypx(6) },
  disc: {
    width: ypx(42),
    height: ypx(42),
    borderRadius: ypx(21),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.brandPale,
  },
  name: { fontSize: ypx(12), color: colors.text },
})
