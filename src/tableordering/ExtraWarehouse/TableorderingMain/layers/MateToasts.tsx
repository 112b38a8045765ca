/*
 * Shows short messages about what others at the table are doing, stacked in a column near the top.
 * The messages come from the store under the place this instance serves, and distinctNews picks
 * those to be drawn. Nothing here removes a message: it goes when it leaves the store.
 */
import { distinctNews } from '@table/sameTable/pushMultiPersonToast'
import { getShoppingCart } from '@table/state/orders/cart'
import type { ToastPlace } from '@table/state/orders/slice'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'

/**
 * One shared array for the empty case. A new [] in the selector would be a different reference at
 * each call and cause renders although nothing had changed.
 */
const none: never[] = []

/** What deskmates are doing, for a moment. A tap loads the order anew. */
export function MateToasts({ place, top = 100 }: { place: ToastPlace; top?: number }) {
  const toasts = useAppSelector(({ orders }) => orders.multiPersonOrderingMessage[place] ?? none)
  // The open cart tells it itself.
  const isCartOpen = useAppSelector(({ menu }) => menu.cartOpened)
  // Only the messages of the menu give way to an open cart; an instance for another place goes on
  // showing its own. The check stands after both selectors because hooks must run in the same
  // order at each render.
  if (toasts.length === 0 || (isCartOpen && place === 'menu')) return null
  return (
    <View style={[styles.column, { top: ypx(top) }]}>
      {distinctNews(toasts).map(({ key, showIcon, iconUrl, message }) => (
        <Pressable
          key={key}
          accessibilityRole="button"
          style={styles.toast}
          onPress={() => getShoppingCart()}
        >
          {showIcon && <CachedImage source={{ uri: iconUrl }} style={styles.avatar} />}
          <Text numberOfLines={1} style={styles.message}>
            {message}
          </Text>
          <Text style={styles.refresh}>刷新</Text>
        </Pressable>
      ))}
    </View>
  )
}

/**
 * The column spans the full width but lets touches through between the toasts. A long message
 * shrinks to one line within the 320 limit, so the avatar and the refresh word keep their room.
 */
const styles = StyleSheet.create({
  column: {
    position: 'absolute',
    left: 0,
    right: 0,
    zIndex: 20,
    alignItems: 'center',
    gap: ypx(8),
    pointerEvents: 'box-none',
  },
  toast: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(8),
    maxWidth: ypx(320),
    height: ypx(36),
    paddingLeft: ypx(6),
    paddingRight: ypx(14),
    borderRadius: ypx(18),
    backgroundColor: 'rgba(0, 0, 0, 0.75)',
  },
  avatar: { width: ypx(26), height: ypx(26), borderRadius: ypx(13) },
  message: { flexShrink: 1, fontSize: ypx(13), color: colors.surface },
  refresh: { fontSize: ypx(13), fontWeight: '600', color: '#ffd08a' },
})
