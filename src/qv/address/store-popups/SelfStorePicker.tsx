import { useEffect, useRef, useState } from 'react'
import { ActivityIndicator, type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { SelfStore } from '@/qv/ordering/services/selfStoreList'
import { hasBookableTime } from '@/qv/ordering/state/store/showInfos'
import type { PopupControls } from '@/qv/ordering-shared/popups/Popup'
import { isStillOpen } from '@/qv/ordering-shared/popups/popLayers'
import { PopupHeader } from '@/qv/stores/components/PopupHeader'
import { SecondTabs } from '@/qv/stores/components/SecondTabs'
import { storesUtils } from '@/qv/stores/core/storesUtils'
import { kxEvent } from '@/qv/stores/core/tracking'
import { AddressBookingItem } from './AddressBookingItem'
import { computeAdaptivePopupHeight, computeBubbleVisible, computeNextScrollTop } from './adaptiveHeight'
import { MoreStoresBubble } from './MoreStoresBubble'
import { SelfStoreCard } from './SelfStoreCard'
import { StoreEmpty } from './StoreEmpty'
import {
  type Product,
  type SelfStoreParams,
  submitStoreChoice,
  trackedOf,
  trackStoreSelection,
} from './selfStoreChoice'
import { useSelfStores } from './useSelfStores'

const maxPopupHeight = Math.round(screen.height * 0.8)

const takesBookingsOnly = (store: SelfStore) =>
  storesUtils.isClosed(store) && hasBookableTime(store.bookingMerge?.bookingArr)

/** Lets the customer pick among the stores that deliver to their address. */
export default function SelfStorePicker(props: SelfStoreParams & PopupControls) {
  const { info, headerTitle = '选择配送餐厅', requireConfirm, adaptiveHeight } = props
  const list = useSelfStores(props)
  const scroller = useRef<ScrollView>(null)
  const [headHeight, setHeadHeight] = useState(0)
  const [contentHeight, setContentHeight] = useState(0)
  const [scrollTop, setScrollTop] = useState(0)
  const sizes = { contentHeight, containerHeight: headHeight && maxPopupHeight - headHeight, scrollTop }
  const fitted = computeAdaptivePopupHeight({
    maxPopupHeight,
    maxContainerHeight: sizes.containerHeight,
    contentHeight,
  })

  const [params] = useState(() => trackedOf(props, info.stype))
  useEffect(
    () => kxEvent('overlappingmerchantsfloating_page', { eventType: 'onPageEvent', params }),
    [params],
  )

  const choose = useOneAtATime(async (store: SelfStore, product?: Product) => {
    trackStoreSelection(store, product, props, list.tabname)
    const settled = await submitStoreChoice(store, product, props).catch(() => undefined)
    if (settled && isStillOpen(props.name)) props.onConfirm(settled.record, settled.callNext)
  })

  const hasScrolled = useRef(false)
  function onToLayout({ nativeEvent }: LayoutChangeEvent) {
    if (!hasScrolled.current)
      scroller.current?.scrollTo({ y: nativeEvent.layout.y - ypx(10), animated: false })
    hasScrolled.current = true
  }

  function showTab(index: number) {
    hasScrolled.current = true
    list.onSecondTabClick(index)
    scroller.current?.scrollTo({ y: 0, animated: false })
  }

  return (
    <View style={[styles.popup, { height: adaptiveHeight ? fitted || undefined : maxPopupHeight }]}>
      <View onLayout={({ nativeEvent }) => setHeadHeight(nativeEvent.layout.height)}>
        <PopupHeader
          title={headerTitle}
          subtitle={list.storeList.length > 0 ? '不同餐厅的餐品、价格与送达时间可能不同' : undefined}
          onClose={props.onClose}
        />
        {list.displaySecondTabs.length > 1 && (
          <SecondTabs tabs={list.displaySecondTabs} current={list.currentSecondTab} onPress={showTab} />
        )}
      </View>
      <ScrollView
        ref={scroller}
        style={props.selfStoreList.length > 0 && styles.list}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        onContentSizeChange={(_, height) => setContentHeight(height)}
        onScroll={({ nativeEvent: { contentOffset } }) => {
          setScrollTop(contentOffset.y)
          if (contentOffset.y + 1.5 * sizes.containerHeight > contentHeight) void list.loadMoreStores()
        }}
      >
        {props.selfStoreList.length === 0 && <StoreEmpty />}
        {list.isEmptyYet && <ActivityIndicator color={colors.textFaint} style={styles.waiting} />}
        {list.storeList.map((store) => {
          const isCurrent = !requireConfirm && store.storeCode === info.storeCode
          return (
            <View
              key={store.storeCode}
              onLayout={isCurrent && list.currentIndex > 1 ? onToLayout : undefined}
            >
              {takesBookingsOnly(store) && !isCurrent ? (
                <AddressBookingItem item={store} onClickBooking={() => choose(store)} />
              ) : (
                <SelfStoreCard
                  store={store}
                  isCurrent={isCurrent}
                  onPress={(product) => choose(store, product)}
                />
              )}
            </View>
          )
        })}
      </ScrollView>
      <MoreStoresBubble
        visible={computeBubbleVisible(sizes)}
        onPress={() => scroller.current?.scrollTo({ y: computeNextScrollTop(sizes) })}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  popup: { flexShrink: 1, maxHeight: maxPopupHeight, ...transition('height', 200) },
  list: { backgroundColor: colors.page },
  content: {
    gap: ypx(10),
    paddingTop: ypx(10),
    paddingHorizontal: ypx(12),
    paddingBottom: ypx(12) + screen.iphoneXBottomHolderHeight,
  },
  waiting: { height: ypx(90) },
})
