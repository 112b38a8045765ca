/*
 * Covers the page with a mask and a card that explains the purchase, and hands a tap on that card
 * to onCloseConfirm. It keeps no state: the parent decides when it is mounted, and must take it
 * away itself in the callback.
 */
import { kitPictures } from '@tableKit/kit/pictures'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'
import { CachedImage } from '@/platform/components/CachedImage'

/**
 * The text also serves as the key of its row, so no two entries may have the same one.
 */
const benefits = [
  { icon: kitPictures.prime, text: '开卡即享优惠权益' },
  { icon: kitPictures.card, text: '尊享卡将由勾选人所有' },
]

/** What it means to tick the card. A tap on it is the consent. */
export function PrimeCardConfirmPopup({ name, onCloseConfirm }: { name: string; onCloseConfirm(): unknown }) {
  // The whole card is one Pressable, and the button at its foot is plain Text without a handler of
  // its own. The mask has none either, so a tap beside the card does not count as consent.
  return (
    <AbovePages>
      <View style={[StyleSheet.absoluteFill, styles.mask]}>
        <Pressable role="button" aria-label="知道啦" style={styles.card} onPress={onCloseConfirm}>
          <Text style={styles.title}>确认购买{name}</Text>
          <Text style={styles.lead}>勾选尊享卡即可得权益</Text>
          {benefits.map(({ icon, text }) => (
            <View key={text} style={styles.row}>
              <CachedImage source={icon} style={styles.icon} />
              <Text style={styles.text}>{text}</Text>
            </View>
          ))}
          <Text style={styles.button}>知道啦</Text>
        </Pressable>
      </View>
    </AbovePages>
  )
}

/**
 * The button's lineHeight equals its height, which centres the single line; change both together.
 * Its overflow is hidden so that the rounded corners also clip the background of a Text on iOS.
 */
const styles = StyleSheet.create({
  mask: {
    zIndex: 1100,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.mask,
  },
  card: {
    width: ypx(295),
    padding: ypx(24),
    borderRadius: ypx(16),
    backgroundColor: colors.surface,
    backgroundImage: 'linear-gradient(#F9E5BE, #FFFFFF 45%)',
  },
  title: { textAlign: 'center', fontSize: ypx(18), fontWeight: '600', color: '#462800' },
  lead: {
    marginTop: ypx(6),
    marginBottom: ypx(16),
    textAlign: 'center',
    fontSize: ypx(13),
    color: '#71341C',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: ypx(8), marginBottom: ypx(12) },
  icon: { width: ypx(20), height: ypx(20) },
  text: { fontSize: ypx(14), color: colors.text },
  button: {
    marginTop: ypx(8),
    height: ypx(40),
    borderRadius: ypx(20),
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: ypx(15),
    fontWeight: '500',
    lineHeight: ypx(40),
    color: '#F5E5C6',
    backgroundColor: '#332B23',
  },
})
