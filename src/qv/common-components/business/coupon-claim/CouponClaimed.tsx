/*
 * Dresses claimed coupons: one wrapper lays a stamp over a single card, the other puts a tinted
 * frame round the cards of a package. Both take the cards as children and read nothing of the
 * coupons in them. The stamp's image is exported too, for use without the wrapper.
 */
import type { ReactNode } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import stamp from './claimed.svg'

export const CLAIMED_COUPON_STAMP_IMAGE: string = stamp

/** Puts the stamp on a coupon's card. */
export function CouponClaimedCard({
  children,
  showStamp = true,
}: {
  children: ReactNode
  showStamp?: boolean
}) {
  // The stamp comes after the children and so lies over them; it takes no pointer events, so taps
  // reach the card beneath.
  return (
    <View style={styles.card}>
      {children}
      {showStamp && (
        <Image
          source={{ uri: stamp }}
          accessibilityLabel="已领取"
          resizeMode="contain"
          style={styles.stamp}
        />
      )}
    </View>
  )
}

/** Holds the claimed coupons of one package together. Its ground follows whatever size they take. */
export function CouponClaimedGroup({ children }: { children: ReactNode }) {
  return (
    <View style={styles.frame}>
      <View style={styles.sheen} />
      <View style={styles.content}>{children}</View>
    </View>
  )
}

const rounded = (top: number, bottom: number) => ({
  borderTopLeftRadius: ypx(top),
  borderTopRightRadius: ypx(top),
  borderBottomLeftRadius: ypx(bottom),
  borderBottomRightRadius: ypx(bottom),
  overflow: 'hidden' as const,
})

/**
 * These numbers hang together: the frame's padding of 1 takes its radii of 16 and 8 to 15 and 7
 * inside, and that 1 plus the content's 9 equals the sheen's border of 10.
 */
const styles = StyleSheet.create({
  card: { marginBottom: ypx(8) },
  stamp: {
    position: 'absolute',
    top: ypx(20),
    right: 0,
    width: ypx(50),
    height: ypx(50),
    pointerEvents: 'none',
  },
  frame: {
    ...rounded(16, 8),
    padding: ypx(1),
    backgroundImage: 'linear-gradient(to top right, #FFF0EA, #FFF8F0)',
  },
  sheen: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    borderWidth: ypx(10),
    borderColor: 'rgba(255, 255, 255, 0.16)',
  },
  content: { ...rounded(15, 7), padding: ypx(9) },
})
