import { useState } from 'react'
import { oru } from '@/common/base-core/oru'
import { NewMemberGiftPop, OldMemberGiftPop } from '@/common/gift-popups/GiftPop'
import { loadMineHome } from '@/qv/mineVip/loading'
import { useMineHome } from '@/qv/mineVip/state'

/** Those who have left the choice to the restaurant since the app was started: they are not asked again. */
const leftIt = new Set<string>()

/** The gift for whoever has just become a member or, when there is none, for whoever has come back. */
export default function MemberGifts() {
  const user = useMineHome('user')
  const token = user?.token
  const userCode = user?.su?.userCode
  /** Who has no newcomer's gift. */
  const [regular, setRegular] = useState<string>()

  function received() {
    oru.showToast('领取成功，已放入卡包')
    void loadMineHome()
  }
  if (userCode && leftIt.has(userCode)) return null
  const gift = {
    ...{ token, userCode, occasion: 'membercenter', afterGetNewFunc: received },
    closeFunc: () => void (userCode && leftIt.add(userCode)),
  }
  return (
    <>
      <NewMemberGiftPop {...gift} notDisplayFunc={() => setRegular(token)} />
      {token && regular === token && <OldMemberGiftPop {...gift} />}
    </>
  )
}
