/*
 * Lists the charging coupons with their names and last valid days, or says that there are none.
 * Below the list, one button leads to buying and a link leads to the rules. Both call a function
 * of the same shape, with true and the kind of dialog to open, so the caller decides how dialogs
 * replace or cover each other.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { DialogKind } from '@/qv/toBattery/useBattery'
import type { ChargingCoupon } from '@/qv/toBattery/wire'
import { DialogBox, DialogButton, dialogStyles } from './DialogBox'

type OpenDialog = (value: boolean, kind: DialogKind) => void

interface CouponDialogProps {
  /**
   * A list that hasn't been loaded becomes an empty one through the default, so the dialog then
   * shows the same words as for a member without coupons.
   */
  couponList?: ChargingCoupon[]
  openBuyDialog: OpenDialog
  openRuleDialog: OpenDialog
  onClose(): void
}

/** The charging coupons that the member has. */
export function CouponDialog({ couponList = [], openBuyDialog, openRuleDialog, onClose }: CouponDialogProps) {
  // The coupon code is the React key of each row, so two coupons in the list must not share one.
  return (
    <DialogBox title="我的充电券" onClose={onClose}>
      {couponList.length === 0 ? (
        <Text style={[dialogStyles.text, styles.none]}>还没有充电券，用V金换一张吧</Text>
      ) : (
        <ScrollView style={styles.list} contentContainerStyle={styles.coupons}>
          {couponList.map(({ couponCode, couponName, validEndTime }) => (
            <View key={couponCode} style={styles.coupon}>
              <Text style={styles.name}>{couponName}</Text>
              <Text style={styles.until}>有效期至{formatTime(validEndTime, 'yyyy-MM-dd')}</Text>
            </View>
          ))}
        </ScrollView>
      )}
      <DialogButton title="V金兑换" onPress={() => openBuyDialog(true, 'buy')} />
      <Pressable role="button" onPress={() => openRuleDialog(true, 'rule')} style={dialogStyles.link}>
        <Text style={dialogStyles.linkText}>兑换说明</Text>
      </Pressable>
    </DialogBox>
  )
}

/**
 * The list grows with its coupons up to maxHeight and scrolls from there, which keeps the buttons
 * below it in reach.
 */
const styles = StyleSheet.create({
  none: { paddingVertical: ypx(20), textAlign: 'center' },
  list: { maxHeight: ypx(230) },
  coupons: { gap: ypx(8) },
  coupon: { padding: ypx(12), borderRadius: ypx(8), backgroundColor: colors.brandPale, gap: ypx(4) },
  name: { fontSize: ypx(15), fontWeight: '500', color: colors.brand },
  until: { fontSize: ypx(12), color: colors.textFaint },
})
