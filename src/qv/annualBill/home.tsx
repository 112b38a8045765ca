/*
 * Loads the member's bill, chooses the pages to swipe through and covers them with an opening
 * layer until the member has opened it. The bill and the kept mark of an earlier opening are read
 * independently, so either may arrive first.
 */
import { useEffect, useState } from 'react'
import { useLightStatusBar } from '@/common/base-core/hooks/useLightStatusBar'
import { colors } from '@/common/base-core/theme'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { StoryPage } from '@/qv/myHome/StoryPage'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import { loadBill } from './billService'
import { closeBillShare } from './openBillShare'
import { BillSwiper } from './parts/BillSwiper'
import { OpeningLayer } from './parts/OpeningLayer'
import { getReCheck, setReCheck } from './reCheck'

/**
 * Page numbers as BillPage reads them: the title is 4 in both lists, not the position in the list.
 */
const whole = [0, 1, 2, 3, 4]
/** For somebody who was not there that year. */
const short = [0, 4]

/** A member's year with the brand, page by page. */
export default function AnnualBillPage() {
  const record = useMemberRecord(loadBill)
  useLightStatusBar(record.value !== undefined)
  // Undefined until the mark has been read. The layer waits for false, so it does not flash up for
  // somebody who opened it before.
  const [isOpened, setOpened] = useState<boolean>()
  useEffect(() => {
    getReCheck().then((value) => setOpened(value === 1))
    // Runs as the effect's cleanup when the page unmounts.
    return closeBillShare
  }, [])

  function open() {
    setOpened(true)
    // When it cannot be kept, the layer shows once more next time.
    setReCheck().catch(() => undefined)
  }

  return (
    <StoryPage
      isThere={Boolean(record.value)}
      backgroundColor={colors.page}
      color={record.value ? '#fff' : colors.text}
    >
      <MemberContent record={record}>
        {({ billData }) => (
          <>
            <BillSwiper itemList={billData ? whole : short} />
            {isOpened === false && <OpeningLayer onOpen={open} />}
          </>
        )}
      </MemberContent>
    </StoryPage>
  )
}
