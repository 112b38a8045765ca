import { useEffect, useState } from 'react'
import { countOnce } from '@/common/auth/countOnce'
import { oru } from '@/common/base-core/oru'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { isDone, sendMiniCard, tellUndone } from '@/common/marketing/share/hostShares'
import { reasonOfFailure } from '@/common/marketing/useCampaign'
import { sharePath } from '@/common/marketing/useShareApp'
import { seeChanges } from '@/common/network/changeNumbers'
import { sureOf } from '@/common/network/sureOf'
import { wantsMotion } from '@/platform/motion'
import { useDidShow } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { useOneAtATime } from '@/platform/oneAtATime'
import { reset, setLottieUrl, setRemainVoteCount } from './state/slice'
import voteStore from './state/state'
import { voteApi } from './VoteApi'
import type { VoteActivity, VoteOption, VoteState, VoteTask } from './wire'

const { dispatch } = voteStore

/** The customer's votes in a campaign, and what brings more of them. */
export function useVote(cid: string, activity: VoteActivity) {
  const [state, setState] = useState<VoteState>()
  const [isFailed, setFailed] = useState(false)
  const [loads] = useState(newestOnly)
  useEffect(() => {
    dispatch(reset())
    return loads.forget
  }, [loads])

  function keep(known: VoteState) {
    seeChanges(known.counted)
    setState(known)
    setFailed(false)
    dispatch(setRemainVoteCount(known.remainVoteCount))
  }

  async function refresh() {
    const isNewest = loads.ask()
    try {
      const known = await voteApi.state(cid)
      if (isNewest()) keep(known)
    } catch (error) {
      console.warn('The votes could not be read.', error)
      if (isNewest()) setFailed(true)
    }
  }
  useDidShow(refresh)

  const vote = useOneAtATime(async ({ id, name }: VoteOption) => {
    try {
      const known = await countOnce(voteApi.vote, { cid, optionId: id })
      if (!known) return
      loads.ask()
      keep(known)
      oru.showToast(`已为“${name}”投出1票`)
      if (activity.lottieUrl && wantsMotion()) dispatch(setLottieUrl(activity.lottieUrl))
    } catch (error) {
      oru.showToast(reasonOfFailure(error) ?? '网络不太好，请再试一次')
      // The votes may be used up on another phone, or the voting be over.
      void refresh()
    }
  })

  async function finish({ id }: VoteTask): Promise<boolean> {
    try {
      const send = () => voteApi.finishTask(cid, id)
      // A task brings its vote once, however often it is sent.
      const known = await sureOf(send, send)
      if (!known) return false
      loads.ask()
      keep(known)
      return true
    } catch (error) {
      oru.showToast(reasonOfFailure(error) ?? '网络不太好，请再试一次')
      void refresh()
      return false
    }
  }

  const doTask = useOneAtATime(async (task: VoteTask) => {
    if (task.kind === 'visit') {
      if (await finish(task)) await openJumpLink(task.link, { fromCid: cid })
      return
    }
    const { shareTitle, shareDesc, shareImg } = activity
    const answer = await sendMiniCard({
      title: shareTitle,
      subTitle: shareDesc,
      thumbImage: shareImg,
      wechatLink: sharePath('@/qv/vote/home', { cid, channel: 'share' }),
    })
    if (!isDone(answer)) tellUndone(answer)
    else if (await finish(task)) oru.showToast('分享成功，投票机会+1')
  })

  return { state, isFailed, refresh, vote, doTask }
}
