import type { ComponentType } from 'react'
import { mountOverlay, type Overlay } from '@/platform/overlay'
import { LOADING_TYPE } from '@/qv/ordering/core/constants'
import { OrderingLoading } from './OrderingLoading'

const views = new Map<number, ComponentType>()
/** The work that still runs; the view goes with the last of it. */
const running = new Set<symbol>()
let overlay: Overlay | undefined

export function addLoadingType({ type, component }: { type: number; component: ComponentType }) {
  views.set(type, component)
}

addLoadingType({ type: LOADING_TYPE, component: OrderingLoading })

function removeWhenIdle() {
  // The next request of a chain finds the view still there, so that it does not flicker.
  setTimeout(() => {
    if (running.size > 0) return
    overlay?.destroy()
    overlay = undefined
  })
}

/** Answers the function that ends this piece of work. */
export function showLoading(type = LOADING_TYPE): () => void {
  const work = Symbol()
  running.add(work)
  const LoadingView = views.get(type) ?? OrderingLoading
  overlay ??= mountOverlay(<LoadingView />)
  return () => {
    if (running.delete(work)) removeWhenIdle()
  }
}

/** Ends the waiting, whoever began it. */
export function hideLoading() {
  running.clear()
  removeWhenIdle()
}

export async function withLoading<Result>(work: () => Promise<Result>, show = true): Promise<Result> {
  const hide = show ? showLoading() : undefined
  try {
    return await work()
  } finally {
    hide?.()
  }
}

/** The loading in the form that the request engine takes; without a type it shows nothing. */
export function createShowBusy(type?: number | null | false): () => () => void {
  return () => (type ? showLoading(type) : () => undefined)
}
