/*
 * Draws the exchange records as a card with one row each, in the order of the array it is given.
 * An empty list shows an invitation to exchange something, while a filled one ends with a line
 * saying there is no more. It neither sorts nor loads anything, so both are up to the parent.
 */
import { Fragment } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { ExchangeRecord } from '@/qv/pointsCoupon/wire'

/** What the member has exchanged so far. */
export function DetailsList({ records }: { records: ExchangeRecord[] }) {
  // A divider goes above each row and above the closing line, so two records give three dividers.
  // The length is compared rather than used bare, since a plain 0 would itself be rendered.
  // `couponCode` is the key and must be unique in the list. The minus sign is fixed text: a `gold`
  // of 100 reads as -100.
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" style={styles.header}>
        兑换记录
      </Text>
      {records.length === 0 && (
        <>
          <View style={styles.divider} />
          <View style={styles.none}>
            <Text style={styles.noneText}>还没有兑换过，挑一张喜欢的吧</Text>
          </View>
        </>
      )}
      {records.map(({ couponCode, title, description, gold }) => (
        <Fragment key={couponCode}>
          <View style={styles.divider} />
          <View style={styles.row}>
            <View>
              <Text numberOfLines={1} style={styles.title}>
                {title}
              </Text>
              <Text numberOfLines={1} style={styles.description}>
                {description}
              </Text>
            </View>
            <Text style={styles.number}>-{gold}</Text>
          </View>
        </Fragment>
      ))}
      {records.length > 0 && (
        <>
          <View style={styles.divider} />
          <View style={styles.footer}>
            <Text style={styles.footerText}>没有更多了</Text>
          </View>
        </>
      )}
    </View>
  )
}

/**
 * Row margins of 16 on both sides of the 343 wide card leave 311, the width of the divider. The
 * texts take 232 of that, so 79 remain for the amount. Title and amount share a line height of 20
 * to stay level.
 */
const styles = StyleSheet.create({
  card: {
    width: ypx(343),
    alignSelf: 'center',
    marginVertical: ypx(12),
    paddingTop: ypx(18),
    paddingBottom: ypx(13),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  header: {
    marginHorizontal: ypx(20),
    marginBottom: ypx(12),
    color: '#111',
    fontSize: ypx(16),
    fontWeight: '500',
  },
  divider: { width: ypx(311), height: 1, alignSelf: 'center', backgroundColor: colors.line },
  none: { height: ypx(124), alignItems: 'center', justifyContent: 'center' },
  noneText: { color: colors.textFaint, fontSize: ypx(12) },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginHorizontal: ypx(16),
    paddingVertical: ypx(12),
  },
  title: { width: ypx(232), marginBottom: ypx(3), color: '#111', fontSize: ypx(14), lineHeight: ypx(20) },
  description: { width: ypx(232), color: colors.textFaint, fontSize: ypx(12) },
  number: { color: '#111', fontSize: ypx(14), lineHeight: ypx(20), fontWeight: '500', textAlign: 'right' },
  footer: { flexDirection: 'row', justifyContent: 'center', paddingTop: ypx(14) },
  footerText: { marginRight: ypx(2.5), color: colors.textFaint, fontSize: ypx(12), lineHeight: ypx(17) },
})
