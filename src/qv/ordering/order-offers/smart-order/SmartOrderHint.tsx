/*
 * Shows a band with one unreached threshold of the cart and a button that opens the sheet of
 * dishes for it. The tips come from the store, and the first unreached one that is flagged for
 * outside display is named. The sheet is declared here as well and is reached by its layer name,
 * with the collect type of the tip as the tab to start on.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { LazyLayer } from '@/qv/ordering/layers/LazyLayer'
import { filterEligibleMenuCollectTips } from './gaps'
import { TipText } from './TipText'

/** The band on the checkout bar that names the nearest threshold and leads to what would reach it. */
export function SmartOrderHint() {
  const tips = useAppSelector((state) => state.cart_data.smartOrderInfo.smartOrderTipArr)
  // Takes the first match in the order of the store's list and does not compare the amounts. Tips
  // whose difference is zero, negative or not a number have been filtered out before the flag is
  // looked at.
  const tip = filterEligibleMenuCollectTips(tips).find(({ isShowOuterTips }) => isShowOuterTips)
  const open = () =>
    DataControl.getLayer('settlementSmartOrderLayer')?.openAction({ collectType: tip?.collectType })
  // The layer stands outside the condition on purpose. Adding a dish in the sheet can reach the
  // last threshold and remove the band, and the sheet must not be unmounted with it.
  return (
    <>
      {tip && (
        <View style={styles.band}>
          <Text style={styles.name}>凑单助手</Text>
          <TipText tip={tip} style={styles.tip} />
          <Pressable role="button" style={styles.button} onPress={open}>
            <Text style={styles.buttonText}>去凑单</Text>
          </Pressable>
        </View>
      )}
      <LazyLayer
        name="settlementSmartOrderLayer"
        load={() => import('./SmartOrderLayer')}
        props={{ screen: SCREEN.SETTLEMENT_GATHERED }}
      />
    </>
  )
}

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(12),
    height: rpx(56),
    marginBottom: rpx(-2),
    paddingHorizontal: rpx(24),
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: '#FDEDCF',
  },
  name: {
    minWidth: rpx(116),
    fontSize: rpx(26),
    fontWeight: '800',
    fontStyle: 'italic',
    whiteSpace: 'nowrap',
    color: colors.kitRed,
  },
  tip: { flex: 1, maxWidth: rpx(420) },
  button: {
    width: rpx(130),
    height: rpx(40),
    marginLeft: 'auto',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.kitRed,
    borderRadius: rpx(20),
    backgroundColor: 'rgba(255, 255, 255, 0.7)',
  },
  buttonText: { fontSize: rpx(24), fontWeight: '600', color: colors.kitRed },
})
