import { baseAuth } from '@/common/auth/baseAuth'
import type { RouterParams } from '@/common/marketing/routerParams'
import { tracker } from '@/common/tracking/tracker'
import { followFilled } from '@/qv/storePortal/PortalControl'
import type { Customer } from '@/qv/zapStorePortal/home/useCustomer'
import type { BannerItem } from '@/qv/zapStorePortal/home/wire'

/** What a tap on a banner does for this customer; nothing while the phone has not told who it is. */
export const createTopBannerClickHandler =
  (user: Customer, businessType: string, params: RouterParams = {}) =>
  async ({ id, needLogin, action }: BannerItem): Promise<void> => {
    if (user === undefined) return
    if (needLogin !== false && !user) {
      await baseAuth.login()
      return
    }
    tracker.onClickEvent('activitytheme_topbanner', { businessType }, { id })
    if (action) await followFilled(action, params)
  }
