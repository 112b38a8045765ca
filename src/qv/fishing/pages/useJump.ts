import { useOneAtATime } from '@/platform/oneAtATime'
import { fishingPageData } from '@/qv/fishing/fishingPageData'
import { followLink } from '@/qv/fishing/links'
import { onEvent } from '@/qv/fishing/tracking'
import type { FishingPageProps } from './props'

/** The button that leads to the offer's link, once for a double tap. */
export function useJump(props: FishingPageProps) {
  const { pageData, userInfo, channelId, handleFishingPopupButtonSdk, onClose } = props
  return useOneAtATime(async () => {
    const { campaignCode, linkUrl } = fishingPageData(pageData)
    const usercode = userInfo.muid ?? ''
    onEvent('fishingplan_jump_click', undefined, { usercode, cid: campaignCode, channelId })
    handleFishingPopupButtonSdk(campaignCode)
    if (Number(pageData.data?.eventModel) === 4) onClose({ isUserClose: true })
    else await followLink(linkUrl, pageData)
  })
}
