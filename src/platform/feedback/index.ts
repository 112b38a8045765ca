import { type Callbacks, withCallbacks } from '@/platform/callbacks'
import { getCurrentPages, whenPageChanges } from '@/platform/navigation/container'
import { askModal, type ModalAnswer, type ModalOptions } from './Modal'
import { hideNotice, showNotice } from './Notice'

/** The phone's own feedback. What tells of a lost network is there before it is lost. */

export interface ToastOptions extends Callbacks<void> {
  title: string
  icon?: 'success' | 'error' | 'loading' | 'none'
  /** In milliseconds. */
  duration?: number
  /** Nothing beneath can be touched meanwhile. */
  mask?: boolean
}

export interface LoadingOptions extends Callbacks<void> {
  title?: string
  mask?: boolean
}

export function showToast({ title, icon = 'success', duration = 1500, mask, ...callbacks }: ToastOptions) {
  return withCallbacks(callbacks, async () => showNotice({ kind: 'toast', title, icon, mask }, duration))
}

/** For what a tap has asked for and what did not come, where nobody has better words. */
export const toastNotLoaded = () => showToast({ title: '加载失败，请稍后重试', icon: 'none' })

export async function hideToast() {
  hideNotice('toast')
}

/** Stays until `hideLoading`; a toast takes its place. */
export function showLoading({ title = '', mask, ...callbacks }: LoadingOptions = {}) {
  return withCallbacks(callbacks, async () => showNotice({ kind: 'loading', title, icon: 'loading', mask }))
}

export async function hideLoading() {
  hideNotice('loading')
}

/** What comes sooner needs no busy sign. */
const patience = 700

/** For what mostly comes at once, and nobody waits for on another page. Answers the way to end it. */
export function showLoadingIfLate(options?: LoadingOptions): () => void {
  let isShown = false
  const alarm = setTimeout(() => {
    isShown = true
    void showLoading(options)
  }, patience)
  function end() {
    stopWatching()
    clearTimeout(alarm)
    if (isShown) void hideLoading()
    isShown = false
  }
  const stopWatching = whenPageChanges(end)
  return end
}

let lastModal: Promise<unknown> = Promise.resolve()

/** A question or a message in the middle of the screen; a second one waits for the answer to the first. */
export function showModal({
  success,
  fail,
  complete,
  ...options
}: ModalOptions & Callbacks<ModalAnswer>): Promise<ModalAnswer> {
  return withCallbacks({ success, fail, complete }, () => {
    const page = getCurrentPages().at(-1)
    const answer = lastModal.then(() => askModal(options, page))
    lastModal = answer.catch(() => undefined)
    return answer
  })
}
