/*
 * Shows a countdown to the closing time of the store, or a notice once it has passed. Each mounted
 * bar registers a handle in the shared `closeDownInstances` list, and the countdown begins after
 * `openTipInfo` has been called on it. The hook then asks for the remaining seconds and ticks
 * until zero. The bar itself only decides whether to show the result, and in which of two looks.
 */
import { Fragment, useEffect, useLayoutEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { twoDigits } from '@/common/base-core/number'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { Unfolding } from '@/platform/components/Unfolding'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { closeTipCountdown } from '@/qv/ordering/state/common/actions'

/**
 * Half an hour, 1800 seconds.
 */
const warningSeconds = 30 * 60

interface Bar {
  openTipInfo(): void
}

function register(bar: Bar) {
  // Read anew on each call, so a bar that leaves removes just itself and keeps those that
  // registered after it.
  const others = () => DataControl.getLayer('closeDownInstances')?.filter((each) => each !== bar) ?? []
  DataControl.setLayers({ closeDownInstances: [...others(), bar] })
  return () => DataControl.setLayers({ closeDownInstances: others() })
}

/** The seconds until the store closes, from the time that they are worth a warning. */
function useSecondsLeft(): number | undefined {
  // A counter and not a flag: another call changes it from 1 to 2, say, and so restarts the
  // countdown with a fresh answer.
  const [openings, setOpenings] = useState(0)
  const [secondsLeft, setSecondsLeft] = useState<number>()
  const { currentStore } = useAppSelector((state) => state.store_data)
  const { endtime } = currentStore.store ?? currentStore
  const isVisible = usePageVisible()

  useLayoutEffect(() => register({ openTipInfo: () => setOpenings((count) => count + 1) }), [])

  useEffect(() => {
    // A hidden page runs no timer. When it is visible again the effect runs anew and asks for the
    // time left.
    if (!openings || !endtime || !isVisible) return
    let timer: ReturnType<typeof setTimeout> | undefined
    let isOver = false
    void closeTipCountdown(true).then((seconds) => {
      // A fixed end time keeps late ticks from adding up: with 90 seconds left and a tick that
      // comes after 5, the bar shows 85 and not 89.
      const closesAt = Date.now() + seconds * 1000
      const tick = () => {
        const left = Math.max(0, Math.round((closesAt - Date.now()) / 1000))
        // Above the limit the bar stays hidden while the ticking goes on, so it appears by itself
        // at 1800.
        setSecondsLeft(left <= warningSeconds ? left : undefined)
        // Zero ends the ticking, and so does an infinite or invalid number of seconds.
        if (left > 0 && Number.isFinite(left)) timer = setTimeout(tick, 1000)
      }
      // The answer can arrive after the cleanup, when there was no timer to clear yet. Without
      // this check it would start one that nothing stops.
      if (!isOver) tick()
    })
    return () => {
      isOver = true
      clearTimeout(timer)
    }
  }, [openings, endtime, isVisible])

  // Without an end time the effect returns early and leaves the last seconds in the state, so they
  // are held back here.
  return endtime ? secondsLeft : undefined
}

/**
 * 125 seconds are split into 2 minutes and 5 seconds.
 */
const warning = (seconds: number) =>
  seconds > 0
    ? `餐厅即将打烊，请在${Math.floor(seconds / 60)}分${twoDigits(seconds % 60)}秒内完成下单`
    : '餐厅已停止接单，暂时无法立即下单'

/** Warns of the closing time. An order that is booked for later is not concerned. */
export function CloseDownBar({ look }: { look: 'menu' | 'settlement' }) {
  const secondsLeft = useSecondsLeft()
  const isBooked = useAppSelector((state) => state.store_data.bookingTime > 0)
  // Compared with undefined because 0 is a value to show: it stands for the notice that orders are
  // closed.
  if (secondsLeft === undefined || isBooked) return null
  // On the menu it comes after the products.
  const Frame = look === 'menu' ? Unfolding : Fragment
  return (
    <Frame>
      <View role="timer" style={[styles.bar, styles[look]]}>
        <Text style={[styles.text, look === 'menu' && styles.onRed]}>{warning(secondsLeft)}</Text>
      </View>
    </Frame>
  )
}

const styles = StyleSheet.create({
  bar: { alignItems: 'center', justifyContent: 'center' },
  menu: { zIndex: 1, width: '100%', height: rpx(60), marginTop: rpx(16), backgroundColor: colors.kitRed },
  settlement: {
    height: rpx(80),
    marginBottom: rpx(12),
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  text: { fontSize: rpx(26), fontWeight: '500', fontVariant: ['tabular-nums'], color: colors.kitRed },
  onRed: { color: colors.surface },
})
