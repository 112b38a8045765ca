/*
 * Gives picture blocks their list, their width mode and one tap handler, which tracks, checks and
 * then opens the link. The two exported hooks differ only in the key they track under.
 */
import { useThrottle } from '@/common/base-components/buttons/useThrottle'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { useChannel } from '@/qv/superFanChannel/DataControl'
import { isNeedVerify } from '@/qv/superFanChannel/membership'
import { onTdEvent, type TdKey } from '@/qv/superFanChannel/tracking'
import type { Block, PictureItem } from '@/qv/superFanChannel/wire'

type PictureBlock = Block<{ imgObj?: PictureItem[]; uiMode?: number }>
type PictureTap = (item: PictureItem, index: number) => unknown

/** The pictures, whether each has the whole width, and what a tap on one does. */
function usePictures(key: TdKey, block: PictureBlock) {
  const { cid, routerParams, userInfo, verifyInfo } = useChannel()
  const { imgObj = [], uiMode } = block.configObj
  // Takes the item and its index at the tap, so one throttle covers all pictures of the block.
  const tap = useThrottle<[PictureItem, number], undefined>(async ({ jumpLinkObj }, index) => {
    onTdEvent(key, { peopletype: verifyInfo?.type, index })
    // Tracking comes before this line, so taps on pictures without a link are counted too.
    if (!jumpLinkObj || (await isNeedVerify(block, verifyInfo, userInfo, cid))) return
    const { storeCode, utm_source } = routerParams
    await openJumpLink(jumpLinkObj, undefined, { storeCode, utm_source })
  }, 2000)
  // The tuple is read by position, so its order is part of the contract.
  return [imgObj, uiMode === 1, tap as PictureTap] as const
}

export const useBannerSwiper = (block: PictureBlock) => usePictures('bannerSwiperClick', block)
export const useGraphic = (block: PictureBlock) => usePictures('graphicClick', block)
