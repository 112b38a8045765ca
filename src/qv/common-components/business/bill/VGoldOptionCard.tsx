/*
 * Draws one choice of V-gold deduction: its amount on the left, its title and notes in the middle,
 * and a radio or an exchange label on the right. The card keeps no choice of its own; the parent
 * passes `isInUse` and hears of presses. While the option brings an `animatePriceList`,
 * `useRunningAmount` steps through it on timers, the running amount replaces the price and presses
 * are shut off. Once the last amount has stood, `onAnimateEnd` is called, and the parent has to
 * take the list away to end the run.
 */
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useLatest } from '@/platform/useLatest'
import { look } from '@/qv/common-components/business/bill/look'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

/** A way to pay a part of an order with V-gold, as it is to be read. Prices are yuan. */
export interface ShownVGoldOption {
  activityTitle?: string
  activityDescArray?: string[]
  price?: number | string
  priceDesc?: string
  /** Why it cannot be used. */
  disable?: boolean
  message?: string
  /** It has to be bought for `costValue` and drawn first. */
  isUnExchange?: boolean
  /**
   * Stands on the exchange label, so it is read only with `isUnExchange`.
   */
  costValue?: number | string
  /** While they are there, they run by; the last one was drawn. */
  animatePriceList?: (number | string)[]
  isBestOffer?: boolean
  showLeftTag?: boolean
  vipCopywriting?: string
}

interface VGoldOptionCardProps {
  option: ShownVGoldOption
  isInUse: boolean
  onPress(): unknown
  onAnimateEnd(): unknown
}

const stepTime = 140
const wonTime = 700

/** The amounts that could have been drawn run by, and the won one stands a moment. */
function useRunningAmount(amounts: (number | string)[] | undefined, onEnd: () => unknown) {
  // The step stays at the last amount: only a missing list sets it back to 0, so one list has to
  // be taken away before the next is given.
  const [step, setStep] = useState(0)
  const latestOnEnd = useLatest(onEnd)
  // One timer per step: [3, 5, 8] shows 3 and 5 for 140 ms each, then 8 for 700 ms, and ends after
  // 980 ms. A new array with the same amounts starts the current wait again; a new `onEnd` does
  // not, as it is read through a ref.
  useEffect(() => {
    if (!amounts) return setStep(0)
    // An empty list is at its end from the start (0 >= -1): nothing runs by, and `onEnd` still
    // comes after 700 ms.
    const isLast = step >= amounts.length - 1
    const timer = setTimeout(
      () => (isLast ? latestOnEnd.current() : setStep(step + 1)),
      isLast ? wonTime : stepTime,
    )
    return () => clearTimeout(timer)
  }, [amounts, step])
  return amounts?.[step]
}

export function VGoldOptionCard({ option, isInUse, onPress, onAnimateEnd }: VGoldOptionCardProps) {
  const running = useRunningAmount(option.animatePriceList, onAnimateEnd)
  const { activityTitle, disable, isUnExchange, message, vipCopywriting } = option
  // The order matters: a disabled option says why, even if it has yet to be exchanged. Each note
  // is its own key, so the notes of one option must differ.
  const notes = disable
    ? [message]
    : isUnExchange
      ? option.activityDescArray
      : [option.isBestOffer ? '本单最优' : '']
  return (
    <Pressable
      {...(isUnExchange ? { role: 'button' } : { role: 'radio', 'aria-checked': isInUse })}
      disabled={disable || running !== undefined}
      style={[look.row, styles.card, disable && styles.dimmed]}
      onPress={onPress}
    >
      {option.showLeftTag && <Text style={styles.tag}>{vipCopywriting}</Text>}
      <View style={styles.value}>
        <Text style={styles.sign}>
          ¥<Text style={styles.amount}>{running ?? option.price}</Text>
        </Text>
        <Text style={styles.threshold}>{option.priceDesc}</Text>
      </View>
      <View style={styles.words}>
        <Text style={look.title}>{activityTitle}</Text>
        {notes?.filter(Boolean).map((note) => (
          <Text key={note} style={look.note}>
            {note}
          </Text>
        ))}
      </View>
      {isUnExchange ? (
        <Text style={styles.exchange}>{`${option.costValue}V金兑`}</Text>
      ) : (
        <View style={[styles.radio, isInUse && styles.checked]}>
          {isInUse && <QVIcon type="check" size={26} color={colors.surface} />}
        </View>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: {
    minHeight: rpx(168),
    marginBottom: rpx(16),
    paddingRight: rpx(24),
    borderRadius: rpx(16),
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  dimmed: { opacity: 0.5 },
  tag: {
    position: 'absolute',
    top: 0,
    left: 0,
    zIndex: 1,
    paddingHorizontal: rpx(12),
    borderBottomRightRadius: rpx(16),
    fontSize: rpx(20),
    lineHeight: rpx(32),
    color: '#783000',
    backgroundColor: '#FBE3BC',
  },
  value: {
    width: rpx(196),
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFF4F0',
  },
  sign: { fontSize: rpx(28), fontWeight: '600', color: colors.kitRed },
  amount: { fontSize: rpx(56) },
  threshold: { fontSize: rpx(22), color: colors.kitRed },
  words: { flex: 1, gap: rpx(4), paddingLeft: rpx(24) },
  exchange: {
    paddingHorizontal: rpx(20),
    borderRadius: rpx(28),
    fontSize: rpx(24),
    lineHeight: rpx(56),
    color: colors.surface,
    backgroundColor: colors.kitRed,
  },
  radio: {
    width: rpx(40),
    height: rpx(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(20),
    borderWidth: 1,
    borderColor: '#CCCCCC',
  },
  checked: { borderColor: colors.kitRed, backgroundColor: colors.kitRed },
})
