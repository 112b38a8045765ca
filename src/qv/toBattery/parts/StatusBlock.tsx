/*
 * Chooses what to show about the member's last borrowing from the record, the sign-in state and
 * the failure flag. While there is no record and the visitor is not known to be a guest, it shows
 * a waiting card or a way to retry. After that it shows either an introduction to borrowing or the
 * BorrowCard of the last order.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { type BatteryRecord, BORROW_STATUS } from '@/qv/toBattery/wire'
import { BorrowCard } from './BorrowCard'

interface StatusBlockProps {
  info?: BatteryRecord
  /** Not known at first. */
  isLogin?: boolean
  /**
   * Matters only while there is no record: one that has been loaded stays on show even if a later
   * refresh fails.
   */
  isFailed: boolean
  gotoNearShop(): unknown
  onRetry(): unknown
}

/** How the member's last borrowing stands. */
export function StatusBlock({ info, isLogin, isFailed, gotoNearShop, onRetry }: StatusBlockProps) {
  // A power bank may be out, so nobody is told to borrow one before that is known.
  if (!info && isLogin !== false) return <Unknown isFailed={isFailed} onRetry={onRetry} />
  // From here on there is a record or the visitor is a known guest. A guest and a member who has
  // never borrowed both lack a last order and get the same introduction.
  const order = info?.lastOrder
  if (!order) return <NoBorrowing gotoNearShop={gotoNearShop} />
  // BorrowCard words everything but OUT as returned, so a status outside the table must not reach
  // it. The number 3 becomes "3" and matches FINISHED; a 2 matches nothing, and the block stays
  // empty.
  const isKnown = Object.values<string>(BORROW_STATUS).includes(String(order.status))
  return isKnown ? <BorrowCard orderInfo={order} /> : null
}

function Unknown({ isFailed, onRetry }: Pick<StatusBlockProps, 'isFailed' | 'onRetry'>) {
  // The waiting card has the same minimum height as the failed one, so the page does not jump when
  // one replaces the other.
  if (!isFailed) return <View aria-busy style={[styles.card, styles.unknown]} />
  return (
    <View style={[styles.card, styles.unknown]}>
      <LoadFailed small text="还不知道有没有借出的充电宝" onRetry={onRetry} />
    </View>
  )
}

/**
 * Each text also serves as its React key, so no two may be the same. The number beside it is its
 * index plus one.
 */
const steps = ['扫描餐厅里充电宝设备上的二维码', '取走弹出的充电宝，边吃边充', '插回任意门店的设备，自动结算']

function NoBorrowing({ gotoNearShop }: Pick<StatusBlockProps, 'gotoNearShop'>) {
  const open = useOneAtATime(gotoNearShop)
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        手机没电了？借个充电宝
      </Text>
      {steps.map((step, index) => (
        <View key={step} style={styles.step}>
          <View style={styles.number}>
            <Text style={styles.numberText}>{index + 1}</Text>
          </View>
          <Text style={styles.stepText}>{step}</Text>
        </View>
      ))}
      <Pressable role="link" onPress={open} style={styles.link}>
        <Text style={styles.linkText}>查看附近门店</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: ypx(10),
    padding: ypx(18),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
    gap: ypx(12),
  },
  unknown: { minHeight: ypx(204), justifyContent: 'center' },
  title: { fontSize: ypx(18), fontWeight: '600', textAlign: 'center', color: colors.text },
  step: { flexDirection: 'row', alignItems: 'center', gap: ypx(10) },
  number: {
    width: ypx(20),
    height: ypx(20),
    borderRadius: ypx(10),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.brandPale,
  },
  numberText: { fontSize: ypx(12), fontWeight: '600', color: colors.brand },
  stepText: { flex: 1, fontSize: ypx(14), color: colors.textSoft },
  link: { alignSelf: 'center', paddingHorizontal: ypx(10), paddingTop: ypx(4) },
  linkText: { fontSize: ypx(13), color: colors.brand },
})
