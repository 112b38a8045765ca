import type { NewShareObj } from '@/common/marketing/activity'
import type { RouterParams } from '@/common/marketing/routerParams'
import { type HostAnswer, sendMiniCard } from '@/common/marketing/share/hostShares'
import { sharePath } from '@/common/marketing/useShareApp'

interface ShareConfig {
  shareEnable?: boolean
  shareType: number
  shareImg?: string
  shareDesc?: string
  shareTitle?: string
}

/** What the campaign's file says of its shares, for the way that it has chosen: 1 is the app's own. */
export function formatShareConfig(share: NewShareObj = {}): ShareConfig {
  const isApp = share.shareType === 1
  const words = (isApp ? share.appShareConfig : share.miniParamConfig) ?? {}
  return {
    shareEnable: isApp ? share.appShareEnable : share.shareEnable,
    shareType: Number(share.shareType),
    shareImg: words.shareImage,
    shareDesc: words.shareDescription,
    shareTitle: words.shareTitle,
  }
}

interface MiniShare {
  shareConfig: ShareConfig
  /** The page to which the card leads. */
  pageName: string
  params: RouterParams
}

/** Sends the campaign's card to a chat. */
export const handleShareMini = ({ shareConfig, pageName, params }: MiniShare): Promise<HostAnswer> =>
  sendMiniCard({
    title: shareConfig.shareTitle,
    subTitle: shareConfig.shareDesc,
    thumbImage: shareConfig.shareImg,
    wechatLink: sharePath(pageName, params),
  })
