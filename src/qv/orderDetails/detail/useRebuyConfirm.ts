import { useEffect, useRef } from 'react'
import { eventCenter } from '@/platform/events'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { startCountdown } from '@/qv/orderDetails/clock/startCountdown'
import { ORDER_EVENTS } from '@/qv/orderDetails/model/constants'
import { doHideAlert, doShowAlert } from '@/qv/orderDetails/state/slice'
import { appendOrder } from './actions/orderMore'

/** Counts down to the menu in a dialog; answers with what calls that off. */
function confirmRebuy(rebuy: () => void) {
  function callOff() {
    countdown.stop()
    doHideAlert()
  }
  function go() {
    callOff()
    rebuy()
  }
  const show = (left: number) =>
    doShowAlert({
      title: `${left}s后跳转至菜单`,
      confirmText: '取消',
      cancelText: '继续加购',
      cancelTextRed: true,
      onCancel: go,
      onConfirm: callOff,
      onDismiss: callOff,
    })
  const countdown = startCountdown(3, show, go)
  return callOff
}

/** The page of cancel reasons sends back customers who would rather order more. */
export function useRebuyConfirm({ isCurrent }: { isCurrent(): boolean }) {
  const execRebuyBack = useRef<() => void>(undefined)
  const isVisible = usePageVisible()

  useEffect(() => {
    const append = () => isCurrent() && appendOrder()
    function keep(rebuy: () => void) {
      if (isCurrent()) execRebuyBack.current = rebuy
    }
    eventCenter.on(ORDER_EVENTS.APPEND, append)
    eventCenter.on(ORDER_EVENTS.NEED_REBUY, keep)
    return () => {
      eventCenter.off(ORDER_EVENTS.APPEND, append)
      eventCenter.off(ORDER_EVENTS.NEED_REBUY, keep)
    }
  }, [isCurrent])

  useEffect(() => {
    const rebuy = execRebuyBack.current
    if (!isVisible || !rebuy) return
    execRebuyBack.current = undefined
    return confirmRebuy(rebuy)
  }, [isVisible])
}
