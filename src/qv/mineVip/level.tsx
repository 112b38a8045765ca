/*
 * Shows one membership level at a time, with its benefits, its rewards and a feed. The level on
 * view comes from what the member chose, else the member's own level, else the first one, and it
 * drives the colours, both swipers and the benefits that are loaded. Both swipers write to the
 * same choice, so they move together. LevelRewards takes the loaded benefits, puts their rewards
 * through one shared press handler and hands the resulting cards to the lists. Until benefits
 * exist, a spinner or a retry message stands in their place.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useLightStatusBar } from '@/common/base-core/hooks/useLightStatusBar'
import { tabBarService } from '@/common/base-core/hostServices'
import { ypx } from '@/common/base-core/metrics'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { useDidShow, usePage } from '@/platform/navigation/PageContext'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { flattenBundleReward, toRewardCards } from '@/qv/member-rewards/rewardCards'
import { useRewardPress } from '@/qv/member-rewards/useRewardPress'
import type { RewardRecord } from '@/qv/member-rewards/wire'
import { Feeds } from './feeds/Feeds'
import { BenefitCard } from './level/BenefitCard'
import { BottomBanner } from './level/BottomBanner'
import { CardSwiper } from './level/CardSwiper'
import { LevelPageHeader } from './level/LevelPageHeader'
import { LevelSwiper } from './level/LevelSwiper'
import { isDark, pageToneOf } from './level/levelTones'
import { NewCardList } from './level/NewCardList'
import { useLevelBenefits } from './level/useLevelBenefits'
import { loadLevels, loadMineHome, signIn, useCustomerNow } from './loading'
import { useLevels, useMineHome } from './state'
import { UpgradeOrDemote } from './UpgradeOrDemote'
import type { LevelBenefits } from './wire'

/**
 * From top to bottom. The stops use the array index as offset, so a pair of colours lands at 0 and
 * 1.
 */
const downwards = { x1: 0, y1: 0, x2: 0, y2: 1 }

/** One level at a time, with what it brings. Only the rewards of the member's own level can be claimed. */
export default function LevelPage() {
  const { level: userLevel } = useMineHome('levelState')
  const levels = useLevels()
  const user = useMineHome('user')
  const isLevelFailed = useMineHome('isLevelFailed')
  // Turns true once the first request has settled, whether it succeeded or not.
  const [isAsked, setAsked] = useState(false)
  // 0 means that nothing was chosen yet, so real levels have to start at 1.
  const [chosen, setChosen] = useState(0)
  // Guests begin at the first level; a member's page waits for the member's own.
  const isFirst = isLevelFailed || (isAsked && !user?.token)
  // For a member of level 3 who swipes to 2 this gives 2, and before any swipe 3. With no choice
  // and no known level it is 1 for a guest or after a failure, and 0 while the answer is awaited.
  const level = chosen || userLevel || (isFirst ? 1 : 0)
  const userCode = user?.su?.userCode
  const { benefits, isFailed, refresh, retry } = useLevelBenefits(level, userCode)
  const { ground, ink } = pageToneOf(level)
  useLightStatusBar(isDark(level))
  useCustomerNow()
  // A ref rather than state, because changing it should not draw the page again.
  const isBack = useRef(false)
  useDidShow(() => {
    tabBarService.hide()
    // On the way back an order may have changed the level.
    void (isBack.current ? loadMineHome() : loadLevels()).finally(() => setAsked(true))
    // Set only after the loader was picked, so the first showing calls loadLevels and later ones
    // call loadMineHome.
    isBack.current = true
  })

  // At level 0 the swipers stay out, since there is no level to centre them on. The lower ground
  // colour also fills the page behind the content, so the header's gradient runs on into it
  // without an edge. A retry asks for the levels as well as the benefits, because the level itself
  // may be what failed to load.
  return (
    <BasePage
      showCustomHeader
      backgroundColor="transparent"
      style={{ backgroundColor: ground[1] }}
      renderHeader={
        <>
          <LinearGradient
            stops={ground.map((color, offset) => ({ offset, color }))}
            axis={downwards}
            style={StyleSheet.absoluteFill}
          />
          <LevelPageHeader level={level} />
        </>
      }
      renderModelContent={<UpgradeOrDemote />}
    >
      {level > 0 && (
        <>
          <LevelSwiper levels={levels} level={level} onChange={setChosen} />
          <CardSwiper levels={levels} level={level} onChange={setChosen} />
        </>
      )}
      {benefits ? (
        // Another customer, or another level, begins without what was claimed before.
        <LevelRewards
          key={`${userCode}:${level}`}
          benefits={benefits}
          viewedLevel={level}
          userLevel={userLevel}
          refresh={refresh}
        />
      ) : (
        <Wait ink={ink} isFailed={isFailed} onRetry={() => Promise.all([retry(), loadLevels()])} />
      )}
      <Text style={[styles.end, { color: ink }]}>Torvanel</Text>
    </BasePage>
  )
}

