/*
 * Asks in a centred card which of several stores is meant. The first is selected from the start,
 * and a tap in the list changes only the local state until the confirm button passes it to
 * onConfirm. The way back and the other button both call onGoStorePage, which reports no store.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { StoreBar } from './StoreBar'
import { StoreModalWrapper } from './StoreModalWrapper'
import { StoreScrollList } from './StoreScrollList'

interface StoreQvPopupProps {
  /** The one that was tapped comes first. */
  stores: StoreRecord[]
  onConfirm(store: StoreRecord): void
  onGoStorePage(): void
}

/** Where stores lie close together, the customer says which one is meant. */
export function StoreQvPopup({ stores, onConfirm, onGoStorePage }: StoreQvPopupProps) {
  // An empty list would leave this undefined; useStorePage opens the popup only with more than one
  // neighbour.
  const [selected, setSelected] = useState(stores[0])
  return (
    <StoreModalWrapper onBack={onGoStorePage}>
      <View style={styles.card}>
        <Text role="heading" style={styles.title}>
          请确认门店
        </Text>
        <StoreScrollList stores={stores} selectedStore={selected} onItemPressed={setSelected} />
        <StoreBar onGoStorePage={onGoStorePage} onPress={() => onConfirm(selected)} />
      </View>
    </StoreModalWrapper>
  )
}

const styles = StyleSheet.create({
  card: { width: ypx(287), minHeight: ypx(386), borderRadius: ypx(12), backgroundColor: colors.surface },
  title: { fontSize: ypx(18), lineHeight: ypx(64), color: '#333', textAlign: 'center' },
})
