/*
 * Shows the restaurant and the table, either as one compact line or as a card whose right side
 * opens the scanner to change tables. The order supplies names and numbers, while the store tells
 * whether this is a pre-order. The compact form returns early and uses neither the children nor
 * the pre-order flag.
 */
import { scanTableQrCode } from '@table/utils/scanQrrn'
import type { TableOrder } from '@table/wire/order'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { ink } from '@/qv/common-components/business/bill/look'

interface StoreTableInfoProps {
  order: TableOrder
  /** One line, where the dishes are what the diner looks for. */
  isStore?: boolean
  /** Stands below the store's name. */
  children?: ReactNode
}

/** The restaurant, and the table that the dishes go to. */
export function StoreTableInfo({ order, isStore, children }: StoreTableInfoProps) {
  const { store, seatNumber, personNum } = order
  const isPreOrdering = useAppSelector(({ orders }) => orders.isPreOrdering)
  // Only null or undefined makes the order's own number step in. With seatNum 12 and seatNumber 8
  // the diner sees 12; without a store, 8.
  const seat = store?.seatNum ?? seatNumber
  if (isStore)
    return (
      <View style={styles.compact}>
        <Text numberOfLines={1} style={styles.compactName}>
          {store?.storeName}
        </Text>
        <Text style={styles.compactTable}>{seat}桌</Text>
      </View>
    )
  // Children take the place of the note below the name. Without them, a personNum of 4 gives 4人用餐,
  // while 0 or none gives 堂食点餐, so nobody reads of zero guests. A pre-order shows 预点餐 instead of a
  // seat, in the label for screen readers as well. The press handler is wrapped so that the press
  // event does not reach the scanner as an argument.
  return (
    <View style={styles.card}>
      <View style={styles.place}>
        <View style={styles.nameRow}>
          <View style={styles.marker} />
          <Text numberOfLines={1} style={styles.name}>
            {store?.storeName}
          </Text>
        </View>
        {children || <Text style={styles.note}>{personNum ? `${personNum}人用餐` : '堂食点餐'}</Text>}
      </View>
      <Pressable
        role="button"
        aria-label={isPreOrdering ? '预点餐，扫码换桌' : `${seat}桌，扫码换桌`}
        onPress={() => scanTableQrCode()}
      >
        <Text style={styles.table}>
          {isPreOrdering ? '预点餐' : seat}
          {!isPreOrdering && <Text style={styles.tableNote}> 桌号</Text>}
        </Text>
        <Text style={styles.change}>扫码换桌</Text>
      </Pressable>
    </View>
  )
}

/**
 * The marker's width of 2.5 and its margin of 13.5 add up to 16, the note's left margin, so the
 * name and the note start on one line; change these three together.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(90),
    margin: ypx(16),
    paddingRight: ypx(16),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.05)',
  },
  place: { flex: 1, gap: ypx(6) },
  nameRow: { flexDirection: 'row', alignItems: 'center' },
  marker: { width: ypx(2.5), height: ypx(14), marginRight: ypx(13.5), backgroundColor: colors.kitRed },
  name: { flex: 1, marginRight: ypx(12), fontSize: ypx(20), fontWeight: '500', color: ink.strong },
  note: { marginLeft: ypx(16), fontSize: ypx(12), color: ink.hint },
  table: { fontSize: ypx(26), fontWeight: '700', color: colors.kitRed },
  tableNote: { fontSize: ypx(12), fontWeight: '400', color: ink.hint },
  change: { textAlign: 'right', fontSize: ypx(11), color: ink.hint },
  compact: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(28),
    marginHorizontal: ypx(16),
    marginBottom: ypx(12),
  },
  compactName: { flex: 1, fontSize: ypx(20), fontWeight: '500', color: ink.strong },
  compactTable: { marginLeft: ypx(12), fontSize: ypx(16), color: ink.strong },
})
