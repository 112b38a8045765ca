/*
 * Draws stores as a scrolling group of radio rows. It holds no selection itself: a tap reports the
 * row's store, and the mark moves once the parent passes that store back as selectedStore.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { distanceOf } from '@/common/storesModules/card/storeTexts'
import { Icon } from '@/common/storesModules/components/Icon'
import type { StoreRecord } from '@/qv/stores/core/wire'

interface StoreScrollListProps {
  stores: StoreRecord[]
  selectedStore: StoreRecord
  onItemPressed(store: StoreRecord): void
}

export function StoreScrollList({ stores, selectedStore, onItemPressed }: StoreScrollListProps) {
  return (
    <ScrollView role="radiogroup" style={styles.list}>
      {stores.map((store, index) => {
        // Matched by storecode, so selectedStore may be a different object from the one in the
        // list.
        const isChosen = store.storecode === selectedStore.storecode
        // The index keeps the keys apart if a storecode occurs twice: A and A become A_0 and A_1.
        return (
          <Pressable
            key={`${store.storecode}_${index}`}
            role="radio"
            aria-label={store.storename}
            aria-checked={isChosen}
            style={styles.row}
            onPress={() => onItemPressed(store)}
          >
            <Icon
              type={isChosen ? 'checked' : 'unchecked'}
              size={20}
              color={isChosen ? colors.brand : '#ccc'}
            />
            <View style={styles.texts}>
              <Text style={styles.name} numberOfLines={1}>
                {store.storename}
              </Text>
              <Text style={styles.faint} numberOfLines={2}>
                {store.address}
              </Text>
            </View>
            <Text style={styles.faint}>{distanceOf(store)}</Text>
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

/**
 * The fixed height without growth makes longer lists scroll inside the card, so the buttons
 * beneath keep their place.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0, height: ypx(252), marginBottom: ypx(10) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(10),
    marginHorizontal: ypx(15),
    paddingVertical: ypx(12),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  texts: { flex: 1, gap: ypx(4) },
  name: { fontSize: ypx(15), fontWeight: '500', color: '#333' },
  faint: { fontSize: ypx(12), color: colors.textFaint },
})
