/*
 * Shows a sheet with the diner's earlier orders and lets each be ordered again. A parent calls
 * openAction through the ref; the orders are then fetched, kept in state, and only afterwards does
 * the sheet slide up, so it never opens on an empty list. A tap on an entry's button passes that
 * entry to repeatOrder, whose result decides whether the sheet closes or stays for another try.
 * The isRepeated ref carries that result to the close handler, which reports a close only when no
 * order was repeated.
 */
import { Tdsdk } from '@table/tracking/Tdsdk'
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { CachedImage } from '@/platform/components/CachedImage'
import { useOneAtATime } from '@/platform/oneAtATime'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { type HistoryEntry, historyOrders, repeatOrder } from './historyOrderClick'

export interface HistoryOrdersHandle {
  openAction(): void
}

/** What the diner ordered at tables before, each to be ordered again with one tap. */
export function HistoryOrders({ ref }: { ref?: Ref<HistoryOrdersHandle> }) {
  const layer = useRef<SlideUpLayerHandle>(null)
  // A ref and not state, because onClose has to read the value set just before closeAction,
  // without waiting for a render.
  const isRepeated = useRef(false)
  const [entries, setEntries] = useState<HistoryEntry[]>([])

  // An empty result ends here without a message, since historyOrders has already shown a toast
  // both for a failure and for an empty history. The entries of an earlier opening are replaced on
  // each successful load.
  const open = useOneAtATime(async () => {
    const found = await historyOrders()
    if (found.length === 0) return
    setEntries(found)
    // Reset on each opening; otherwise a repeat made in an earlier opening would keep the next
    // plain close from being reported.
    isRepeated.current = false
    layer.current?.openAction()
  })
  // The empty dependency list keeps the handle from the first render. That does no harm, as the
  // function behind it touches only refs, a state setter and imports, none of which go stale.
  useImperativeHandle(ref, () => ({ openAction: () => void open() }), [])

  return (
    <SlideUpLayer
      ref={layer}
      onClose={() => isRepeated.current || Tdsdk.onEvent('historicalorders_close_click')}
    >
      <View style={styles.sheet}>
        <Text accessibilityRole="header" style={styles.title}>
          历史订单
        </Text>
        <ScrollView style={styles.list} showsVerticalScrollIndicator={false}>
          {entries.map((entry) => (
            <Entry
              key={entry.orderId}
              entry={entry}
              onRepeat={async () => {
                // The flag must be set before closeAction, because onClose reads it. Any result
                // that is not truthy counts as not repeated, so the sheet stays open and a later
                // close is reported.
                isRepeated.current = Boolean(await repeatOrder(entry))
                if (isRepeated.current) layer.current?.closeAction()
              }}
            />
          ))}
        </ScrollView>
      </View>
    </SlideUpLayer>
  )
}

/**
 * One order: date and total above, pictures and button below. Only the first four lines get a
 * picture, so an order of six lines shows four and no sign of the other two. The place is part of
 * the picture's key because the same linkId can stand in an order twice. A quantity is written on
 * a picture only from 2 up.
 */
function Entry({ entry, onRepeat }: { entry: HistoryEntry; onRepeat(): void }) {
  const { orderDate, totalFee, items } = entry
  const date = formatTime(orderDate, 'yyyy.MM.dd hh:mm')
  return (
    <View style={styles.entry}>
      <View style={styles.row}>
        <Text style={styles.date}>{date}</Text>
        <Text style={styles.total}>¥{yuan(totalFee)}</Text>
      </View>
      <View style={styles.row}>
        <View style={styles.pictures}>
          {items.slice(0, 4).map(({ linkId, imageName, quantity }, place) => (
            <View key={`${linkId}_${place}`}>
              <CachedImage source={{ uri: imageName }} style={styles.picture} />
              {quantity > 1 && <Text style={styles.quantity}>×{quantity}</Text>}
            </View>
          ))}
        </View>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`再来一单 ${date}`}
          style={styles.button}
          onPress={onRepeat}
        >
          <Text style={styles.buttonText}>再来一单</Text>
        </Pressable>
      </View>
    </View>
  )
}

/**
 * The list does not grow, so a short history gives a low sheet, while a long one stops at the
 * maximum height and scrolls.
 */
const styles = StyleSheet.create({
  sheet: {
    maxHeight: ypx(480),
    paddingHorizontal: ypx(16),
    paddingBottom: ypx(16) + screen.iphoneXBottomHolderHeight,
    borderTopLeftRadius: ypx(16),
    borderTopRightRadius: ypx(16),
    backgroundColor: colors.page,
  },
  title: {
    textAlign: 'center',
    lineHeight: ypx(52),
    fontSize: ypx(17),
    fontWeight: '600',
    color: colors.text,
  },
  list: { flexGrow: 0 },
  entry: {
    gap: ypx(10),
    marginBottom: ypx(10),
    padding: ypx(12),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  date: { fontSize: ypx(13), color: colors.textSoft },
  total: { fontSize: ypx(15), fontWeight: '600', color: colors.text },
  pictures: { flexDirection: 'row', gap: ypx(6) },
  picture: { width: ypx(48), height: ypx(48), borderRadius: ypx(6), backgroundColor: colors.page },
  quantity: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    paddingHorizontal: ypx(3),
    borderRadius: ypx(4),
    fontSize: ypx(10),
    color: colors.surface,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  button: {
    paddingHorizontal: ypx(12),
    paddingVertical: ypx(7),
    borderRadius: ypx(15),
    backgroundColor: colors.brand,
  },
  buttonText: { fontSize: ypx(13), color: colors.surface },
})
