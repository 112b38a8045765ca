/*
 * Takes a description of what went wrong with an order and, for delivery orders, a choice between
 * a plain complaint and a request to send missing food. Sending runs in a fixed order: file the
 * complaint, get the complaint history, show the toast, then put the after-sales detail page in
 * place of this one.
 */
import { useEffect, useState } from 'react'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { useIsOnTop } from '@/platform/navigation/useIsOnTop'
import { AfterSalesFrame, SubmitBar, useSubmit } from '@/qv/orderDetails/components/AfterSalesFrame'
import { OwnWords } from '@/qv/orderDetails/components/OwnWords'
import { ReasonList } from '@/qv/orderDetails/components/ReasonList'
import { TitleWrapper } from '@/qv/orderDetails/components/TitleWrapper'
import { AFTER_SALES_KEYS, ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { ORDER_PAGES } from '@/qv/orderDetails/pageNames'
import { seeOrderChanges } from '@/qv/orderDetails/state/changeOrder'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { fileComplaint } from '@/qv/orderDetails/state/orderActions'
import { getComplaintHistory } from '@/qv/orderDetails/state/sideBlocks'
import type { CancelReason } from '@/qv/orderDetails/wire/afterSales'

const kinds: CancelReason[] = [
  { code: AFTER_SALES_KEYS.COMPLAINT, text: '反馈餐品或服务问题' },
  { code: AFTER_SALES_KEYS.REPLENISH, text: '餐品少送/错送，需要补送' },
]

/** Tells the restaurant what was wrong with an order. */
export default function ComplaintPage() {
  // The first kind stays chosen where the list is not shown, so those orders are filed with
  // replenish false.
  const [kind, setKind] = useState(kinds[0])
  const [words, setWords] = useState('')
  // Elsewhere there is no address to which something could be brought afterwards.
  const [isBrought] = useState(() => DataControl.getCurrentType() === ORDER_TYPE.DELIVERY)
  const isOnTop = useIsOnTop()
  const content = words.trim()
  useEffect(seeOrderChanges, [])

  const { submit, isSent } = useSubmit(async () => {
    // Ends with undefined, so useSubmit takes isSent back and leaving asks again.
    if (!content) return void oru.showToast('请描述您遇到的问题')
    if (!(await fileComplaint({ content, replenish: kind.code === AFTER_SALES_KEYS.REPLENISH }))) return
    await getComplaintHistory()
    oru.showToast('提交成功')
    // Asked after the awaits, since the customer may have moved to another page meanwhile.
    if (isOnTop()) await nav.redirectTo(ORDER_PAGES.AFTER_SALES_DETAIL, { key: kind.code })
    // Keeps isSent set; without it, leaving would ask about words that are already filed.
    return true
  })
  return (
    <AfterSalesFrame
      title="问题反馈"
      hasWritten={Boolean(content) && !isSent}
      footer={<SubmitBar text="提交" muted={!content} onPress={submit} />}
    >
      <TitleWrapper title="您遇到了什么问题？" hiddenShadow>
        {isBrought && <ReasonList reasons={kinds} chosen={kind} onChoose={setKind} />}
        <OwnWords placeholder="请描述您遇到的问题" value={words} onChange={setWords} />
      </TitleWrapper>
    </AfterSalesFrame>
  )
}
