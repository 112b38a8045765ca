import { useEffect, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'
import { type TabRecord, useTabSelectedItem, useWallet } from '@/qv/cardBag/state'
import { TabContainer, type TabContainerHandle } from '@/qv/cardBag/tab-kit/TabContainer'
import { TabHeader } from '@/qv/cardBag/tab-kit/TabHeader'
import { ANIMATION_DURATION } from '@/qv/cardBag/tab-kit/tabRules'
import { switchBrandTab } from '@/qv/cardBag/walletService'

/** One tab for each brand whose coupons the member may have. */
export function BrandTabs() {
  const tabs = useWallet('tabConfig')
  const selected = useTabSelectedItem()
  const container = useRef<TabContainerHandle>(null)
  const index = selected ? tabs.indexOf(selected) : 0
  // The wallet itself may show another tab, and tabs may go.
  useEffect(() => container.current?.switchTo(index), [index])
  if (tabs.length === 0) return <View style={styles.bar} />
  return (
    <TabContainer
      ref={container}
      tabs={tabs}
      initialIndex={index}
      style={styles.bar}
      onChange={(next) => {
        if (next !== index) void switchBrandTab(tabs[next].subBrandId)
      }}
    >
      <TabHeader<TabRecord>
        nameOf={({ label }) => label}
        renderItem={(tab, isActive) => <BrandTab tab={tab} isActive={isActive} />}
      />
    </TabContainer>
  )
}

function BrandTab({ tab, isActive }: { tab: TabRecord; isActive: boolean }) {
  const { id, label, popTag, edge, backgroundColor } = tab
  return (
    <View style={styles.tab}>
      <View style={{ width: ypx(id === 1 ? 10 : 4), minHeight: ypx(15) }} />
      <View style={styles.name}>
        <Text
          numberOfLines={1}
          style={[styles.label, isActive && [styles.active, { color: backgroundColor }]]}
        >
          {label}
        </Text>
        <View
          style={[
            styles.line,
            transition('opacity', ANIMATION_DURATION.TAB_SWITCH),
            { backgroundColor, opacity: +isActive },
          ]}
        />
      </View>
      <View>
        <View style={styles.popRow}>
          {popTag && (
            <View style={styles.pop}>
              <Text style={styles.popText}>{popTag}</Text>
            </View>
          )}
        </View>
        <Text style={[styles.badge, isActive && [styles.activeBadge, { color: backgroundColor }]]}>
          {edge || ' '}
        </Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { height: ypx(44), justifyContent: 'flex-end', backgroundColor: colors.surface },
  tab: { flexDirection: 'row', alignItems: 'flex-end', height: ypx(44), paddingBottom: ypx(8) },
  name: { alignItems: 'center' },
  label: { marginBottom: ypx(2), fontSize: ypx(15), lineHeight: ypx(20), fontWeight: '500', color: '#333' },
  active: { fontWeight: '600' },
  popRow: { height: ypx(13), paddingLeft: ypx(1) },
  pop: {
    alignSelf: 'flex-start',
    height: ypx(13),
    paddingHorizontal: ypx(2),
    borderTopLeftRadius: ypx(6),
    borderTopRightRadius: ypx(4),
    borderBottomRightRadius: ypx(4),
    backgroundColor: '#e40030',
  },
  popText: { fontSize: ypx(9), lineHeight: ypx(13), fontWeight: '700', color: colors.surface },
  badge: { minHeight: ypx(15), marginLeft: ypx(2), marginBottom: ypx(2), fontSize: ypx(12), color: '#888' },
  activeBadge: { fontWeight: '500' },
  line: { position: 'absolute', bottom: ypx(-5), width: ypx(22), height: ypx(3), borderRadius: ypx(2) },
})
