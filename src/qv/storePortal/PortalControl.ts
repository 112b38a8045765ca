import { createContext, useContext } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { openAction, openPath, replaceParams } from '@/common/marketing/jumpLinks'
import type { RouterParams } from '@/common/marketing/routerParams'
import { type TrackedObject, tracker } from '@/common/tracking/tracker'
import type { PortalItem } from './wire'

/** Somebody whom the phone does not name is nobody. */
async function isSignedIn(): Promise<boolean> {
  try {
    return Boolean((await baseAuth.getUser())?.token)
  } catch (error) {
    console.warn('The signed-in user could not be read.', error)
    return false
  }
}

/**
 * What one portal was opened with, and where its items lead with that. Every page has its own: the customer
 * may go from one store's portal to another's and back.
 */
export class PortalControl {
  constructor(private readonly values: RouterParams) {}

  getValue = (name: string) => this.values[name]

  /** Follows an item. Who must sign in first taps once more after that. */
  async navClickWithExposure({ action, needLogin }: PortalItem, report: TrackedObject): Promise<void> {
    tracker.adClickedWithObject(report)
    if (!action) return
    if (needLogin !== false && !(await isSignedIn())) {
      await baseAuth.login()
      return
    }
    const { url, body } = action
    const filled = (text: string) => replaceParams(text, this.values)
    const h5 = body?.h5 ? filled(String(body.h5)) : ''
    if (url) await openAction({ url: filled(url), ...(h5 && { body: { h5 } }) })
    else await openPath(h5)
  }
}

export const PortalContext = createContext(new PortalControl({}))

/** What the page was opened with around the block. */
export const usePortal = () => useContext(PortalContext)
