/*
 * Draws a refresh button over the cart's upper edge with a bubble of messages hanging from it;
 * both the messages and the reload come from the parent, so nothing is kept here.
 */
import { Bubble, type BubbleInfo } from '@tableKit/kit/Bubble'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import { cartRefreshIcon } from './pictures'

interface CartRefreshProps {
  /** What mates have just done. */
  refreshMessage: BubbleInfo[]
  /**
   * Called with the press event at run time, though the type takes no arguments.
   */
  refreshShoppingCart(): void
}

/** Loads the cart anew. Below it stands the reason to. */
export function CartRefresh({ refreshMessage, refreshShoppingCart }: CartRefreshProps) {
  return (
    <View style={styles.place}>
      <Pressable accessibilityRole="button" style={styles.button} onPress={refreshShoppingCart}>
        <CachedImage source={cartRefreshIcon} style={styles.icon} />
        <Text style={styles.text}>刷新</Text>
      </Pressable>
      <Bubble
        infoList={refreshMessage}
        positionInfo={{ style: styles.bubble, arrowDirection: { left: false, top: true } }}
      />
    </View>
  )
}

/**
 * With a top of -33 and a height of 30 the button ends 3 above its container's edge. The bubble
 * starts at 32, thus 2 below the button, and its arrow points up at it.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', top: ypx(-33), right: ypx(12), zIndex: 2 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(4),
    width: ypx(73),
    height: ypx(30),
    borderRadius: ypx(15),
    backgroundColor: colors.surface,
  },
  icon: { width: ypx(14), height: ypx(14) },
  text: { fontSize: ypx(13), color: colors.text },
  bubble: { top: ypx(32), right: 0 },
})
