import { type Callbacks, withCallbacks } from '@/platform/callbacks'
import { getCurrentPages } from '@/platform/navigation/container'
import type { ActionSheetOptions } from './ActionSheet'
import type { ModalAnswer, ModalOptions } from './Modal'

/** The phone's own feedback. Its views load when the first of them is asked for. */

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

let notices: Promise<typeof import('./Notice')> | undefined

/** One promise for all callers, so that what is asked for first also happens first. */
const loadNotices = () => (notices ??= import('./Notice'))

export function showToast({ title, icon = 'success', duration = 1500, mask, ...callbacks }: ToastOptions) {
  return withCallbacks(callbacks, async () => {
    const { showNotice } = await loadNotices()
    showNotice({ kind: 'toast', title, icon, mask }, duration)
  })
}

export async function hideToast() {
  const { hideNotice } = await loadNotices()
  hideNotice('toast')
}

/** Stays until `hideLoading`; a toast takes its place. */
export function showLoading({ title = '', mask, ...callbacks }: LoadingOptions = {}) {
  return withCallbacks(callbacks, async () => {
    const { showNotice } = await loadNotices()
    showNotice({ kind: 'loading', title, icon: 'loading', mask })
  })
}

export async function hideLoading() {
  const { hideNotice } = await loadNotices()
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
    const answer = Promise.all([import('./Modal'), lastModal]).then(([{ askModal }]) =>
      askModal(options, page),
    )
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
    const { askActionSheet } = await import('./ActionSheet')
    const tapIndex = await askActionSheet(options)
    if (tapIndex < 0) throw new Error('showActionSheet:fail cancel')
    return { tapIndex }
  })
}
