import { createContext, useContext } from 'react'
import { baseAuth, checkIsLogin } from '@/common/auth/baseAuth'
import { openAction, openPath, replaceParams } from '@/common/marketing/jumpLinks'
import type { RouterParams } from '@/common/marketing/routerParams'
import { type TrackedObject, tracker } from '@/common/tracking/tracker'
import type { PortalItem } from './wire'

/** Follows an action with the page's values in its addresses, which come from a scanned code. */
export async function followFilled({ url, body }: NonNullable<PortalItem['action']>, values: RouterParams) {
  const h5 = body?.h5 ? replaceParams(String(body.h5), values) : ''
  if (url) await openAction({ url: replaceParams(url, values), ...(h5 && { body: { h5 } }) })
  else await openPath(h5)
}

/**
 * What one portal was opened with, and where its items lead with that. Every page has its own: the customer
 * may go from one store's portal to another's and back.
 */
export class PortalControl {
  constructor(readonly values: RouterParams) {}

  /** Follows an item. Who must sign in first taps once more after that. */
  async navClickWithExposure({ action, needLogin }: PortalItem, report: TrackedObject): Promise<void> {
    tracker.adClickedWithObject(report)
    if (!action) return
    if (needLogin !== false && !(await checkIsLogin())) {
      await baseAuth.login()
      return
    }
    await followFilled(action, this.values)
  }
}

export const PortalContext = createContext(new PortalControl({}))

/** What the page was opened with around the block. */
export const usePortal = () => useContext(PortalContext)
