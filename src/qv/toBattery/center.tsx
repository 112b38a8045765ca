/*
 * Shows a fixed list of links about charging: the orders, the card bag and the stores nearby. Each
 * entry carries its own open function, and the page only lays the entries out. Orders and cards go
 * through openAsMember because they belong to a member, whereas the stores open directly.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { goToCardbag, openAsMember } from '@/qv/myHome/links'
import { SettingArrow } from '@/qv/mySetting/rows/SettingArrow'

interface ChargingEntry {
  title: string
  description: string
  open(): unknown
}

/**
 * Kept outside the component, so the entries and their functions stay the same between renders.
 * The title doubles as the React key and must therefore be unique in the list.
 */
const entries: ChargingEntry[] = [
  {
    title: '充电订单',
    description: '查看借出和归还的充电宝',
    open: () => openAsMember(() => nav.navigateTo('@/qv/toBattery/orders')),
  },
  { title: '我的卡券', description: '充电券和其他优惠券都在这里', open: () => openAsMember(goToCardbag) },
  {
    title: '附近门店',
    description: '任意门店都可以借，也可以归还',
    open: () => nav.navigateTo('@/qv/nearByStore/index'),
  },
]

/** Everything about the power banks in one list. */
export default function ChargingCenterPage() {
  return (
    <BasePage title="充电中心" backgroundColor={colors.page}>
      <View style={styles.list}>
        {entries.map((entry) => (
          <Entry key={entry.title} {...entry} />
        ))}
      </View>
    </BasePage>
  )
}

/**
 * A component of its own, because useOneAtATime is a hook and can't be called inside the map of
 * the page. This also gives each entry its own guard against repeated presses.
 */
function Entry({ title, description, open }: ChargingEntry) {
  const press = useOneAtATime(open)
  return (
    <Pressable role="link" aria-label={title} onPress={press} style={styles.entry}>
      <View style={styles.words}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.description}>{description}</Text>
      </View>
      <SettingArrow />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  list: { padding: ypx(10), gap: ypx(10) },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: ypx(16),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  words: { flex: 1, gap: ypx(4) },
  title: { fontSize: ypx(16), fontWeight: '600', color: colors.text },
  description: { fontSize: ypx(12), color: colors.brand },
})
