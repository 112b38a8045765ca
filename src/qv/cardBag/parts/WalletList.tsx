import { memo, type RefObject, useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { eventCenter } from '@/platform/events'
import { CouponListItem } from '@/qv/cardBag/cards/CouponListItem'
import { setWallet, useTabSelectedItem, useWallet, wallet } from '@/qv/cardBag/state'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'
import { initialize } from '@/qv/cardBag/walletService'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import type { PositionMeasureHandle } from '@/qv/Interconnection/PositionMeasureView'
import { AboveTabs } from './AboveTabs'
import { BrandTabs } from './BrandTabs'
import { FilterBar } from './FilterBar'
import { BrandLoginPrompt, CouponEmptyView, LoadingCards, NetworkDelayTip } from './ListStates'
import { type Row, rowsOf } from './rows'

interface WalletListProps {
  ref: RefObject<FlatList<Row> | null>
  onUse(coupon: WalletCoupon): void
  onLogin(): unknown
}

const tabs: Row = { key: 'tabs', kind: 'tabs' }
const band: Row = { key: 'band', kind: 'band' }

/** Another brand's coupons are seen from the first one on: the list goes back to where its tabs stick. */
function useBackToTabs(list: RefObject<FlatList<Row> | null>) {
  const start = useRef<PositionMeasureHandle>(null)
  const end = useRef<PositionMeasureHandle>(null)
  const scrolled = useRef(0)
  const brand = useTabSelectedItem()?.subBrandId
  // biome-ignore lint/correctness/useExhaustiveDependencies: when another brand is chosen
  useEffect(() => {
    if (scrolled.current === 0) return
    const [top, tabs] = [start, end].map((mark) => mark.current?.getPositionInfo()?.top ?? 0)
    const offset = tabs - top
    if (scrolled.current > offset) list.current?.scrollToOffset({ offset, animated: false })
  }, [brand])
  return { start, end, scrolled }
}

/** The page's content: what the editors show, the tabs, which stay in sight, and the selected brand's coupons. */
export function WalletList({ ref, onUse, onLogin }: WalletListProps) {
  const list = useWallet('couponList')
  const overflow = useWallet('overflowData')
  const arrived = useWallet('topCouponInfo')
  const [openSlots, setOpenSlots] = useState<string[]>([])
  const { start, end, scrolled } = useBackToTabs(ref)
  const rows = useMemo(() => {
    const coupons = [...rowsOf(arrived, {}, []), ...rowsOf(list, overflow, openSlots)]
    return coupons.length > 0 ? [tabs, band, ...coupons] : [tabs]
  }, [arrived, list, overflow, openSlots])
  const renderItem = useCallback(
    ({ item }: { item: Row }) => {
      if (item.kind === 'coupon') return <CouponListItem data={item.coupon} onUse={onUse} />
      if (item.kind === 'tabs') return <Tabs />
      if (item.kind === 'band') return <Band />
      return (
        <Pressable
          role="button"
          style={styles.more}
          onPress={() => setOpenSlots((open) => [...open, item.slotId])}
        >
          <Text style={styles.moreText}>{`展开其余${item.count}张神券`}</Text>
        </Pressable>
      )
    },
    [onUse],
  )
  return (
    <FlatList
      ref={ref}
      aria-label="优惠券列表"
      data={rows}
      renderItem={renderItem}
      keyExtractor={({ key }) => key}
      ListHeaderComponent={<AboveTabs start={start} end={end} />}
      onScroll={({ nativeEvent }) => {
        scrolled.current = nativeEvent.contentOffset.y
      }}
      // The page's blocks count as the first row.
      stickyHeaderIndices={[1]}
      ListFooterComponent={<BelowCoupons isEmpty={rows.length === 1} onLogin={onLogin} />}
      // The tabs and as many coupons as a phone shows below them.
      initialNumToRender={6}
      maxToRenderPerBatch={4}
      windowSize={7}
      showsVerticalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  )
}

// The list draws its rows anew whenever it has measured some.
const Tabs = memo(() => (
  <View style={styles.tabs}>
    <BrandTabs />
    <FilterBar />
    <NetworkDelayTip />
  </View>
))

const downwards = { x1: 0, y1: 0, x2: 0, y2: 1 }

/** The brand's colour behind the first coupons. */
const Band = memo(() => {
  const { backgroundColor = colors.kitRed } = useTabSelectedItem() ?? {}
  const stops = [
    { offset: 0, color: backgroundColor, opacity: 0.15 },
    { offset: 1, color: backgroundColor, opacity: 0 },
  ]
  return (
    <View style={styles.bandPlace}>
      <LinearGradient stops={stops} axis={downwards} style={styles.band} />
    </View>
  )
})

/** What stands above the coupons has failed with them. The tabs come first; all that is waiting from the tap on. */
function openAnew() {
  setWallet({ loading: true })
  return initialize(wallet().pageParams, wallet().tabSelect)
}

function BelowCoupons({ isEmpty, onLogin }: { isEmpty: boolean; onLogin(): unknown }) {
  const tab = useTabSelectedItem()
  const isLogin = useWallet('nowBrandIsLogin')
  const isFailed = useWallet('isFailed')
  const isLoading = useWallet('loading')
  const isReady = useWallet('init')
  if (!isLogin) return <BrandLoginPrompt tab={tab} onLogin={onLogin} />
  if (isEmpty && (isLoading || !isReady)) return <LoadingCards />
  if (isFailed) return <LoadFailed text="优惠券没有加载出来，请检查网络" onRetry={openAnew} />
  return (
    <>
      {isEmpty && <CouponEmptyView />}
      <HistoryRow />
    </>
  )
}

function HistoryRow() {
  function open() {
    eventCenter.trigger('CARD_BAG_SKIP_NEXT_DID_SHOW_SET_STATE')
    void nav.navigateTo('@/qv/cardBag/history')
  }
  return (
    <Pressable role="button" style={styles.history} onPress={open}>
      <Text style={styles.historyText}>查看已使用、已过期的券 &gt;</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  list: {
    flex: 1,
    overscrollBehavior: 'none',
    /** What is brought into view stands above the notice. */
    scrollPaddingBottom: ypx(40) + screen.iphoneXBottomHolderHeight,
    backgroundColor: colors.page,
  },
  /** The last row can be brought above the notice. */
  content: { paddingBottom: ypx(40) },
  tabs: { backgroundColor: colors.surface },
  bandPlace: { height: ypx(12) },
  band: { position: 'absolute', top: 0, left: 0, right: 0, height: ypx(138) },
  more: { alignItems: 'center', marginBottom: ypx(10), paddingVertical: ypx(6) },
  moreText: { fontSize: ypx(13), lineHeight: ypx(16), color: '#777' },
  history: { alignSelf: 'center', marginTop: ypx(10), marginBottom: ypx(40), paddingHorizontal: ypx(20) },
  historyText: { fontSize: ypx(12), lineHeight: ypx(17), color: colors.textFaint },
})
