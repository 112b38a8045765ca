/*
 * Shows a strip about charging coupons in one of three forms: a sign-in offer for guests, nothing
 * while the record is missing, or the member's coupons and balance. For members the words open the
 * coupon list and the button opens the purchase, each through its own callback from the parent.
 * The strip itself keeps no state.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { DialogKind } from '@/qv/toBattery/useBattery'
import type { BatteryRecord, ChargingCoupon } from '@/qv/toBattery/wire'

/**
 * The kind names the dialog and the boolean asks for it to be open, so one handler can serve
 * several dialogs.
 */
type OpenDialog = (value: boolean, kind: DialogKind) => void

interface VgoldBlockProps {
  /** Undefined until it is known. */
  isLogin?: boolean
  info?: BatteryRecord
  /**
   * Held apart from the record: while it is undefined the title carries no count, whereas an empty
   * list shows "0张".
   */
  couponList?: ChargingCoupon[]
  openDialog: OpenDialog
  openBuyDialog: OpenDialog
  onSignIn(): unknown
}

/** The member's charging coupons, and the way to more of them. Guests sign in first. */
export function VgoldBlock(props: VgoldBlockProps) {
  const { isLogin, info, couponList, openDialog, openBuyDialog, onSignIn } = props
  // Compared with false itself, because undefined means that the sign-in state is not known yet,
  // and a member should not be offered a sign-in for a moment.
  if (isLogin === false)
    return (
      <View style={styles.block}>
        <View style={styles.words}>
          <Text style={styles.title}>充电券</Text>
          <Text style={styles.tip}>每张抵1小时，可用V金兑换</Text>
        </View>
        <Pressable role="button" onPress={onSignIn} style={styles.button}>
          <Text style={styles.buttonText}>登录后兑换</Text>
        </Pressable>
      </View>
    )
  // Covers both an unknown sign-in state and a member whose record has not arrived, since the
  // balance below is read from the record.
  if (!info) return null
  return (
    <View style={styles.block}>
      <Pressable role="button" onPress={() => openDialog(true, 'coupon')} style={styles.words}>
        <Text style={styles.title}>我的充电券{couponList ? ` ${couponList.length}张` : ''} ›</Text>
        <Text style={styles.tip}>每张抵1小时 · 可用{info.vGold}V金</Text>
      </Pressable>
      <Pressable role="button" onPress={() => openBuyDialog(true, 'buy')} style={styles.button}>
        <Text style={styles.buttonText}>V金兑换</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: ypx(10),
    marginHorizontal: ypx(10),
    padding: ypx(16),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  words: { flex: 1, gap: ypx(4) },
  title: { fontSize: ypx(16), fontWeight: '600', color: colors.text },
  tip: { fontSize: ypx(12), color: colors.textFaint },
  button: {
    paddingHorizontal: ypx(16),
    paddingVertical: ypx(7),
    borderRadius: ypx(16),
    borderWidth: 1,
    borderColor: colors.brand,
  },
  buttonText: { fontSize: ypx(13), color: colors.brand },
})
