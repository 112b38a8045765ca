/*
 * Lays the store cards in a horizontal row that snaps to the middle, and tells the parent which
 * card is there. Scrolling turns the offset into an index, and a new index is reported without the
 * picker; pressing a card reports it with the picker. The parent can scroll the row through the
 * handle.
 */
import { type Ref, useImperativeHandle, useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { isFavorite, updateFavorite, useFavorites } from '@/common/storesModules/services/favorites'
import { envUtils } from '@/common/storesModules/utils/envUtils'
import { tdsdkHelper } from '@/common/storesModules/utils/tdsdkHelper'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { cardWidth, MapStoreCard } from './MapStoreCard'

export interface SwiperHandle {
  show(index: number): void
}

interface MapStoreSwiperProps {
  ref?: Ref<SwiperHandle>
  stores: StoreRecord[]
  /** Without `openPicker` the card has only come to the middle. */
  onStoreItemPressed(report: { store: StoreRecord; openPicker: boolean }): void
}

const gap = ypx(8)
/**
 * Distance between the starts of two neighbouring cards. If ypx left numbers as they are, it would
 * be 338: an offset of 500 gives 1.48 and so card 1, while 520 gives 1.54 and so card 2.
 */
const step = cardWidth + gap

function collect(store: StoreRecord) {
  tdsdkHelper.onEvent('stores_map_collect_click')
  void updateFavorite(store)
}

export function MapStoreSwiper({ ref, stores, onStoreItemPressed }: MapStoreSwiperProps) {
  const row = useRef<ScrollView>(null)
  // A ref, since a change of card needs no redraw here. It starts at 0, so the first card is not
  // reported until another one has been.
  const current = useRef(0)
  // Nothing is taken from the hook's result; isFavorite is a plain call, so the hearts change only
  // when this component renders again.
  useFavorites()
  useImperativeHandle(ref, () => ({
    show: (index) => row.current?.scrollTo({ x: index * step, animated: false }),
  }))

  // Scroll events repeat the same index many times, and pulling past an end can give -1 or the
  // list's length; both cases stop here, as does an empty list.
  function changeIndex(index: number) {
    if (index === current.current || !stores[index]) return
    current.current = index
    onStoreItemPressed({ store: stores[index], openPicker: false })
  }

  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={50}
      style={styles.swiper}
      contentContainerStyle={styles.cards}
      onScroll={({ nativeEvent }) => changeIndex(Math.round(nativeEvent.contentOffset.x / step))}
    >
      {stores.map((store) => (
        <View key={store.storecode} style={styles.slide}>
          <MapStoreCard
            store={store}
            isLiked={isFavorite(store)}
            onPress={() => onStoreItemPressed({ store, openPicker: true })}
            onCollect={() => collect(store)}
          />
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  swiper: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: ypx(12) + envUtils.bottomSafeAreaHeight(),
    scrollSnapType: 'x mandatory',
  },
  cards: { gap, paddingVertical: ypx(8), paddingHorizontal: (ypx(375) - cardWidth) / 2 },
  slide: { scrollSnapAlign: 'center' },
})
