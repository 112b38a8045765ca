import { layoutService } from '@/common/base-core/layoutService'
import { ShareClass } from '@/common/marketing/share/ShareClass'
import { tracker } from '@/common/tracking/tracker'

const kxExt = { adid: 'postAiShare' }

/** In points of a width of 375. */
export const posterHeight = (posterLength = 0) => (posterLength > 1 ? 1069 : 959)

let panel: ShareClass | undefined

/** Shows the poster with the ways to share it. */
export function openBillShare(poster: string, posterLength?: number) {
  panel = new ShareClass({
    shareImg: poster,
    imageWidth: 375,
    imageHeight: posterHeight(posterLength),
    buttons: [
      { type: 'imgToFriend', kxExt },
      { type: 'imgToTimeline', kxExt },
      { type: 'savePic', kxExt, onSuccess: () => layoutService.toast('保存成功') },
    ],
  })
  panel.open()
  tracker.onExposeEvent('qv_bill_share', {}, { id: 'default' })
}

/** The panel goes with the page. */
export const closeBillShare = () => panel?.close()
