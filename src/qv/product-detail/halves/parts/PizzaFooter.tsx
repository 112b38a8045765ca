import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { QVButtonLoading } from '@/qv/common-components/common/buttons/QVButtonLoading'
import { SAFE_BOTTOM_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'

interface PizzaFooterProps {
  /** In fen. */
  price: number
  struck?: number
  saved?: number
  canConfirm?: boolean
  onConfirm?(): unknown
  /** The button was tapped too early. */
  onRefused?(): void
}

export function PizzaFooter({ price, struck, saved, canConfirm, onConfirm, onRefused }: PizzaFooterProps) {
  const look = {
    title: '加入购物车',
    style: [styles.button, { backgroundColor: ThemeColorManager.getPrimaryColor() }],
    disabledStyle: [styles.button, styles.disabled],
    textStyle: styles.buttonText,
  }
  return (
    <View role="toolbar" aria-label="双拼结算" style={styles.bar}>
      <View>
        <QVPrice
          size={40}
          price={separateLightPrice(price)}
          originPrice={struck && separateLightPrice(struck)}
          priceStyle={styles.price}
          rmbStyle={styles.price}
        />
        {saved !== undefined && <Text style={styles.saved}>{`已优惠${separateLightPrice(saved)}元`}</Text>}
      </View>
      {canConfirm ? (
        <QVButtonLoading {...look} onClick={onConfirm} />
      ) : (
        <QVButton {...look} disabled onDisabledClick onClick={onRefused} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: rpx(24),
    right: rpx(24),
    bottom: Math.max(SAFE_BOTTOM_HEIGHT, rpx(24)),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: rpx(92),
    paddingLeft: rpx(40),
    borderRadius: rpx(46),
    backgroundColor: '#2B2622',
  },
  price: { color: colors.surface },
  saved: { fontSize: rpx(20), lineHeight: rpx(26), color: '#FAD7A0' },
  button: { width: rpx(220), height: rpx(92), borderRadius: rpx(46) },
  disabled: { backgroundColor: colors.disabled },
  buttonText: { fontSize: rpx(30), color: colors.surface },
})
