import { useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { GoUseCountdownButton } from '@/qv/cardBag/use/GoUseCountdownButton'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'
import { ExpandFlipView } from './ExpandFlipView'
import { ScalePopup, type ScalePopupHandle } from './ScalePopup'

interface ExpandResultProps {
  /** As it is now. */
  coupon: WalletCoupon
  onUse(): void
  onClosed(): void
}

/** What a red packet has become. */
export function ExpandResult({ coupon, onUse, onClosed }: ExpandResultProps) {
  const popup = useRef<ScalePopupHandle>(null)
  const { activity, expandedSaleAmount = 0, expandedThreshold } = coupon
  return (
    <ScalePopup ref={popup} maskClosable onClosed={onClosed}>
      <View style={styles.column}>
        <ExpandFlipView flip />
        <View style={styles.card}>
          <Text style={styles.name}>{activity}</Text>
          <Text style={styles.money}>
            <Text style={styles.yuan}>¥</Text>
            {yuan(expandedSaleAmount)}
          </Text>
          <Text style={styles.rule}>{expandedThreshold ? `满${yuan(expandedThreshold)}可用` : '无门槛'}</Text>
          <View style={styles.buttons}>
            <Pressable role="button" style={styles.outlined} onPress={() => popup.current?.close()}>
              <Text style={styles.outlinedText}>知道了</Text>
            </Pressable>
            <GoUseCountdownButton time={5} onClick={onUse} style={styles.filled} />
          </View>
        </View>
      </View>
    </ScalePopup>
  )
}

const button = {
  flex: 1,
  height: ypx(40),
  borderWidth: 1,
  borderColor: colors.kitRed,
  borderRadius: ypx(20),
  alignItems: 'center',
  justifyContent: 'center',
} as const

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  card: {
    width: ypx(303),
    alignItems: 'center',
    paddingTop: ypx(24),
    paddingHorizontal: ypx(20),
    paddingBottom: ypx(20),
    borderRadius: ypx(16),
    backgroundImage: 'linear-gradient(#fffdf8, #ffe9ce)',
  },
  name: { fontSize: ypx(17), fontWeight: '600', color: colors.kitRed },
  money: {
    marginTop: ypx(10),
    fontSize: ypx(52),
    lineHeight: ypx(62),
    fontWeight: '700',
    color: colors.kitRed,
  },
  yuan: { fontSize: ypx(24) },
  rule: { fontSize: ypx(13), color: colors.kitRed },
  buttons: { flexDirection: 'row', gap: ypx(12), width: '100%', marginTop: ypx(24) },
  outlined: button,
  outlinedText: { fontSize: ypx(16), color: colors.kitRed },
  filled: { ...button, backgroundColor: colors.kitRed },
})
