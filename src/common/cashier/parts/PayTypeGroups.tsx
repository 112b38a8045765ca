/*
 * Lays out the payment section of the cashier from one snapshot of its state. The state is divided
 * into groups, and a shared row builder turns each pay type into a row whose tap goes to
 * payTypeItemClick. Nothing is stored here: selecting, unfolding and opening a popup all write to
 * the visit, and the groups are worked out again from the state handed in. Recharge offers have
 * two possible places, depending on whether the balance holds anything.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { CashierVisit } from '@/common/cashier/CashierVisit'
import { payTypeItemClick } from '@/common/cashier/payTypes/payTypeItemClick'
import {
  dividePayTypes,
  getUnavailableItems,
  type PayType,
  rechargeOffersOf,
} from '@/common/cashier/payTypes/records'
import { isGray } from '@/common/cashier/payTypes/selection'
import { getChiHuoBalance } from '@/common/cashier/points/assets'
import { GatpayChildPay } from '@/common/cashier/points/GatpayChildPay'
import { RechargeMealsSection } from '@/common/cashier/recharge/RechargeMealsSection'
import type { Campaign } from '@/common/cashier/recharge/wire'
import { type CashierState, totalPayAmount } from '@/common/cashier/state'
import { cashierTdsdk } from '@/common/cashier/tracking'
import { shared } from './look'
import { MoreRow } from './MoreRow'
import { QuestionMark } from './marks'
import { PayTypeItem } from './PayTypeItem'

/** Stored values, each on a card of its own; the channels; and what this order cannot be paid with. */
export function PayTypeGroups({ visit, state }: { visit: CashierVisit; state: CashierState }) {
  const { main, other, extra, disabled } = dividePayTypes(state)
  // Counts dishes of the order, not refused pay types: a channel refused without naming a dish
  // leaves this false, and the heading then cannot be pressed.
  const hasReasons = getUnavailableItems(state).length > 0
  const { balance = 0 } = state.balances
  // Empty until the state is ready, and also where the balance could not pay even if it held
  // money.
  const offers = rechargeOffersOf(state)

  function openRechargePop(campaign: Campaign) {
    // Reads the visit at the moment of the tap, not the rendered state, so a payment that has
    // started since the last render still keeps the sheet shut.
    if (!visit.state.payLock && !visit.state.payFinished) visit.set({ popup: { type: 'recharge', campaign } })
  }
  // Built once for two places that exclude each other: an empty balance has no row in any group,
  // so the offers stand on top; otherwise they hang under the balance row.
  const recharges = (
    <RechargeMealsSection list={offers} accountBalance={balance} onOpenRechargePop={openRechargePop} />
  )
  // Selected ids are pay type codes, hence the lookup by code. The top-up effect waits for the
  // state to be ready as well, so that it does not run on figures still loading.
  const row = (payType: PayType, showSeperator: boolean) => (
    <PayTypeItem
      key={payType.code}
      data={payType}
      checked={state.selectedUniqueIds.includes(payType.code)}
      gray={isGray(state, payType.code)}
      ad={state.ads[payType.code]}
      refreshPage={state.refreshPage && state.ready}
      shownBalance={payType.code === 'gatpay' ? getChiHuoBalance(state.totalAssets) : undefined}
      showSeperator={showSeperator}
      onClick={() => payTypeItemClick(visit, payType)}
      onShowPopAds={(ad) => visit.set({ popup: { type: 'popAds', ad } })}
    >
      {payType.code === 'balance' && !payType.disabled && recharges}
      {payType.code === 'gatpay' && (
        <GatpayChildPay assets={state.totalAssets} totalPayAmount={totalPayAmount(state)} />
      )}
    </PayTypeItem>
  )
  function showUnavailableDetails() {
    cashierTdsdk.onEvent('cashier_questionmark_click')
    visit.set({ popup: { type: 'unavailableDetails' } })
  }

  // The last ordinary channel gets a line only when unfolded rows follow it: with two channels and
  // one folded, the line is under the first, and after unfolding under both. If there are no
  // ordinary channels, the folded group may consist of stored values. The text for an empty list
  // waits for the ready state, so it does not flash up during loading.
  return (
    <>
      {balance === 0 && recharges}
      {main.map((payType) => (
        <View key={payType.code} style={shared.card}>
          {row(payType, false)}
        </View>
      ))}
      {other.length + extra.length > 0 && (
        <View style={shared.card}>
          {other.map((payType) =>
            row(payType, payType !== other.at(-1) || (state.expandExtra && extra.length > 0)),
          )}
          {state.expandExtra
            ? extra.map((payType) => row(payType, false))
            : extra.length > 0 && (
                <MoreRow title="更多支付方式" onPress={() => visit.set({ expandExtra: true })} />
              )}
        </View>
      )}
      {state.ready && main.length + other.length + extra.length === 0 && (
        <Text style={styles.none}>此订单暂无可用的支付方式，请稍后再试或联系餐厅</Text>
      )}
      {disabled.length > 0 && (
        <View style={shared.card}>
          <Pressable
            role={hasReasons ? 'button' : undefined}
            disabled={!hasReasons}
            style={[shared.row, styles.head]}
            onPress={showUnavailableDetails}
          >
            <Text style={styles.headText}>此订单不支持以下支付方式</Text>
            {hasReasons && <QuestionMark size={16} />}
          </Pressable>
          <View style={shared.hairline} />
          {disabled.map((payType) => row(payType, payType !== disabled.at(-1)))}
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  none: { marginBottom: ypx(20), color: colors.textSoft, fontSize: ypx(14), textAlign: 'center' },
  head: { height: ypx(56), paddingHorizontal: ypx(15), gap: ypx(6) },
  headText: { color: colors.textSoft, fontSize: ypx(14) },
})
