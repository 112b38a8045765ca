import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { AnimationView } from '@/common/base-components/animation/AnimationView'
import { Loading } from '@/common/base-components/Loading'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx, ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { CampaignStates } from '@/common/marketing/CampaignStates'
import { NetworkError } from '@/common/marketing/NetworkError'
import { CloseCircle } from '@/common/marketing/popups/CloseCircle'
import { RuleTag } from '@/common/marketing/RuleTag'
import { ScrollHeader } from '@/common/marketing/ScrollHeader'
import { useCampaign } from '@/common/marketing/useCampaign'
import { useHeaderFade } from '@/common/marketing/useHeaderFade'
import { RULE_TYPE_MAP } from './constants'
import { setLottieUrl } from './state/slice'
import voteStore from './state/state'
import { TaskBlock } from './TaskBlock'
import { useVote } from './useVote'
import { VoteResultBanner, VoteRuleImage } from './VotePicture'
import { VotingBlock } from './VotingBlock'
import type { VoteActivity } from './wire'

/** Two options, and the customers decide. */
export default function VotePage() {
  const campaign = useCampaign<VoteActivity>('VOTE_JSON_URL')
  const { cid = '' } = campaign.params
  return (
    <BasePage showCustomHeader disableScroll>
      <CampaignStates
        campaign={campaign}
        needs={({ options }) => options?.length}
        beginEnd={(activity) => activity}
        ownStatusBar
      >
        {(activity) => <Vote key={cid} cid={cid} activity={activity} />}
      </CampaignStates>
    </BasePage>
  )
}

function Vote({ cid, activity }: { cid: string; activity: VoteActivity }) {
  const { state, isFailed, refresh, vote, doTask } = useVote(cid, activity)
  const { remainVoteCount, lottieUrl } = useAppSelector((slices) => slices.vote)
  const { title, ground, groundColour, banner, taskBlock, votingStage, resultStage } = activity
  const { ruleType, ruleLink, ruleText } = activity
  const { opacityNum, onScroll } = useHeaderFade()
  const endAnimation = () => voteStore.dispatch(setLottieUrl(null))

  return (
    <View style={styles.page}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={onScroll}
        style={{ backgroundColor: groundColour }}
        contentContainerStyle={styles.content}
      >
        <NetworkImage src={ground} needDefaultImage={false} style={styles.ground} />
        <NetworkImage src={banner} needDefaultImage={false} style={styles.banner} />
        {state ? (
          <>
            <VotingBlock activity={activity} state={state} remainVoteCount={remainVoteCount} onVote={vote} />
            {state.stage === 'result' ? (
              resultStage && <VoteResultBanner {...resultStage} />
            ) : (
              <>
                {taskBlock && <TaskBlock block={taskBlock} doneTasks={state.doneTasks} onPress={doTask} />}
                {votingStage && <VoteRuleImage {...votingStage} />}
              </>
            )}
          </>
        ) : (
          <View style={styles.waiting}>{isFailed ? <NetworkError refreshFun={refresh} /> : <Loading />}</View>
        )}
      </ScrollView>
      <ScrollHeader opacityNum={opacityNum} title={title} />
      {(ruleType === RULE_TYPE_MAP.TEXT ? ruleText : ruleLink) && (
        <RuleTag
          type={ruleType}
          jumpLinkObj={ruleLink}
          content={ruleText}
          tagStyle={styles.rules}
          showCustomHeader
          renderHeader={(close) => (
            <View style={styles.rulesHeader}>
              <Text style={styles.rulesTitle}>活动规则</Text>
              <CloseCircle ring={44} color="#888" style={styles.close} onClose={close} />
            </View>
          )}
        />
      )}
      {!!lottieUrl && (
        // A tap goes on.
        <Pressable accessibilityLabel="跳过动画" style={styles.animation} onPress={endAnimation}>
          <AnimationView
            mediaPath={lottieUrl}
            width={750}
            loop={false}
            onLottieComplete={endAnimation}
            onLottieError={endAnimation}
          />
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // The ground is as long as the longest phone.
  content: { flexGrow: 1, paddingBottom: ypx(40), overflow: 'hidden' },
  ground: { position: 'absolute', top: 0, left: 0, width: rpx(750), height: rpx(2000) },
  banner: { width: '100%', height: ypx(193) },
  waiting: {
    width: ypx(355),
    minHeight: ypx(360),
    alignSelf: 'center',
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  rules: { top: ypx(130) },
  rulesHeader: { height: ypx(50), justifyContent: 'center' },
  rulesTitle: { fontSize: ypx(16), fontWeight: '500', color: colors.text, textAlign: 'center' },
  close: { position: 'absolute', top: ypx(16), right: ypx(16) },
  animation: {
    position: 'absolute',
    inset: 0,
    zIndex: 99,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
})
