import { ModalBox } from '@/common/marketing/ModalBox'

interface NoChancePopupProps {
  /** The coupon is for verified students; this is how one becomes one. */
  onVerify?: () => void
  onClose: () => void
}

/** For an account that cannot receive the coupon. */
export function NoChancePopup({ onVerify, onClose }: NoChancePopupProps) {
  return onVerify ? (
    <ModalBox
      title="学生专享"
      text="完成学生认证后就能领取"
      btnText="去认证"
      onPress={onVerify}
      onClose={onClose}
    />
  ) : (
    <ModalBox
      title="暂无领取资格"
      text="您的账号不在本次活动的范围内，看看别的优惠吧"
      btnText="我知道了"
      onPress={onClose}
      onClose={onClose}
    />
  )
}
