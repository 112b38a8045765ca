import type { StyleProp, ViewStyle } from 'react-native'
import type { FishingOrderInfo, PageData } from '@/qv/fishing/wire'

/** What every way of showing an offer is given. */
export interface FishingPageProps {
  userInfo: { token?: string; muid?: string }
  pageData: PageData
  orderInfo: FishingOrderInfo
  channelId?: string
  radiusStyle?: StyleProp<ViewStyle>
  handleFishingPopupButtonSdk(campaignCode: string): void
  /** The same offer as the server has it now; null when it is gone, nothing when nobody answers. */
  askAgain(): Promise<PageData | null | undefined>
  /** `isUserClose`: by the offer's button, which leads nowhere else. */
  onClose(how?: { isUserClose: boolean }): void
}
