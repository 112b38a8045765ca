import { useEffect, useState } from 'react'
import { oru } from '@/common/base-core/oru'
import { storage } from '@/common/base-core/storage'
import { day } from '@/common/base-core/utilities/durations'
import { NewMemberGiftPop, OldMemberGiftPop } from '@/common/gift-popups/GiftPop'
import { ofCustomer } from '@/platform/customerStorage'
import { loadMineHome } from '@/qv/mineVip/loading'
import { useMineHome } from '@/qv/mineVip/state'

/** Who has left the choice to the restaurant, and when: they are not asked again until it has chosen. */
const GIFT_LEFT = 'QV_MEMBER_GIFT_LEFT'

interface Left {
  userCode?: string
  at: number
}

/** The gift for whoever has just become a member or, when there is none, for whoever has come back. */
export default function MemberGifts() {
  const user = useMineHome('user')
  const token = user?.token
  const userCode = user?.su?.userCode
  /** Who has no newcomer's gift. */
  const [regular, setRegular] = useState<string>()
  /** Nothing until it has been read. */
  const [left, setLeft] = useState<Left | null>()

  function received() {
    oru.showToast('领取成功，已放入卡包')
    void loadMineHome()
  }
  function leave() {
    const now: Left = { userCode, at: Date.now() }
    setLeft(now)
    // The store tells of a failure itself.
    storage.setStorage(ofCustomer(GIFT_LEFT), now).catch(() => undefined)
  }
  useEffect(() => {
    void storage.getStorage<Left>(GIFT_LEFT).then(setLeft)
  }, [])
  if (left === undefined || (left && left.userCode === userCode && Date.now() - left.at < day)) return null
  const gift = { token, userCode, occasion: 'membercenter', afterGetNewFunc: received, closeFunc: leave }
  return (
    <>
      <NewMemberGiftPop {...gift} notDisplayFunc={() => setRegular(userCode)} />
      {regular && regular === (userCode ?? regular) && <OldMemberGiftPop {...gift} />}
    </>
  )
}
