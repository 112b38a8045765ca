import type { CollectOrderTab } from '@table/state/orders/slice'
import { useEffect, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, type View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { elementOf } from '@/platform/element'
import { CollectOrderTabText } from './CollectOrderTabText'
import {
  gapOf,
  shouldPlaceOverIconInFirstLine,
  shouldPlayDiffAmountAnimation,
  shouldUseActiveTabBackground,
  shouldUseLevelTabStyle,
} from './collectTabs'

interface CollectOrderTabsProps {
  collectList: CollectOrderTab[]
  collectOrderCurIndex: number
  onChange(tab: CollectOrderTab): void
}

/** What a little more would reach. The current goal stays in view. */
export function CollectOrderTabs({ collectList, collectOrderCurIndex, onChange }: CollectOrderTabsProps) {
  return (
    <ScrollView
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.tabs}
    >
      {collectList.map((tab) => {
        const isCurrent = String(collectOrderCurIndex) === tab.type
        return (
          <Tab
            key={tab.type}
            tab={tab}
            isCurrent={isCurrent}
            look={[
              shouldUseLevelTabStyle(collectList, tab) && styles.level,
              shouldUseActiveTabBackground(collectList, tab, collectOrderCurIndex) && styles.current,
            ]}
            onPress={() => onChange(tab)}
          />
        )
      })}
    </ScrollView>
  )
}

interface TabProps {
  tab: CollectOrderTab
  isCurrent: boolean
  look: (object | false)[]
  onPress(): void
}

function Tab({ tab, isCurrent, look, onPress }: TabProps) {
  const tips = useAppSelector(({ orders }) => orders.collectOrderYellowTip)
  const { text, yuan } = gapOf(tab, tips)
  const isOver = text.length === 0
  const [before, setBefore] = useState({ yuan, jumps: 0 })
  if (before.yuan !== yuan)
    setBefore({
      yuan,
      jumps: before.jumps + Number(shouldPlayDiffAmountAnimation(tab, yuan, before.yuan)),
    })
  const view = useRef<View>(null)
  useEffect(() => {
    if (isCurrent) elementOf(view.current)?.scrollIntoView?.({ block: 'nearest', inline: 'center' })
  }, [isCurrent])
  return (
    <Pressable ref={view} role="tab" aria-selected={isCurrent} style={[styles.tab, look]} onPress={onPress}>
      <Text style={styles.name}>
        {tab.typeName}
        {shouldPlaceOverIconInFirstLine(tab, isOver) && <Text style={styles.reached}> 已满足</Text>}
      </Text>
      {!isOver ? (
        <CollectOrderTabText tabTextInner={text} jumps={before.jumps} />
      ) : (
        !tab.isLevelTab && <Text style={styles.reached}>已满足</Text>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  tabs: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: ypx(12),
    paddingHorizontal: ypx(12),
    paddingBottom: ypx(12),
  },
  tab: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: ypx(158),
    height: ypx(46),
    paddingHorizontal: ypx(8),
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: ypx(8),
    backgroundColor: 'rgba(255, 255, 255, 0.6)',
  },
  level: { backgroundColor: '#FBF1DF' },
  current: { borderColor: colors.kitRed, backgroundColor: colors.surface },
  name: { fontSize: ypx(14), fontWeight: '500', color: '#111111' },
  reached: { fontSize: ypx(12), color: '#2FA866' },
})
