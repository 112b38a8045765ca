import type { ReactNode } from 'react'
import { SequenceEventCenter } from './SequenceEventCenter'

export interface ToastOptions {
  message?: string
  /** A second, smaller line. */
  describe?: string
  /** "bottom", or the middle of the screen. */
  position?: string
  duration?: number
  /** Nothing beneath can be touched while the toast is there. */
  showModal?: boolean
  /** Runs when the toast ends. */
  callback?: () => void
  /** Draws something around the text, such as an icon beside it. */
  renderMessage?: (text: ReactNode) => ReactNode
  renderDescribe?: (text: ReactNode) => ReactNode
}

export type ToastRecord = ({ eventShow: true; id: string } & ToastOptions) | { eventShow: false }

export const sequenceEventCenter = new SequenceEventCenter<ToastRecord>()

let params: ToastRecord = { eventShow: false }
let count = 0
let endTimer: ReturnType<typeof setTimeout> | undefined
let reTrigger = (_params: ToastRecord): void => undefined

function deliver() {
  reTrigger = sequenceEventCenter.trigger(params)
}

function runCallback() {
  if (params.eventShow && params.callback) queueMicrotask(params.callback)
}

/** Answers the function that ends this toast early. */
export function toast(options?: string | ToastOptions): (() => void) | undefined {
  if (!options) return
  runCallback()
  const record = typeof options === 'string' ? { message: options } : options
  const id = `toast_${count++}`
  params = { ...record, showModal: record.showModal ?? false, id, eventShow: true }
  deliver()
  clearTimeout(endTimer)
  endTimer = setTimeout(hideToast, record.duration || 1500)
  return () => {
    if (params.eventShow && params.id === id) hideToast()
  }
}

export function hideToast() {
  clearTimeout(endTimer)
  runCallback()
  params = { eventShow: false }
  reTrigger(params)
}

// A toast still running moves to the newest view.
sequenceEventCenter.getLengthChange().on(() => {
  reTrigger({ eventShow: false })
  deliver()
})
