import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { X } from '@/common/base-components/icons'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { ExpandStep } from '@/qv/cardBag/claimsWire'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { ExpandLayer } from './ExpandLayer'
import { calculatePopData } from './expansion'
import { GodCouponImage } from './GodCouponImage'
import { PulseView } from './PulseView'

interface ExpandQuestionProps {
  coupon: WalletCoupon
  steps: ExpandStep[]
  onExpand(thresholdAmount: number): Promise<unknown>
  /** Uses it as it is. */
  onUse(): void
  onClose(): void
}

/** Asks what a red packet shall become. More off takes a larger order, so the customer chooses. */
export function ExpandQuestion({ coupon, steps, onExpand, onUse, onClose }: ExpandQuestionProps) {
  const { maxMoney, couponList, ownerRule, couponRuleName } = calculatePopData(coupon, steps)
  const [chosen, setChosen] = useState(couponList[0].thresholdAmount)
  const expand = useOneAtATime(() => onExpand(chosen))
  return (
    <ExpandLayer label="神券膨胀" onClose={onClose}>
      <View style={styles.sheet}>
        <GodCouponImage maxMoney={maxMoney} />
        <Text style={styles.text}>
          用{couponRuleName}膨胀{ownerRule && `，原券${ownerRule}`}
        </Text>
        <ScrollView
          horizontal
          role="radiogroup"
          aria-label="膨胀后的面额"
          showsHorizontalScrollIndicator={false}
          style={styles.steps}
          contentContainerStyle={styles.row}
        >
          {couponList.map(({ useMoney, useRule, thresholdAmount }) => {
            const isChosen = thresholdAmount === chosen
            return (
              <Pressable
                key={thresholdAmount}
                role="radio"
                aria-checked={isChosen}
                aria-label={`${useMoney}元，${useRule}`}
                style={[styles.step, isChosen && styles.chosen]}
                onPress={() => setChosen(thresholdAmount)}
              >
                <Text style={styles.money}>
                  <Text style={styles.yuan}>¥</Text>
                  {useMoney}
                </Text>
                <Text style={styles.rule}>{useRule}</Text>
                {isChosen && (
                  <View style={styles.mark}>
                    <QVIcon type="check" size={28} color={colors.surface} />
                  </View>
                )}
              </Pressable>
            )
          })}
        </ScrollView>
        <Text style={styles.hint}>
          {couponList.length > 1 && '选择膨胀后的面额，'}有效期不变，膨胀后不能还原
        </Text>
        <View style={styles.buttons}>
          <Pressable role="button" style={styles.outlined} onPress={onUse}>
            <Text style={styles.outlinedText}>直接使用</Text>
          </Pressable>
          <View style={styles.main}>
            <PulseView needActive isSmall>
              <Pressable role="button" style={styles.filled} onPress={expand}>
                <Text style={styles.filledText}>立即膨胀</Text>
              </Pressable>
            </PulseView>
          </View>
        </View>
        <Pressable role="button" aria-label="关闭" style={styles.close} onPress={onClose}>
          <X size={20} lineWidth={14} color={colors.textFaint} accessibilityLabel="" />
        </Pressable>
      </View>
    </ExpandLayer>
  )
}

const styles = StyleSheet.create({
  sheet: {
    minHeight: ypx(495),
    alignItems: 'center',
    paddingTop: ypx(46),
    paddingBottom: ypx(40),
    borderTopLeftRadius: ypx(16),
    borderTopRightRadius: ypx(16),
    backgroundColor: colors.surface,
  },
  close: { position: 'absolute', top: ypx(14), right: ypx(14) },
  text: { width: ypx(345), marginTop: ypx(6), fontSize: ypx(14), lineHeight: ypx(20), color: '#333' },
  steps: { flexGrow: 0, width: ypx(375), height: ypx(89), marginTop: ypx(9) },
  row: { flexGrow: 1, gap: ypx(8), paddingHorizontal: ypx(15), paddingVertical: ypx(4) },
  step: {
    flexGrow: 1,
    minWidth: ypx(108),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: ypx(8),
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#fafafa',
  },
  chosen: { borderColor: colors.kitRed, backgroundColor: '#fff5f3' },
  money: { fontSize: ypx(26), lineHeight: ypx(32), fontWeight: '700', color: colors.kitRed },
  yuan: { fontSize: ypx(14) },
  rule: { fontSize: ypx(12), lineHeight: ypx(17), color: '#888' },
  mark: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: ypx(20),
    height: ypx(18),
    borderTopLeftRadius: ypx(8),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.kitRed,
  },
  hint: { marginTop: ypx(8), fontSize: ypx(12), color: colors.textFaint },
  buttons: { flexDirection: 'row', gap: ypx(10), width: ypx(345), height: ypx(40), marginTop: ypx(17) },
  outlined: {
    width: ypx(138),
    borderWidth: 1,
    borderColor: colors.kitRed,
    borderRadius: ypx(20),
    alignItems: 'center',
    justifyContent: 'center',
  },
  outlinedText: { fontSize: ypx(16), color: colors.kitRed },
  main: { flex: 1 },
  filled: {
    height: ypx(40),
    borderRadius: ypx(20),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.kitRed,
  },
  filledText: { fontSize: ypx(16), fontWeight: '500', color: colors.surface },
})
