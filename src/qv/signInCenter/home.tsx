import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useMemberReturn } from '@/common/auth/useMemberReturn'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useLightStatusBar } from '@/common/base-core/hooks/useLightStatusBar'
import { useNewDay } from '@/common/base-core/hooks/useWhenDue'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import { loadPrizeList } from './loadPrizeList'
import { DateProgress, RewardGrid } from './parts/Days'
import { Pictures, SignBanner, useSignCentreConfig } from './parts/Pictures'
import { PrizeLayer } from './parts/PrizeLayer'
import { Reminder } from './parts/Reminder'
import { SignHeader } from './parts/SignHeader'
import { TopPicture } from './parts/TopPicture'
import { toReward } from './rewards'
import { signService } from './signService'
import { useDraw } from './useDraw'
import { usePrizeLayer } from './usePrizeLayer'
import { useSignIn } from './useSignIn'
import type { SignCentre } from './wire'

function tipOf(centre?: SignCentre): string {
  if (!centre) return '每天签到，天天有奖'
  const { days, drawsLeft } = centre
  if (drawsLeft > 0) return `你有${drawsLeft}次抽奖机会`
  const signed = days.filter(({ isSigned }) => isSigned).length
  const left = days.length - signed
  if (signed === 0) return `连续签到${left}天可抽奖`
  return left > 0 ? `已连续签到${signed}天，再签${left}天可抽奖` : '7天都签到了，明天开始新的一轮'
}

/** "签到中心": every day brings something, and the seventh in a row a draw. */
export default function SignInCentrePage() {
  const record = useMemberRecord(signService.centre)
  const config = useSignCentreConfig()
  const layer = usePrizeLayer()
  const [isScrolled, setScrolled] = useState(false)
  useLightStatusBar(!isScrolled)
  useMemberReturn(record.retry)
  useNewDay(record.retry)

  const send = useSignIn({
    record,
    isSigned: ({ isSignedToday }) => isSignedToday,
    rewardsOf: ({ days }) => days.find(({ isToday }) => isToday)?.rewards ?? [],
  })
  const signIn = useOneAtATime(async () => {
    const rewards = await send(async (token) => {
      const { centre, rewards } = await signService.signIn(token)
      return { value: centre, rewards }
    })
    if (!rewards) return
    if (rewards.length === 0) return oru.showToast('今天已经签到过了')
    const brought = rewards.map(toReward)
    // A draw waits for the customer's own tap.
    if (brought[0].kind === 'Draw') return
    const list = await loadPrizeList(brought, false)
    if (list) layer.show(list, '签到成功')
  })
  const draw = useDraw((list) => {
    layer.show(list)
    record.retry()
  })
  const showHistory = useOneAtATime(async () => {
    if (!record.value) return
    const list = await loadPrizeList([toReward(record.value.drawReward)], false)
    if (list) layer.showHistory(list)
  })

  return (
    <BasePage
      backgroundColor={colors.page}
      showCustomHeader
      renderHeader={
        <SignHeader
          title="签到中心"
          tip={tipOf(record.value)}
          isScrolled={isScrolled}
          onPrizes={showHistory}
        />
      }
      onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > ypx(100))}
      showCustomFooter={record.value !== undefined}
      renderFooter={record.value && <MainButton centre={record.value} onSignIn={signIn} onDraw={draw} />}
      renderModelContent={<PrizeLayer layer={layer} />}
    >
      <TopPicture
        title="连续签到 好礼不停"
        text="连签7天，抽一次大奖"
        pic={config.topPicture}
        isCovered={record.value !== undefined}
      />
      <MemberContent record={record}>
        {({ days, isReminded }) => (
          <>
            <View style={styles.card}>
              <DateProgress days={days} />
              {config.daysPicture?.pic && (
                <SignBanner banner={config.daysPicture} style={styles.daysPicture} />
              )}
              <RewardGrid days={days} />
              <Reminder
                isOn={isReminded}
                onSwitch={(isOn) =>
                  record.change(
                    (token) => signService.remind(token, isOn),
                    (now) => now.isReminded === isOn,
                  )
                }
              />
            </View>
            <Pressable
              role="link"
              onPress={() => nav.navigateTo('@/qv/signInCenter/sign')}
              style={[styles.card, styles.atStore]}
            >
              <Text style={styles.atStoreTitle}>到店签到</Text>
              <Text style={styles.atStoreHint}>到餐厅签到，再领一份礼 ›</Text>
            </Pressable>
            <Pictures {...config} />
          </>
        )}
      </MemberContent>
    </BasePage>
  )
}

interface MainButtonProps {
  centre: SignCentre
  onSignIn(): unknown
  onDraw(centre: SignCentre): unknown
}

function MainButton({ centre, onSignIn, onDraw }: MainButtonProps) {
  const { isSignedToday, drawsLeft } = centre
  const isDone = isSignedToday && drawsLeft === 0
  const press = () => (isSignedToday ? onDraw(centre) : onSignIn())
  return (
    <Pressable
      role="button"
      aria-disabled={isDone}
      disabled={isDone}
      onPress={press}
      style={[styles.button, isDone && styles.done]}
    >
      <Text style={styles.buttonText}>
        {isDone ? '今日已签到，明天再来' : isSignedToday ? '立即抽奖' : '立即签到'}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'center',
    width: ypx(343),
    marginBottom: ypx(12),
    padding: ypx(12),
    gap: ypx(14),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  daysPicture: { width: ypx(319), height: ypx(77) },
  atStore: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 0 },
  atStoreTitle: { fontSize: ypx(15), fontWeight: '600', color: colors.text },
  atStoreHint: { fontSize: ypx(12), color: colors.textFaint },
  button: {
    alignSelf: 'center',
    width: ypx(343),
    height: ypx(48),
    marginTop: ypx(10),
    marginBottom: ypx(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(24),
    backgroundColor: colors.brand,
  },
  done: { backgroundColor: colors.disabled },
  buttonText: { fontSize: ypx(16), fontWeight: '600', color: colors.surface },
})
