import { fetchAtRest } from '@/platform/atRest'
import { type Callbacks, withCallbacks } from '@/platform/callbacks'
import { getCurrentPages } from '@/platform/navigation/container'
import type { ActionSheetOptions } from './ActionSheet'
import type { ModalAnswer, ModalOptions } from './Modal'
import { hideNotice, showNotice } from './Notice'

/** The phone's own feedback. What tells of a lost network is there before it is lost. */

const loadModal = () => import('./Modal')
const loadActionSheet = () => import('./ActionSheet')
fetchAtRest(loadModal)
fetchAtRest(loadActionSheet)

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
    const answer = Promise.all([loadModal(), lastModal]).then(([{ askModal }]) => askModal(options, page))
    lastModal = answer.catch(() => undefined)
    return answer
  })
}

/** Choices from the lower edge; giving up fails. */
export function showActionSheet({
  success,
  fail,
  complete,
  ...options
}: ActionSheetOptions & Callbacks<{ tapIndex: number }>): Promise<{ tapIndex: number }> {
  return withCallbacks({ success, fail, complete }, async () => {
    const { askActionSheet } = await loadActionSheet()
    const tapIndex = await askActionSheet(options)
    if (tapIndex < 0) throw new Error('showActionSheet:fail cancel')
    return { tapIndex }
  })
}
