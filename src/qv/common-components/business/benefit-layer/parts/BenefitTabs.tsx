/*
 * Draws the tab bar of the benefit layer from the tabs that getVisibleTabs finds in the data. The
 * bar keeps no selection of its own: the active tab comes in as a prop and a press just reports
 * its key.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { type BenefitData, getVisibleTabs } from '@/qv/common-components/business/benefit/benefitDataModel'
import { BENEFIT_TAB_LABELS, type BenefitTabKey } from '@/qv/common-components/business/benefit/constants'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

interface BenefitTabsProps {
  benefitData: BenefitData
  activeTab: BenefitTabKey
  /**
   * Also called for a press on the tab that is already active.
   */
  onChange(tab: BenefitTabKey): void
}

export function BenefitTabs({ benefitData, activeTab, onChange }: BenefitTabsProps) {
  // Read on each render and not fixed in the style sheet. The same colour fills the badge and the
  // active tab's mark.
  const primary = { backgroundColor: ThemeColorManager.getPrimaryColor() }
  // A badge needs a count above zero: 3 reads 3张, and 0 draws no bubble.
  return (
    <View role="tablist" style={styles.bar}>
      {getVisibleTabs(benefitData).map(({ key, badgeCount }) => (
        <Pressable
          key={key}
          role="tab"
          aria-selected={key === activeTab}
          style={styles.tab}
          onPress={() => onChange(key)}
        >
          <View>
            <Text style={[styles.label, key === activeTab && styles.active]}>{BENEFIT_TAB_LABELS[key]}</Text>
            {badgeCount > 0 && <Text style={[styles.bubble, primary]}>{badgeCount}张</Text>}
          </View>
          <View style={[styles.mark, key === activeTab && primary]} />
        </Pressable>
      ))}
    </View>
  )
}

/**
 * At 25% a tab keeps its width however few are visible, and four fill the bar. The mark takes up
 * its height on inactive tabs too, where it just has no colour, so labels do not jump on a change.
 * The bubble starts at the label's right end and needs nowrap, as hardly any width is left for it
 * there.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    height: rpx(94),
    marginBottom: rpx(12),
    marginLeft: rpx(4),
    marginRight: rpx(24),
  },
  tab: { width: '25%', alignItems: 'center', justifyContent: 'flex-end', gap: rpx(8) },
  label: { fontSize: rpx(30), lineHeight: rpx(42), color: '#616161' },
  active: { fontWeight: '500', color: '#111111' },
  mark: { width: rpx(48), height: rpx(8), borderRadius: rpx(4) },
  bubble: {
    position: 'absolute',
    top: -rpx(25),
    left: '100%',
    marginLeft: -rpx(4),
    paddingHorizontal: rpx(8),
    borderRadius: rpx(15),
    borderBottomLeftRadius: 0,
    fontSize: rpx(20),
    lineHeight: rpx(30),
    color: colors.surface,
    whiteSpace: 'nowrap',
  },
})
