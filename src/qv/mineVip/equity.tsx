import { useEffect, useState } from 'react'
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { asCustomer } from '@/common/auth/asCustomer'
import { Header } from '@/common/base-components/Header'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useLightStatusBar } from '@/common/base-core/hooks/useLightStatusBar'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { useDidShow, usePage, usePageVisible } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { useOneAtATime } from '@/platform/oneAtATime'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { toRewardCards } from '@/qv/member-rewards/rewardCards'
import { useRewardPress } from '@/qv/member-rewards/useRewardPress'
import { VipBenefitApi } from '@/qv/member-rewards/VipBenefitApi'
import { BenefitSwiper } from './equity/BenefitSwiper'
import { LinkArea } from './LinkArea'
import { isDark, levelToneOf } from './level/levelTones'
import { NewCardList } from './level/NewCardList'
import { loadLevels, signIn } from './loading'
import serviceSign from './service.svg'
import { useCustomerService, useLevels, useMineHome } from './state'
import type { Benefit, LevelBenefits } from './wire'

interface EquityParams {
  /** Of a benefit, or of a group of them when `isGroupCode` is set. */
  code: string
  isGroupCode: boolean | string
  viplevel: number | string
  userlevel: number | string
}

const levelOf = (value: unknown) => (Number(value) >= 1 && Number(value) <= 4 ? Number(value) : 0)

const codeOf = ({ benefitGroupCode, benefitCode }: Benefit) => benefitGroupCode || benefitCode

