import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { entries, type MyEntry } from '@/qv/myHome/entries'
import type { MemberAssets } from '@/qv/myHome/wire'
import { EntryArea } from './EntryArea'
import { MyIcon, type MyIconName } from './icons'

/** The two ways that members take most. */
export function OrderAndCoupons({ assets }: { assets?: MemberAssets }) {
  const coupons = assets?.coupons === undefined ? '点餐更划算' : `${assets.coupons}张可用`
  return (
    <View style={styles.pair}>
      <Large entry={entries.myOrder} icon="order" hint={entries.myOrder.subtitle} />
      <Large entry={entries.myCoupon} icon="coupon" hint={coupons} />
    </View>
  )
}

function Large({ entry, icon, hint }: { entry: MyEntry; icon: MyIconName; hint: string }) {
  return (
    <EntryArea entry={entry} hint={hint} style={styles.large}>
      <View style={styles.largeWords}>
        <Text style={styles.largeTitle}>{entry.title}</Text>
        <Text numberOfLines={1} style={styles.hint}>
          {hint}
        </Text>
      </View>
      <View style={styles.disc}>
        <MyIcon name={icon} size={22} color={colors.brand} />
      </View>
    </EntryArea>
  )
}

const common: [MyEntry, MyIconName][] = [
  [entries.myCode, 'code'],
  [entries.myScan, 'scan'],
  [entries.myCustomerService, 'service'],
  [entries.mySetting, 'settings'],
]

export function CommonFunctions() {
  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" style={styles.title}>
        常用功能
      </Text>
      <View style={styles.row}>
        {common.map(([entry, icon]) => (
          <EntryArea key={entry.title} entry={entry} style={styles.item}>
            <View style={styles.icon}>
              <MyIcon name={icon} size={26} />
            </View>
            <Text style={styles.label}>{entry.title}</Text>
          </EntryArea>
        ))}
      </View>
    </View>
  )
}

const card = { marginTop: ypx(10), borderRadius: ypx(12), backgroundColor: colors.surface }

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: ypx(10), marginHorizontal: ypx(10) },
  large: {
    ...card,
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(75),
    paddingHorizontal: ypx(14),
  },
  largeWords: { flex: 1, gap: ypx(4) },
  largeTitle: { fontSize: ypx(16), fontWeight: '600', color: colors.text },
  hint: { fontSize: ypx(11), color: colors.textFaint },
  disc: {
    width: ypx(40),
    height: ypx(40),
    borderRadius: ypx(20),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.brandPale,
  },
  block: { ...card, height: ypx(103), marginHorizontal: ypx(10) },
  title: {
    marginTop: ypx(12),
    marginLeft: ypx(14),
    fontSize: ypx(14),
    fontWeight: '500',
    color: colors.text,
  },
  row: { flexDirection: 'row', justifyContent: 'center', marginTop: ypx(4) },
  item: { width: ypx(88), height: ypx(60), alignItems: 'center', justifyContent: 'center' },
  icon: { width: ypx(36), height: ypx(36), alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: ypx(12), color: colors.text },
})
