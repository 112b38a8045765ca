/*
 * Shows the hourly and daily price, the number of coupons and the V-gold at hand, and asks for
 * consent before the borrowing starts. Without prices it explains how to load them again, and
 * consent is impossible.
 */
import { Text } from 'react-native'
import type { BatteryRecord, ChargingCoupon } from '@/qv/toBattery/wire'
import { DialogBox, DialogButton, dialogStyles } from './DialogBox'

interface GoldDialogProps {
  info?: BatteryRecord
  couponList?: ChargingCoupon[]
  /** Borrows the power bank. */
  gotoMonster(): unknown
  onClose(): void
}

/** The member agrees that V-gold pays for the borrowing. */
export function GoldDialog({ info, couponList = [], gotoMonster, onClose }: GoldDialogProps) {
  // Compares with undefined so that a price of 0 still counts as known. One missing price is
  // enough to disable the button, as nobody should agree to terms that aren't shown.
  const isPriced = info?.hourPrice !== undefined && info.dayPrice !== undefined
  return (
    <DialogBox title="授权V金支付" onClose={onClose}>
      {isPriced ? (
        <>
          <Text style={dialogStyles.text}>
            归还时先用充电券抵扣，不足的部分每小时扣{info.hourPrice}V金，每天最多{info.dayPrice}V金。
          </Text>
          <Text style={dialogStyles.text}>
            你有{couponList.length}张充电券{info.vGold !== undefined && `，${info.vGold}V金可用`}
          </Text>
        </>
      ) : (
        <Text style={dialogStyles.text}>暂时读不到价格，请关闭后下拉刷新，再扫一次码。</Text>
      )}
      <DialogButton title="同意并借用" disabled={!isPriced} onPress={gotoMonster} />
    </DialogBox>
  )
}