interface LevelRewardsProps {
  benefits: LevelBenefits
  viewedLevel: number
  userLevel: number
  refresh: () => Promise<LevelBenefits | undefined>
}

/**
 * Joins the four lists into the flat one that useRewardPress works with. Bundles go in as they
 * came; they are flattened only for display.
 */
const rewardsIn = ({
  exposedBenefits,
  benefitList,
  otherBenefitList,
  primeBenefitList,
}: LevelBenefits): RewardRecord[] => [
  ...exposedBenefits,
  ...benefitList,
  ...otherBenefitList,
  ...primeBenefitList,
]

function LevelRewards({ benefits, viewedLevel, userLevel, refresh }: LevelRewardsProps) {
  const { vCostOfferPop, levelBanners } = useMineHome('vipConfig')
  const { isPrime } = useMineHome('primeInfo')
  // The one source of claim state for the lists below: `received` goes into each toRewardCards
  // call, and `layers` has to be rendered for whatever a press opens. Exchange is offered only
  // when the configuration brings a picture for its popup.
  const { received, press, layers } = useRewardPress({
    userLevel,
    viewedLevel,
    sceneKey: 'levelPage',
    canExchange: Boolean(vCostOfferPop?.popPic),
    rewards: rewardsIn(benefits),
    async refresh() {
      const now = await refresh()
      // A refresh without a result stays undefined, so it can't be mistaken for a level with no
      // rewards.
      return now && rewardsIn(now)
    },
    onSignIn: signIn,
  })
  const list = { viewedLevel, userLevel, onPress: press }
  return (
    <>
      <BenefitCard benefits={benefits.benefits} viplevel={viewedLevel} userlevel={userLevel} />
      <NewCardList
        {...list}
        title="等级礼包"
        layout="bundle"
        cards={toRewardCards(benefits.exposedBenefits.map(flattenBundleReward), received)}
      />
      <NewCardList
        {...list}
        title="等级专享券"
        layout="list"
        cards={toRewardCards(benefits.benefitList, received)}
      />
      <NewCardList
        {...list}
        title="V金兑换"
        hint="用V金换优惠券"
        layout="twoColumn"
        cards={toRewardCards(benefits.otherBenefitList, received)}
      />
      <Prime>
        <NewCardList
          {...list}
          title="尊享卡专享"
          hint={isPrime === false ? '点餐时开通尊享卡，每月可领' : '持卡会员每月可领'}
          layout="list"
          cards={toRewardCards(benefits.primeBenefitList, received)}
        />
      </Prime>
      <View style={styles.feeds}>
        <Feeds scene="level" />
      </View>
      <BottomBanner banners={levelBanners} />
      {layers}
    </>
  )
}

/** The membership card's rewards, which a link may ask for: they are then brought into view. */
function Prime({ children }: { children: ReactNode }) {
  const place = useRef<View>(null)
  // True only for a page opened with the option section=prime.
  const isWanted = usePage<{ section: string }>()?.options.section === 'prime'
  // The place is already mounted when this runs, because LevelRewards is drawn only once there are
  // benefits. The optional call lets platforms whose views have no scrollIntoView pass over it.
  useEffect(() => {
    if (isWanted) (place.current as unknown as Element | null)?.scrollIntoView?.({ block: 'center' })
  }, [isWanted])
  return <View ref={place}>{children}</View>
}

interface WaitProps {
  ink: string
  isFailed?: boolean
  onRetry: () => unknown
}

/**
 * An undefined isFailed counts as still loading. Both states have the same height, so switching
 * between them doesn't move what follows.
 */
function Wait({ ink, isFailed, onRetry }: WaitProps) {
  if (!isFailed) return <ActivityIndicator color={ink} style={styles.wait} />
  return (
    <LoadFailed small text="权益没有加载出来，请检查网络" color={ink} style={styles.wait} onRetry={onRetry} />
  )
}

const styles = StyleSheet.create({
  wait: { height: ypx(300) },
  feeds: { marginTop: ypx(43) },
  end: {
    height: ypx(52),
    marginTop: ypx(20),
    lineHeight: ypx(52),
    textAlign: 'center',
    fontSize: ypx(16),
    fontWeight: '700',
    letterSpacing: 2,
    opacity: 0.3,
  },
})
