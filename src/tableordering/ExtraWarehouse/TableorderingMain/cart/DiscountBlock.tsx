/*
 * Shows the total saved on an order as a red row that unfolds into the single savings. Both come
 * from cartTotals: the total decides whether there is a row at all, and is handed on to savingsOf
 * for the list. Only whether it is open is kept here.
 */
import type { TableOrder } from '@table/wire/order'
import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { elementOf } from '@/platform/element'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { cartTotals, savingsOf } from './cartTotals'

const red = colors.kitRed

/** What the table saves, and by what. */
export function DiscountBlock({ order }: { order: TableOrder }) {
  const [isOpen, setOpen] = useState(false)
  const block = useRef<View>(null)
  // Runs after the list has been rendered, so the block is measured at its full height. With
  // 'nearest' the page moves no further than needed, and not at all if the block is in view
  // already. Closing doesn't scroll.
  useEffect(() => {
    if (isOpen) elementOf(block.current)?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
  }, [isOpen])
  // Stands after the hooks, so that leaving early at a saving of 0 or less doesn't change their
  // order. The open state survives such a gap.
  const { saved } = cartTotals(order)
  if (saved <= 0) return null
  return (
    <View ref={block}>
      <Pressable
        accessibilityRole="button"
        aria-expanded={isOpen}
        style={styles.head}
        onPress={() => setOpen(!isOpen)}
      >
        <Text style={styles.title}>已享优惠</Text>
        <Amount fen={saved} />
        <QVIcon type={isOpen ? 'arrow-up' : 'arrow-down'} size={32} color={red} />
      </Pressable>
      {isOpen && (
        <View role="list" style={styles.list}>
          {savingsOf(order, saved).map(({ name, amount, note }) => (
            <View key={name} role="listitem">
              <View style={styles.row}>
                <Text numberOfLines={1} style={styles.name}>
                  {name}
                </Text>
                <Amount fen={amount} />
              </View>
              {note && <Text style={styles.note}>{note}</Text>}
            </View>
          ))}
        </View>
      )}
    </View>
  )
}

/**
 * Takes fen and prints the minus itself, so a saving must be passed as a positive number.
 */
const Amount = ({ fen }: { fen: number }) => (
  <Text style={styles.sign}>
    -¥<Text style={styles.amount}>{yuan(fen)}</Text>
  </Text>
)

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', height: ypx(40), paddingHorizontal: ypx(16) },
  title: { flex: 1, fontSize: ypx(14), fontWeight: '600', color: red },
  sign: { fontSize: ypx(12), color: red },
  amount: { fontSize: ypx(16), fontWeight: '600' },
  list: {
    gap: ypx(10),
    marginHorizontal: ypx(16),
    marginBottom: ypx(10),
    padding: ypx(12),
    borderRadius: ypx(8),
    backgroundColor: '#f9f9f9',
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontSize: ypx(14), color: colors.text },
  note: { marginTop: ypx(2), fontSize: ypx(12), color: colors.textFaint },
})
