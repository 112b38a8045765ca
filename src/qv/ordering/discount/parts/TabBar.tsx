import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { KIT_RED } from '@/qv/common-components/common/commonComponentsConstants'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { calculate_bubble, TAB_TITLES, type TabKey } from '@/qv/ordering/discount/tabs'
import type { CouponInfo } from '@/qv/ordering/state/cart/coupons'

interface TabBarProps {
  tabs: TabKey[]
  current: TabKey
  couponInfo: CouponInfo
  onChange(tab: TabKey): void
}

function bubbleOf(tab: TabKey, { vCertificateList, receiveCertificateList }: CouponInfo) {
  if (tab !== 'v_certificate' && tab !== 'receive_certificate') return undefined
  const list = tab === 'v_certificate' ? vCertificateList : receiveCertificateList
  return calculate_bubble(tab, list, DataControl.getValue('coupon_configs')?.[tab]?.name)
}

export function TabBar({ tabs, current, couponInfo, onChange }: TabBarProps) {
  const backgroundColor = ThemeColorManager.getPrimaryColor()
  return (
    <View role="tablist" style={styles.bar}>
      {tabs.map((tab) => {
        const bubble = bubbleOf(tab, couponInfo)
        return (
          <Pressable
            key={tab}
            role="tab"
            aria-label={TAB_TITLES[tab]}
            aria-selected={tab === current}
            style={styles.tab}
            onPress={() => onChange(tab)}
          >
            {!!bubble && (
              <Text numberOfLines={1} style={styles.bubble}>
                {bubble}
              </Text>
            )}
            <Text style={[styles.title, tab === current && styles.current]}>{TAB_TITLES[tab]}</Text>
            <View style={[styles.mark, tab === current && { backgroundColor }]} />
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', paddingHorizontal: rpx(12) },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', height: rpx(92) },
  title: { fontSize: rpx(28), lineHeight: rpx(44), color: colors.textSoft },
  current: { fontWeight: '600', color: '#111111' },
  mark: { width: rpx(40), height: rpx(6), marginTop: rpx(6), marginBottom: rpx(4), borderRadius: rpx(3) },
  bubble: {
    paddingHorizontal: rpx(10),
    borderRadius: rpx(14),
    borderBottomLeftRadius: rpx(2),
    backgroundColor: KIT_RED,
    fontSize: rpx(18),
    lineHeight: rpx(28),
    color: '#FFFFFF',
  },
})
