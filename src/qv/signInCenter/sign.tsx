/*
 * Runs the page for signing in at a store. `findStore` gets the place first and then the server's
 * answer for it, and the two travel together as one `Located` through the record, the card's words
 * and the presses. A sign-in goes through `send`, whose rewards become prizes in the layer over
 * the page. A member's return, a new day and the store's opening time are wired to `record.retry`,
 * which the card also uses to look again.
 */
import { useState } from 'react'
import { useMemberReturn } from '@/common/auth/useMemberReturn'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useLightStatusBar } from '@/common/base-core/hooks/useLightStatusBar'
import { useNewDay, useWhenDue } from '@/common/base-core/hooks/useWhenDue'
import { uiService } from '@/common/base-core/hostServices'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { todayAt } from '@/common/base-core/utilities/clock'
import { StorePageNames } from '@/common/storesModules/constants'
import { locate } from '@/common/storesModules/services/whereabouts'
import { useOneAtATime } from '@/platform/oneAtATime'
import { goToCardbag } from '@/qv/myHome/links'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import { findPosition, type Whereabouts } from './findPosition'
import { loadPrizeList } from './loadPrizeList'
import { Pictures, useSignCentreConfig } from './parts/Pictures'
import { PrizeLayer } from './parts/PrizeLayer'
import { SignHeader } from './parts/SignHeader'
import { NotStarted, StoreCard } from './parts/StoreCard'
import { TopPicture } from './parts/TopPicture'
import { toReward } from './rewards'
import { signService } from './signService'
import { storeCardState } from './storeTips'
import { usePrizeLayer } from './usePrizeLayer'
import { useSignIn } from './useSignIn'
import type { StoreSignIn } from './wire'

interface Located {
  position: Whereabouts
  answer: StoreSignIn
}

async function findStore(token: string): Promise<Located> {
  const position = await findPosition()
  // The answer is asked for even without a place, since it still tells of today's sign-in and the
  // rewards; null adds no coordinates to the request.
  return {
    position,
    answer: await signService.nearStore(token, typeof position === 'string' ? null : position),
  }
}

/** "到店签到": whoever is at a store gets a reward there, once a day. */
export default function StoreSignInPage() {
  const record = useMemberRecord(findStore)
  const config = useSignCentreConfig()
  const layer = usePrizeLayer()
  const [isScrolled, setScrolled] = useState(false)
  useLightStatusBar(!isScrolled)
  useMemberReturn(record.retry)
  useNewDay(record.retry)
  const opensAt = record.value?.answer.store?.opensAt
  // When the opening time comes the record is asked again; `NotStarted` gives way only if the new
  // answer no longer has `opensAt`.
  useWhenDue(opensAt ? todayAt(opensAt) : undefined, record.retry)

  const send = useSignIn({
    record,
    isSigned: ({ answer }) => answer.isSignedToday,
    rewardsOf: ({ answer }) => answer.rewards,
  })
  const signIn = useOneAtATime(async ({ position, answer: { store } }: Located) => {
    if (typeof position === 'string' || !store) return
    const rewards = await send(async (token) => {
      const answer = await signService.signInAtStore(token, position, store.code)
      // The new value keeps the position that was sent, so place and answer stay a matching pair.
      return { value: { position, answer }, rewards: answer.brought }
    })
    // An empty list means the sign-in brought nothing, whereas undefined passes on silently: no
    // list is loaded and no layer opens.
    if (rewards?.length === 0) return oru.showToast('今天已经到店签到过了')
    const list = rewards && (await loadPrizeList(rewards.map(toReward), false))
    if (list) layer.show(list, '签到成功')
  })
  const openTip = useOneAtATime(async ({ position }: Located) => {
    // Each state of the place has its own way out: 'late' just tries again, 'off' needs the
    // phone's setting first, and with coordinates the map opens.
    if (position === 'late') return record.retry()
    if (position !== 'off') {
      // The map shows the stores around the place that was found last.
      await locate({ fresh: true }).catch((error) => console.warn('locate', error))
      return nav.navigateTo(StorePageNames.map)
    }
    // Asking again before this call has settled could find location still off. Where `uiService`
    // is missing, the retry follows at once.
    await uiService?.openLocationSetting()
    record.retry()
  })

  return (
    <BasePage
      backgroundColor={colors.page}
      showCustomHeader
      renderHeader={
        <SignHeader
          title="到店签到"
          tip="每天一次，到店500米内可签到"
          isScrolled={isScrolled}
          onPrizes={goToCardbag}
        />
      }
      onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > ypx(100))}
      renderModelContent={<PrizeLayer layer={layer} />}
    >
      <TopPicture
        title="到店签到 再领一份"
        text="奖励放进卡包，当餐就能用"
        pic={config.topPicture}
        isCovered={record.value !== undefined}
      />
      <MemberContent record={record}>
        {(located) => {
          const { position, answer } = located
          const state = storeCardState(position, answer)
          const signInHere = () => signIn(located)
          const seeTip = () => openTip(located)
          // The notice is for a member within range of a store that is not open yet. Someone 860m
          // away keeps the ordinary card with the distance, and after today's sign-in the signed
          // words win.
          if (answer.store?.opensAt && state.isInRange && !answer.isSignedToday)
            return (
              <NotStarted
                storeName={answer.store.name}
                opensAt={answer.store.opensAt}
                picture={config.notStartedPicture}
              />
            )
          // Out of range the button searches again while the link leads to `openTip`; in range
          // both sign in. A finished sign-in is tested first for the link, because `isInRange` may
          // still be true then and would send the customer to sign in again.
          return (
            <StoreCard
              state={state}
              prize={answer.rewards.map(toReward)[0]?.prize}
              isSignedToday={answer.isSignedToday}
              isRefreshing={record.state === 'waiting'}
              onPress={state.isInRange ? signInHere : record.retry}
              onTip={answer.isSignedToday ? goToCardbag : state.isInRange ? signInHere : seeTip}
            />
          )
        }}
      </MemberContent>
      <Pictures {...config} />
    </BasePage>
  )
}
