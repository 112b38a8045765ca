/*
 * Lets a diner pick a reason, add words of their own and send both as an appeal. Reason and words
 * are joined into one text, which mutes the button while it is empty and is what fileAppeal sends.
 * Once an appeal is on the order, the page gives way to the one that shows its progress.
 */
import { useState } from 'react'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { useIsOnTop } from '@/platform/navigation/useIsOnTop'
import { AfterSalesFrame, SubmitBar, useSubmit } from '@/qv/orderDetails/components/AfterSalesFrame'
import { OwnWords, withOwnWords } from '@/qv/orderDetails/components/OwnWords'
import { ReasonList } from '@/qv/orderDetails/components/ReasonList'
import { StatusCard } from '@/qv/orderDetails/components/RefundParts'
import { TitleWrapper } from '@/qv/orderDetails/components/TitleWrapper'
import { ORDER_PAGES } from '@/qv/orderDetails/pageNames'
import { fileAppeal } from '@/qv/orderDetails/state/orderActions'
import { orderDetail } from '@/qv/orderDetails/state/slice'
import type { CancelReason } from '@/qv/orderDetails/wire/afterSales'

/** A diner disputes the bill of a table order. */
export default function AppealRequestPage() {
  const reasons = useAppSelector((state) => state.order_detail.cmsData.appealReasons)
  const [reason, setReason] = useState<CancelReason>()
  const [words, setWords] = useState('')
  const isOnTop = useIsOnTop()
  const text = withOwnWords(reason?.text ?? '', words)

  const { submit, isSent } = useSubmit(async () => {
    // An empty text ends here with a toast, and nothing is filed.
    if (!text) return void oru.showToast('请选择申诉原因')
    // The store is read after this wait, so an appeal that turned up meanwhile counts even when
    // filing failed. isOnTop is asked then too, because the diner may have moved on, and the
    // redirect must not hit another page.
    const isFiled = await fileAppeal(text)
    // Or it was filed on another phone.
    if ((isFiled || orderDetail().data?.appealStatus) && isOnTop()) await nav.redirectTo(ORDER_PAGES.APPEAL)
    return isFiled
  })
  return (
    <AfterSalesFrame
      title="订单申诉"
      hasWritten={Boolean(words.trim()) && !isSent}
      footer={<SubmitBar text="提交申诉" muted={!text} onPress={submit} />}
    >
      <StatusCard status="对这笔订单有异议？" desc="提交后门店将在24小时内为您核实处理" />
      <TitleWrapper title="请选择申诉原因" hiddenShadow>
        <ReasonList reasons={reasons ?? []} chosen={reason} onChoose={setReason} />
        <OwnWords placeholder="补充说明（选填）" value={words} onChange={setWords} />
      </TitleWrapper>
    </AfterSalesFrame>
  )
}
