/*
 * Holds two pieces for refund pages: a card that states the status beside a drawn picture, and a
 * footer with one action button and room for more at its left. Neither keeps state; texts, look
 * and action come from the caller.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'

/** The first card of the after-sales pages. */
export function StatusCard({ status, desc }: { status: string; desc: string }) {
  // The polite live region lets a screen reader announce a new status without cutting in.
  return (
    <View style={styles.card}>
      <Text role="heading" aria-live="polite" style={styles.status}>
        {status}
      </Text>
      <Text style={styles.desc}>{desc}</Text>
      <Svg width={ypx(66)} height={ypx(42)} viewBox="0 0 66 42" style={styles.picture}>
        <path d="M8 42V8a5 5 0 0 1 5-5h28a5 5 0 0 1 5 5v34z" fill="#fde9e6" />
        <path d="M15 13h22M15 21h14M15 29h10" stroke="#f1b3aa" strokeWidth="3" strokeLinecap="round" />
        <circle cx="46" cy="27" r="13" fill="#f7b52c" />
        <path
          d="M41 20l5 6 5-6M46 26v9M41 27h10M41 31h10"
          fill="none"
          stroke="#fff"
          strokeWidth="2"
          strokeLinecap="round"
        />
      </Svg>
    </View>
  )
}

interface RefundFooterProps {
  text: string
  /**
   * Changes the colour alone: the button still takes taps, so onPress has to handle the muted
   * case.
   */
  muted?: boolean
  onPress(): void
  /** Stand left of the button. */
  children?: ReactNode
}

export function RefundFooter({ text, muted, onPress, children }: RefundFooterProps) {
  // The left box takes the free width even without children, which keeps the button at the right
  // end.
  return (
    <View style={styles.footer}>
      <View style={styles.beside}>{children}</View>
      <Pressable role="button" onPress={() => onPress()} style={[styles.button, muted && styles.muted]}>
        <Text style={styles.label}>{text}</Text>
      </Pressable>
    </View>
  )
}

/**
 * The desc ends 16 + 66 = 82 units from the card's right edge and the picture begins at 12 + 66 =
 * 78, so they stay 4 apart. The footer's fixed 91 leaves 42.5 below the button.
 */
const styles = StyleSheet.create({
  card: { padding: ypx(16), borderRadius: ypx(12), backgroundColor: colors.surface },
  status: { color: '#111111', fontSize: ypx(16), fontWeight: '500' },
  desc: {
    marginTop: ypx(4),
    marginRight: ypx(66),
    color: colors.textSoft,
    fontSize: ypx(12),
    lineHeight: ypx(17),
  },
  picture: { position: 'absolute', right: ypx(12), bottom: 0 },
  footer: {
    height: ypx(91),
    flexDirection: 'row',
    paddingTop: ypx(8.5),
    paddingHorizontal: ypx(16),
    backgroundColor: colors.surface,
  },
  beside: { flex: 1, height: ypx(40), flexDirection: 'row', alignItems: 'center', marginRight: ypx(12) },
  button: {
    width: ypx(91.5),
    height: ypx(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(20),
    backgroundColor: colors.kitRed,
  },
  muted: { backgroundColor: colors.disabled },
  label: { color: colors.surface, fontSize: ypx(14), fontWeight: '500' },
})
