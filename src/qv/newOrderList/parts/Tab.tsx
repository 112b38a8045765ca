import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { tracker } from '@/common/tracking/tracker'
import { kxMap } from '@/qv/newOrderList/constants'
import { getOrder } from '@/qv/newOrderList/state/loading'
import { useOrderList } from '@/qv/newOrderList/state/slice'
import { trackOrderListEvent } from '@/qv/newOrderList/tracking'
import type { TabRecord } from '@/qv/newOrderList/wire'

function choose({ tabName, tabType }: TabRecord, tabIndex: number) {
  trackOrderListEvent('myorder_primarytype_click', { message: tabName })
  tracker.adClickedWithObject({ id: 'orderlist', positionId: `orderlist_${kxMap[tabType]}` })
  getOrder({ tabIndex })
}

function OneTab({ tab, index, isActive }: { tab: TabRecord; index: number; isActive: boolean }) {
  return (
    <Pressable
      role="tab"
      aria-selected={isActive}
      onPress={() => isActive || choose(tab, index)}
      style={styles.tab}
    >
      {/* The unseen bold copy keeps the tab as wide as it is when active. */}
      <Text aria-hidden style={[styles.label, styles.active, styles.unseen]}>
        {tab.tabName}
      </Text>
      <Text style={[styles.label, styles.seen, isActive && styles.active]}>{tab.tabName}</Text>
      {isActive && <View style={styles.bar} />}
    </Pressable>
  )
}

export function Tab() {
  const [tabs, selected, showCache] = [
    useOrderList('cmsTab'),
    useOrderList('selectTab'),
    useOrderList('showCache'),
  ]
  const { onlyOneTabShow } = useOrderList('pageParams')
  return (
    <>
      {showCache && (
        <Text role="alert" style={styles.warning}>
          当前网络状况不佳，数据更新可能有延迟，敬请谅解～
        </Text>
      )}
      {(onlyOneTabShow || tabs.length > 1) && (
        <View role="tablist" style={styles.row}>
          {tabs.map((tab, index) => (
            <OneTab key={tab.tabName} tab={tab} index={index} isActive={index === selected} />
          ))}
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  warning: {
    paddingVertical: rpx(14),
    backgroundColor: '#ff8f1f',
    color: colors.surface,
    fontSize: rpx(24),
    textAlign: 'center',
  },
  row: { height: rpx(84), flexDirection: 'row', paddingHorizontal: rpx(8) },
  tab: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  label: { color: colors.textSoft, fontSize: rpx(30) },
  active: { color: colors.brand, fontWeight: 'bold' },
  unseen: { visibility: 'hidden' },
  seen: { position: 'absolute' },
  bar: {
    position: 'absolute',
    bottom: rpx(8),
    width: rpx(36),
    height: rpx(6),
    borderRadius: rpx(3),
    backgroundColor: colors.brand,
  },
})
