import { useEffect, useMemo, useRef, useState } from 'react'
import { useWhenDue } from '@/common/base-core/hooks/useWhenDue'
import { oru } from '@/common/base-core/oru'
import { trueTime } from '@/common/base-core/utilities/clock'
import { reasonOfFailure } from '@/common/marketing/useCampaign'
import { sureOf } from '@/common/network/sureOf'
import type { ApiError } from '@/common/network/types'
import { eventCenter, useEvent } from '@/platform/events'
import { useDidShow } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { useOneAtATime } from '@/platform/oneAtATime'
import { EVENT_NAMES, riskCodes } from './constants'
import { quizApi } from './QuizApi'
import type { QuizState } from './wire'

const { REFRESH_COMMUNITY_IDENTITY } = EVENT_NAMES

/** In ms. Many ask at the moment at which the number is published. */
const untilNextTry = 10_000

/** Where the customer stands in a quiz, and the two steps on. */
export function useQuiz(cid: string) {
  const [quiz, setQuiz] = useState<QuizState>()
  const [isFailed, setFailed] = useState(false)
  const [nextTry, setNextTry] = useState<number>()
  /** Why there is no going on. */
  const [refusal, setRefusal] = useState<string>()
  const [loads] = useState(newestOnly)
  useEffect(() => loads.forget, [loads])

  async function refresh() {
    const isNewest = loads.ask()
    try {
      const known = await quizApi.state(cid)
      if (!isNewest()) return
      setQuiz(known)
      setFailed(false)
      setNextTry(undefined)
    } catch (error) {
      console.warn('The quiz does not know the customer.', error)
      if (!isNewest()) return
      setFailed(true)
      setNextTry(trueTime() + untilNextTry)
    }
  }

  const hasShown = useRef(false)
  useDidShow(() => {
    // Whoever comes back may have joined the group meanwhile, which the page beneath wants to know too.
    if (hasShown.current) eventCenter.trigger(REFRESH_COMMUNITY_IDENTITY)
    else void refresh()
    hasShown.current = true
  })
  useEvent(REFRESH_COMMUNITY_IDENTITY, refresh)

  const opensAt = useMemo(() => {
    const opensIn = quiz?.luckyNumber?.opensIn
    return opensIn ? trueTime() + opensIn : undefined
  }, [quiz])
  useWhenDue(opensAt, refresh)
  useWhenDue(nextTry, refresh)

  const send = useOneAtATime(async (ask: () => Promise<QuizState | undefined>) => {
    try {
      // What has counted counts once: asked again, the quiz tells what came of it.
      const known = await sureOf(ask, ask)
      if (!known) return
      loads.ask()
      setQuiz(known)
      return known
    } catch (error) {
      const words = reasonOfFailure(error)
      const code = String((error as Partial<ApiError>)?.code)
      if (riskCodes.includes(code)) setRefusal(words ?? '账号存在异常，暂时不能参加')
      else oru.showToast(words ?? '网络不太好，请再试一次')
      void refresh()
    }
  })

  return {
    quiz,
    isFailed,
    refresh,
    refusal,
    forgetRefusal: () => setRefusal(undefined),
    answer: (answerId: string) => send(() => quizApi.answer(cid, answerId)),
    guess: (luckyNumber: string) => send(() => quizApi.guess(cid, luckyNumber)),
  }
}
