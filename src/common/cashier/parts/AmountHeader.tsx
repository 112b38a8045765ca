import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { trueTime } from '@/common/base-core/utilities/clock'
import { minutesAndSeconds } from '@/common/cashier/deadline'
import { formatPrice } from '@/common/cashier/formatPrice'
import { useLatest } from '@/platform/useLatest'

interface AmountHeaderProps {
  /** In fen. */
  amount: number
  deadline?: number
  onTimeout?: () => void
}

/** So long a customer who comes too late sees that the time is up. */
const lateNotice = 1500

export function AmountHeader({ amount, deadline, onTimeout }: AmountHeaderProps) {
  return (
    <View style={styles.header}>
      <Text role="status" aria-label="待支付金额" style={styles.amount}>
        <Text style={styles.currency}>¥</Text>
        {formatPrice(amount)}
      </Text>
      {deadline !== undefined && <Countdown deadline={deadline} onTimeout={onTimeout} />}
    </View>
  )
}

function Countdown({ deadline, onTimeout }: { deadline: number; onTimeout?: () => void }) {
  const [left, setLeft] = useState(() => deadline - trueTime())
  const latest = useLatest(onTimeout)
  useEffect(() => {
    const untilNextSecond = () => (deadline - trueTime()) % 1000 || 1000
    let isOver = false
    let timer = setTimeout(tick, deadline > trueTime() ? untilNextSecond() : lateNotice)
    function tick() {
      const rest = deadline - trueTime()
      setLeft(rest)
      if (rest <= 0 && !isOver) latest.current?.()
      isOver = rest <= 0
      // A late reply may put the phone's clock right, and leave time to pay.
      timer = setTimeout(tick, isOver ? 1000 : untilNextSecond())
    }
    return () => clearTimeout(timer)
  }, [deadline])
  return (
    <Text role="timer" style={styles.countdown}>
      支付剩余时间 {minutesAndSeconds(left)}
    </Text>
  )
}

const styles = StyleSheet.create({
  header: { alignItems: 'center', paddingTop: ypx(18), paddingBottom: ypx(22) },
  amount: { color: colors.text, fontSize: ypx(38), lineHeight: ypx(48), fontWeight: '700' },
  currency: { marginRight: ypx(3), fontSize: ypx(22) },
  countdown: { marginTop: ypx(4), color: colors.textSoft, fontSize: ypx(13), fontVariant: ['tabular-nums'] },
})
