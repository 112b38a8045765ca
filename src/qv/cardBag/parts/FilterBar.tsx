import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { FILTER_TAGS } from '@/qv/cardBag/constants'
import { useWallet } from '@/qv/cardBag/state'
import { selectFilterTag } from '@/qv/cardBag/walletService'

/** Narrows the list to the coupons of one way to order. */
export function FilterBar() {
  const filters = useWallet('filterList')
  const selected = useWallet('filterTag')
  const isEmpty = useWallet('couponList').length === 0 && selected === FILTER_TAGS.ALL
  if (filters.length === 0 || isEmpty) return null
  return (
    <ScrollView
      horizontal
      role="radiogroup"
      aria-label="筛选"
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.row}
    >
      {filters.map(({ tagKey, tagName }) => {
        const isSelected = tagKey === selected
        return (
          <Pressable
            key={tagKey}
            role="radio"
            aria-checked={isSelected}
            style={[styles.chip, isSelected && styles.selected]}
            onPress={() => !isSelected && selectFilterTag(tagKey)}
          >
            <Text style={[styles.text, isSelected && styles.selectedText]}>{tagName}</Text>
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  bar: { flexGrow: 0, backgroundColor: colors.surface },
  row: { gap: ypx(8), paddingHorizontal: ypx(10), paddingTop: ypx(10), paddingBottom: ypx(10) },
  chip: {
    minWidth: ypx(58),
    height: ypx(28),
    paddingHorizontal: ypx(14),
    borderRadius: ypx(14),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#f5f5f5',
  },
  selected: { backgroundColor: colors.brandPale },
  text: { fontSize: ypx(13), color: '#555' },
  selectedText: { fontWeight: '500', color: colors.kitRed },
})
