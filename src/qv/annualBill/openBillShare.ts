import { layoutService } from '@/common/base-core/layoutService'
import { ShareClass } from '@/common/marketing/share/ShareClass'
import { tracker } from '@/common/tracking/tracker'

const kxExt = { adid: 'postAiShare' }

let panel: ShareClass | undefined

/** Shows the poster with the ways to share it. */
export function openBillShare(poster: string, posterLength = 0) {
  panel = new ShareClass({
    shareImg: poster,
    imageWidth: 375,
    imageHeight: posterLength > 1 ? 1069 : 959,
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
