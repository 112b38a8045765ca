/*
 * Draws one card for a titled group of addresses and keeps for itself whether the card is folded.
 * The caller hands over the title and the addresses; a tap on the head flips the single piece of
 * state, and the arrow, the spoken label and the rows all follow from it.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import type { KeptAddress } from '@/qv/myHome/wire'

/** Addresses on a card, which a tap on its head folds. */
export function AddressList({ title, addresses }: { title: string; addresses: KeptAddress[] }) {
  // Open at first, so the addresses are seen without a tap. Each card holds its own state: folding
  // one leaves another on the same page as it is.
  const [isOpen, setOpen] = useState(true)
  // The last row is found by its index: of three addresses, index 2 gets `last` and so has no line
  // at the card's lower edge. Empty details are filtered out first, so that they leave no gap in
  // the wrapped row.
  return (
    <View style={styles.card}>
      <Pressable
        role="button"
        aria-label={`${title}，${isOpen ? '收起' : '展开'}`}
        onPress={() => setOpen(!isOpen)}
        style={styles.head}
      >
        <Text style={styles.label}>{title}</Text>
        <Svg width={ypx(24)} height={ypx(14)} viewBox="0 0 24 14" fill="none" stroke="#999" strokeWidth={1.8}>
          <path d={isOpen ? 'M6 10L12 4L18 10' : 'M6 4L12 10L18 4'} />
        </Svg>
      </Pressable>
      {isOpen &&
        addresses.map(({ id, mainAddress, supplementalAddress, name, phone, label }, index) => (
          <View key={id} style={[styles.address, index === addresses.length - 1 && styles.last]}>
            <Text style={styles.main}>{mainAddress}</Text>
            <Text style={styles.second}>{supplementalAddress}</Text>
            <View style={styles.details}>
              {[name, phone, label].filter(Boolean).map((detail) => (
                <Text key={detail} style={styles.detail}>
                  {detail}
                </Text>
              ))}
            </View>
          </View>
        ))}
    </View>
  )
}

/**
 * `last` works because it stands after `address` in the style array, where the later style wins.
 */
const styles = StyleSheet.create({
  card: {
    marginTop: ypx(12),
    marginHorizontal: ypx(12),
    paddingHorizontal: ypx(14),
    borderRadius: ypx(6),
    backgroundColor: colors.surface,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: ypx(44) },
  label: { fontSize: ypx(14), color: colors.textFaint },
  address: { paddingVertical: ypx(12), gap: ypx(4), borderBottomWidth: 1, borderColor: '#f0f0f0' },
  last: { borderBottomWidth: 0 },
  main: { fontSize: ypx(15), fontWeight: 'bold', color: '#333' },
  second: { fontSize: ypx(12), color: '#333' },
  details: { flexDirection: 'row', flexWrap: 'wrap', columnGap: ypx(12) },
  detail: { fontSize: ypx(12), color: colors.textFaint },
})