/** The details of a level's benefits: what each is, from which level it is there, and what can be claimed. */
export default function EquityPage() {
  const { code, isGroupCode, viplevel, userlevel } = usePage<EquityParams>()?.options ?? {}
  const known = useMineHome('levelState')
  const userCode = useMineHome('user')?.su?.userCode
  const userLevel = known.level || levelOf(userlevel)
  const level = levelOf(viplevel) || userLevel || 1
  const [data, setData] = useState<LevelBenefits>()
  const [isFailed, setFailed] = useState(false)
  const [questions] = useState(newestOnly)
  const isSeen = usePageVisible()
  useLightStatusBar(isDark(level))

  async function load(): Promise<LevelBenefits | undefined> {
    const isNewest = questions.ask()
    setFailed(false)
    try {
      const question = { viplevel: level, code, isGroupCode: String(isGroupCode) === 'true' }
      const reply = await asCustomer((token) =>
        VipBenefitApi.getInstance().getVipBenefitForDetailPage({ token, ...question }),
      )
      if (isNewest()) setData(reply.data)
      return reply.data
    } catch (error) {
      console.warn('EquityPage', error)
      if (isNewest()) setFailed(true)
    }
  }
  // A link may lead here before any other member page was open: the member's own level comes later.
  useDidShow(() => {
    if (!known.level) void loadLevels()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever the page is shown, and for another level
  useEffect(() => {
    if (isSeen) void load()
  }, [isSeen, level, userCode])
  return (
    <BasePage
      showCustomHeader
      disableScroll
      backgroundColor={colors.page}
      renderHeader={<EquityHeader level={level} />}
    >
      {data ? (
        <Details data={data} code={code} viewedLevel={level} userLevel={userLevel} refresh={load} />
      ) : (
        <View style={styles.cover}>
          {isFailed ? <LoadFailed onRetry={load} /> : <ActivityIndicator color={colors.textFaint} />}
        </View>
      )}
    </BasePage>
  )
}

/** The content begins on the header's ground. */
function EquityHeader({ level }: { level: number }) {
  const { ground, ink } = levelToneOf(level)
  const service = useCustomerService()
  return (
    <View style={{ backgroundColor: ground[0] }}>
      <Header
        title="权益详情"
        color={ink}
        backgroundColor="transparent"
        leftIcon={isDark(level) ? 'back_white' : 'back_grey'}
        showCustomRight
        renderRight={() =>
          service && (
            <LinkArea link={service} label="在线客服" style={styles.service}>
              <NetworkImage src={serviceSign} needDefaultImage={false} style={styles.sign} />
            </LinkArea>
          )
        }
      />
      <View style={styles.top} />
    </View>
  )
}

interface DetailsProps {
  data: LevelBenefits
  code?: string
  viewedLevel: number
  userLevel: number
  refresh: () => Promise<LevelBenefits | undefined>
}

const rewardsIn = ({ benefits }: LevelBenefits) => benefits.flatMap(({ rewards = [] }) => rewards)

function Details({ data, code, viewedLevel, userLevel, refresh }: DetailsProps) {
  const { benefits } = data
  const levels = useLevels()
  const asked = benefits.findIndex((each) => codeOf(each) === code)
  const [current, setCurrent] = useState(Math.max(0, asked))
  const { received, press, layers } = useRewardPress({
    userLevel,
    viewedLevel,
    sceneKey: 'equityPage',
    canExchange: Boolean(useMineHome('vipConfig').vCostOfferPop?.popPic),
    rewards: rewardsIn(data),
    async refresh() {
      const now = await refresh()
      return now && rewardsIn(now)
    },
    onSignIn: signIn,
  })
  const openRules = useOneAtATime(() => nav.navigateTo('@/qv/mineVip/equityRule'))
  const { ground } = levelToneOf(viewedLevel)
  const benefit = benefits[current]
  if (!benefit) return <Text style={styles.none}>这个等级还没有权益</Text>
  const levelName = (level: number) => levels.find((each) => each.level === level)?.name ?? ''
  return (
    <ScrollView
      style={styles.content}
      contentContainerStyle={styles.column}
      showsVerticalScrollIndicator={false}
    >
      <View style={[styles.swiper, { backgroundColor: ground[0] }]}>
        <BenefitSwiper
          benefits={benefits}
          current={current}
          viplevel={viewedLevel}
          levelName={levelName}
          onChange={setCurrent}
        />
      </View>
      <View style={styles.block}>
        <View style={styles.triangle} />
        <Text accessibilityRole="header" style={styles.title}>
          {benefit.name}
        </Text>
        <Text style={styles.hint}>
          {benefit.hint}，{levelName(benefit.fromLevel)}
          {benefit.fromLevel < 4 ? '及以上' : ''}可享
        </Text>
        {benefit.rules?.split('\n').map((rule) => (
          <Text key={rule} style={styles.rule}>
            · {rule}
          </Text>
        ))}
        <Pressable role="link" onPress={openRules} style={styles.more}>
          <Text style={styles.moreText}>查看等级规则</Text>
        </Pressable>
      </View>
      <NewCardList
        title="可领取"
        onLight
        layout="list"
        cards={toRewardCards(benefit.rewards, received)}
        viewedLevel={viewedLevel}
        userLevel={userLevel}
        onPress={press}
      />
      <Text style={styles.logo}>Torvanel</Text>
      {layers}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  service: { flex: 1, justifyContent: 'center', paddingHorizontal: ypx(16) },
  sign: { width: ypx(22), height: ypx(22) },
  top: { height: ypx(23) },
  cover: { height: ypx(400), alignItems: 'center', justifyContent: 'center' },
  none: { marginTop: ypx(120), textAlign: 'center', fontSize: ypx(14), color: colors.textFaint },
  content: { flex: 1, marginTop: ypx(-23) },
  column: { flexGrow: 1 },
  swiper: { paddingTop: ypx(8), paddingBottom: ypx(24) },
  block: {
    marginHorizontal: ypx(12),
    marginTop: ypx(-16),
    padding: ypx(18),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  triangle: {
    position: 'absolute',
    top: ypx(-7),
    // It points at the slide in the middle.
    left: ypx(180 - 12),
    width: 0,
    height: 0,
    borderLeftWidth: ypx(8),
    borderRightWidth: ypx(8),
    borderBottomWidth: ypx(8),
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: colors.surface,
  },
  title: { fontSize: ypx(18), fontWeight: '700', color: colors.text },
  hint: { marginTop: ypx(4), marginBottom: ypx(12), fontSize: ypx(13), color: colors.textFaint },
  rule: { fontSize: ypx(14), lineHeight: ypx(24), color: colors.textSoft },
  more: { alignSelf: 'flex-start', marginTop: ypx(10) },
  moreText: { fontSize: ypx(13), color: colors.brand },
  logo: {
    height: ypx(60),
    marginTop: 'auto',
    lineHeight: ypx(60),
    textAlign: 'center',
    fontSize: ypx(16),
    fontWeight: '700',
    letterSpacing: 2,
    color: '#c9c9c9',
  },
})
