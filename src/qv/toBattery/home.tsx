/*
 * Lays out the page for borrowing and wires its parts to useBattery, which holds the data, the
 * dialogs and the actions. From top to bottom come the header, the status, the coupons and the
 * main button, with dialogs and notices above them. The parts open and close dialogs by kind
 * through the same two functions, and each dialog is rendered only while its flag is set. The page
 * itself keeps nothing but the state of the pull to refresh.
 */
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { getArea, screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { PullRefresh } from '@/platform/components/PullRefresh'
import { BuyDialog } from './dialogs/BuyDialog'
import { CouponDialog } from './dialogs/CouponDialog'
import { GoldDialog } from './dialogs/GoldDialog'
import { RuleDialog } from './dialogs/RuleDialog'
import { BatteryHeader } from './parts/BatteryHeader'
import { MainButton } from './parts/MainButton'
import { ErrorNotice, SuccessNotice } from './parts/notices'
import { StatusBlock } from './parts/StatusBlock'
import { VgoldBlock } from './parts/VgoldBlock'
import { useBattery } from './useBattery'

/** Where a member borrows a power bank, and buys the coupons that pay for it. */
export default function BatteryPage() {
  const battery = useBattery()
  const { info, config, couponList, userCode, dialogs, errorInfo } = battery
  const { openDialog, closedDialog, onPullDownRefresh } = battery
  const [refreshing, setRefreshing] = useState(false)
  // Only an explicit false hides the coupon block. While the configuration is loading, or when it
  // lacks the switch, the block stays visible.
  const hasCoupons = config?.monsterChargingDetailArray?.[0]?.couponSwitch !== false

  // The refresh sign goes away after 500 ms, however long the loading takes, as the promise isn't
  // awaited. How the loading went is shown by the status block and the error notice instead.
  function pull() {
    setRefreshing(true)
    void onPullDownRefresh()
    setTimeout(() => setRefreshing(false), 500)
  }

  // The prop gotoMonster stands for two different steps: on the main button it scans a code, and
  // in the gold dialog it borrows after the member has agreed. Buying and coupon dialogs share one
  // zIndex, so if both are open the buying dialog, being later in the tree, covers the other. The
  // button for refreshing an order appears only while info reports an uncompleted one, and does
  // the same as a pull, without the refresh sign.
  return (
    <BasePage showCustomHeader disableScroll backgroundColor={colors.page}>
      <View style={styles.page}>
        <PullRefresh refreshing={refreshing} onRefresh={pull}>
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <BatteryHeader {...battery} onSignIn={battery.signIn} />
            <StatusBlock
              info={info}
              isLogin={battery.isLogin}
              isFailed={errorInfo !== undefined}
              gotoNearShop={battery.gotoNearShop}
              onRetry={onPullDownRefresh}
            />
            {hasCoupons && (
              <VgoldBlock
                isLogin={battery.isLogin}
                onSignIn={battery.signIn}
                info={info}
                couponList={couponList}
                openDialog={openDialog}
                openBuyDialog={openDialog}
              />
            )}
            {info?.hasUnCompletedOrder && (
              <Pressable role="button" onPress={onPullDownRefresh} style={styles.refresh}>
                <Text style={styles.refreshText}>订单刷新</Text>
              </Pressable>
            )}
            <MainButton info={info} gotoMonster={battery.scan} gotoNearShop={battery.gotoNearShop} />
          </ScrollView>
        </PullRefresh>
      </View>
      {dialogs.gold && (
        <GoldDialog
          info={info}
          couponList={couponList}
          gotoMonster={battery.borrow}
          onClose={() => closedDialog(false, 'gold')}
        />
      )}
      {dialogs.coupon && (
        <CouponDialog
          couponList={couponList}
          openBuyDialog={openDialog}
          openRuleDialog={openDialog}
          onClose={() => closedDialog(false, 'coupon')}
        />
      )}
      {dialogs.buy && (
        <BuyDialog
          config={config}
          loadConfig={battery.loadConfig}
          vGold={info?.vGold}
          gotoExchange={battery.gotoExchange}
          openRuleDialog={openDialog}
          onClose={() => closedDialog(false, 'buy')}
        />
      )}
      {dialogs.rule && <RuleDialog config={config} userCode={userCode} onClose={closedDialog} />}
      {battery.isToastShow && <SuccessNotice />}
      {errorInfo && <ErrorNotice error={errorInfo} />}
    </BasePage>
  )
}

/**
 * The page draws its own header, so it has to keep clear of the status area at the top itself. The
 * bottom padding lets the last button scroll clear of the holder at the lower edge of the screen.
 */
const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: getArea().top },
  content: { paddingBottom: screen.iphoneXBottomHolderHeight + ypx(24) },
  refresh: { alignSelf: 'center', padding: ypx(10) },
  refreshText: { fontSize: ypx(13), color: colors.textSoft, textDecorationLine: 'underline' },
})
