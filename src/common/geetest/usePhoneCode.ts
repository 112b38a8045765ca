import { useEffect, useRef, useState } from 'react'
import { timer } from '@/common/base-core/utilities/timer'
import { apiGeneral } from '@/common/network/apiGeneral'

/** Where each countdown stood when it last ticked: a sender that is shown again goes on from there. */
const ticks = new Map<string, [at: number, secondsLeft: number]>()

function secondsLeftOf(key: string): number {
  const [at, secondsLeft] = ticks.get(key) ?? [0, 0]
  return Math.max(0, Math.trunc(secondsLeft - (Date.now() - at) / 1000))
}

type Send = (params: Record<string, unknown>, needFingerPrint?: boolean, domainCode?: string) => Promise<void>

/** Sends codes by SMS, one at a time, and counts the seconds until the next one may be asked for. */
export function usePhoneCode(seconds = 60, key = '__usePhoneCode'): [secondsLeft: number, send: Send] {
  const [secondsLeft, setSecondsLeft] = useState(() => secondsLeftOf(key))
  const isFree = useRef(true)
  const stop = useRef<() => void>(undefined)
  const isGone = useRef(false)

  function countDown(from: number, onEnd?: () => void) {
    stop.current?.()
    stop.current = timer({ fromTime: from * 1000 })((milliseconds) => {
      const left = milliseconds / 1000
      setSecondsLeft(left)
      if (left > 0) ticks.set(key, [Date.now(), left])
      else onEnd?.()
    })
    if (isGone.current) stop.current()
  }

  useEffect(() => {
    isGone.current = false
    const left = secondsLeftOf(key)
    if (left > 0) countDown(left)
    return () => {
      isGone.current = true
      stop.current?.()
    }
  }, [])

  const send: Send = async (...request) => {
    if (!isFree.current) return
    const free = () => {
      isFree.current = true
    }
    isFree.current = false
    try {
      await apiGeneral.smscode(...request)
      countDown(seconds, free)
    } catch (error) {
      console.error(error)
      free()
    }
  }
  return [secondsLeft, send]
}
