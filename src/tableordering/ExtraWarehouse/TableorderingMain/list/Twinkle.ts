import type { MenuRow } from '@table/menu/menuData'
import { useSyncExternalStore } from 'react'

/** A whole class, one of its secondary classes, or a single dish. */
export interface TwinkleTarget {
  classId: string
  childrenClassId?: string
  linkId?: string
}

/** As long as the dishes pulse. */
const DURATION = 2400

/** Where a jump has led to. It lives beside the drawing: only the rows that begin or end to pulse are drawn again. */
export class Twinkle {
  private target?: TwinkleTarget
  /** Another number begins the pulses anew. */
  private key = 0
  private timer?: ReturnType<typeof setTimeout>
  private readonly listeners = new Set<() => void>()

  subscribe = (listener: () => void) => {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }

  start(target: TwinkleTarget) {
    this.key++
    this.set(target)
    clearTimeout(this.timer)
    this.timer = setTimeout(() => this.set(undefined), DURATION)
  }

  stop() {
    clearTimeout(this.timer)
  }

  /** 0 while the row is at rest. */
  keyOf({ classId, childrenClassId, linkId }: MenuRow) {
    const { target, key } = this
    const isMeant =
      target?.classId === classId &&
      [childrenClassId, undefined].includes(target?.childrenClassId) &&
      [linkId, undefined].includes(target?.linkId)
    return target && isMeant ? key : 0
  }

  private set(target?: TwinkleTarget) {
    this.target = target
    for (const listener of this.listeners) listener()
  }
}

export const useTwinkle = (twinkle: Twinkle, row: MenuRow) =>
  useSyncExternalStore(twinkle.subscribe, () => twinkle.keyOf(row))
