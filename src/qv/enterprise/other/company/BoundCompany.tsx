/*
 * Shows the name of the bound company in a card, beside a button that hands the wish to leave to
 * the caller. It holds no state and asks for no confirmation itself: a press runs onLeave at once,
 * so the caller decides what unbinding involves.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

/** Whom the customer orders for now, and the way out of that. */
export function BoundCompany({ name, onLeave }: { name: string; onLeave(): void }) {
  return (
    <View style={styles.card}>
      <View style={styles.texts}>
        <Text style={styles.caption}>已绑定企业</Text>
        <Text style={styles.name}>{name}</Text>
      </View>
      <Pressable role="button" style={styles.leave} onPress={onLeave}>
        <Text style={styles.leaveText}>解除绑定</Text>
      </Pressable>
    </View>
  )
}

/**
 * The texts take all the width that the button leaves, so a long name wraps within its own column
 * and doesn't push the button out of the card.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: ypx(12),
    padding: ypx(14),
    borderRadius: ypx(10),
    backgroundColor: colors.brandPale,
  },
  texts: { flex: 1 },
  caption: { fontSize: ypx(12), color: colors.textFaint },
  name: { marginTop: ypx(4), fontSize: ypx(15), lineHeight: ypx(21), fontWeight: '500', color: '#333' },
  leave: {
    marginLeft: ypx(12),
    paddingHorizontal: ypx(12),
    paddingVertical: ypx(5),
    borderWidth: 1,
    borderColor: colors.brand,
    borderRadius: ypx(14),
  },
  leaveText: { fontSize: ypx(12), color: colors.brand },
})
