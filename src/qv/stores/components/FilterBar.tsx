import { ScrollView, StyleSheet } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import type { StoreLabel } from '@/qv/stores/core/wire'
import { TextButton } from './TextButton'

interface FilterBarProps {
  items?: StoreLabel[]
  selectedFilter?: StoreLabel
  /** With nothing when the filter is taken off. */
  onFilter(label?: StoreLabel): void
}

/** What a store may offer, to narrow a list by. */
export function FilterBar({ items = [], selectedFilter, onFilter }: FilterBarProps) {
  if (items.length === 0) return null
  return (
    <ScrollView
      // Other labels begin at the row's start.
      key={items.map(({ labelCode }) => labelCode).join()}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.band}
      contentContainerStyle={styles.row}
    >
      {items.map((label) => {
        const active = label.labelCode === selectedFilter?.labelCode
        return (
          <TextButton
            plain
            key={label.labelCode}
            title={label.labelName}
            active={active}
            onPress={() => onFilter(active ? undefined : label)}
          />
        )
      })}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  band: { flexGrow: 0, flexShrink: 0 },
  row: { gap: ypx(8), paddingHorizontal: ypx(12), paddingTop: ypx(10) },
})
