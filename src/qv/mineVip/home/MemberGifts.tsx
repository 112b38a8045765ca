import { useState } from 'react'
import { oru } from '@/common/base-core/oru'
import { NewMemberGiftPop, OldMemberGiftPop } from '@/common/gift-popups/GiftPop'
import { loadMineHome } from '@/qv/mineVip/loading'
import { useMineHome } from '@/qv/mineVip/state'

/** The gift for whoever has just become a member or, when there is none, for whoever has come back. */
export default function MemberGifts() {
  const user = useMineHome('user')
  const token = user?.token
  /** Who has no newcomer's gift. */
  const [regular, setRegular] = useState<string>()

  function received() {
    oru.showToast('领取成功，已放入卡包')
    void loadMineHome()
  }
  const gift = { token, userCode: user?.su?.userCode, occasion: 'membercenter', afterGetNewFunc: received }
  return (
    <>
      <NewMemberGiftPop {...gift} notDisplayFunc={() => setRegular(token)} />
      {token && regular === token && <OldMemberGiftPop {...gift} />}
    </>
  )
}
