import { useEffect, useRef } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { Sheet } from '@/qv/fishing/frames/Sheet'
import { onEvent } from '@/qv/fishing/tracking'
import { CanvasArea } from './CanvasArea'

interface ScratchCardPopupProps {
  campaignId?: string
  userInfo?: { muid?: string }
  /** The draw, and the order that pays for it; without both there is no card. */
  activityId?: string
  orderId?: string
  bgImgUrl?: string
  lottieUrl?: string
  onLottieError?(): void
  maskImgUrl?: string
  radiusStyle?: StyleProp<ViewStyle>
  channelId?: string
  handleFishingPopupButtonSdk?(campaignId: string): void
  onClose(): void
}

/** The sheet with the card to rub. */
export function ScratchCardPopup({
  campaignId = '',
  userInfo,
  activityId,
  orderId,
  maskImgUrl,
  channelId,
  handleFishingPopupButtonSdk,
  ...sheet
}: ScratchCardPopupProps) {
  const isTouched = useRef(false)

  useEffect(
    () => onEvent('scratch_page_load', undefined, { cid: campaignId, channelId }),
    [campaignId, channelId],
  )

  function onFirstTouch() {
    if (isTouched.current) return
    isTouched.current = true
    const usercode = userInfo?.muid ?? ''
    onEvent('scratch_scratch_click', undefined, { usercode, cid: campaignId, channelId })
    handleFishingPopupButtonSdk?.(campaignId)
  }

  return (
    <Sheet label="刮刮卡" {...sheet}>
      <View style={styles.row} onPointerDown={onFirstTouch}>
        {userInfo && activityId && orderId && (
          <CanvasArea activityId={activityId} orderId={orderId} maskImgUrl={maskImgUrl} />
        )}
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  row: { width: rpx(748), height: rpx(464), alignItems: 'center', justifyContent: 'flex-end' },
})
