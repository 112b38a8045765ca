/*
 * Turns the optional popup settings of a quiz into a filled ModalBox. Button and card action
 * appear only with their links, and both ways out run through one helper.
 */
import { ypx } from '@/common/base-core/metrics'
import { type JumpLink, openJumpLink } from '@/common/marketing/jumpLinks'
import { ModalBox } from '@/common/marketing/ModalBox'
import { CloseCircle } from '@/common/marketing/popups/CloseCircle'
import type { QuizActivity } from './wire'

interface QuizSuccessPopupProps {
  successPopConfig?: QuizActivity['successPopConfig']
  onClose: () => void
}

/** The coupon for the right answer is the customer's; from here the quiz goes on. */
export function QuizSuccessPopup({ successPopConfig = {}, onClose }: QuizSuccessPopupProps) {
  const { successOfferBtn, successOfferLink, successOfferRewardLink, successImage } = successPopConfig
  // Builds the press handler for one link. The popup is closed before the link opens, so that it
  // does not still stand there when the customer returns.
  const leave = (link: JumpLink) => () => {
    onClose()
    void openJumpLink(link)
  }
  return (
    <ModalBox
      title="领券成功"
      text="恭喜您，领券成功"
      picture={successImage}
      btnText={successOfferLink && successOfferBtn}
      onPress={successOfferLink && leave(successOfferLink)}
      cardAction={successOfferRewardLink && { text: '查看优惠券', onPress: leave(successOfferRewardLink) }}
      cross={<CloseCircle style={{ marginTop: ypx(37.5) }} onClose={onClose} />}
      onClose={onClose}
    />
  )
}
