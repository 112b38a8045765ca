/*
 * Shows the question of a campaign and decides what follows an answer. The page waits for the
 * campaign's file, then hands it to an inner component, which joins it with the customer's
 * standing from useQuiz. An answer goes to useQuiz, and the standing that comes back picks one
 * layer to lay over the page. The lucky number is reached from the question itself or from the
 * popup for a right answer without a coupon.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { CampaignStates } from '@/common/marketing/CampaignStates'
import { CommunityGuide } from '@/common/marketing/CommunityGuide'
import { ModalBox } from '@/common/marketing/ModalBox'
import { useCampaign } from '@/common/marketing/useCampaign'
import { AbovePages } from '@/platform/AbovePages'
import { CMS_CONFIG_URLNAME } from './constants'
import { QuizQuestion } from './QuizQuestion'
import { QuizRules } from './QuizRules'
import { QuizStatusView } from './QuizStatusView'
import { QuizSuccessPopup } from './QuizSuccessPopup'
import { QuizTitleBar } from './QuizTitleBar'
import { useQuiz } from './useQuiz'
import type { QuizActivity } from './wire'

/** One question, a coupon for the right answer, and on to the lucky number. */
export default function QuizPage() {
  const campaign = useCampaign<QuizActivity>(CMS_CONFIG_URLNAME)
  const { cid = '' } = campaign.params
  // A file with no answers, or an empty list, does not meet the needs. Outside the campaign's
  // time, 0 stands for not begun and 1 for the other statuses. The key gives another cid a fresh
  // Quiz, so no layer or standing is carried over.
  return (
    <BasePage showCustomHeader disableScroll>
      <CampaignStates
        campaign={campaign}
        needs={({ answers }) => answers?.length}
        away={(activity, status) => (
          <View style={styles.page}>
            <QuizStatusView cmsConfig={activity} campaignStatus={status === 'notBegin' ? 0 : 1} />
            <QuizTitleBar openRule={() => {}} cid={cid} />
          </View>
        )}
      >
        {(activity) => <Quiz key={cid} cid={cid} activity={activity} />}
      </CampaignStates>
    </BasePage>
  )
}

/**
 * One value holds the open layer, so two of these cannot stand open together. A refusal is kept
 * apart in useQuiz and can appear beside them.
 */
type Layer = 'success' | 'wrong' | 'noCoupon' | 'rules'

function Quiz({ cid, activity }: { cid: string; activity: QuizActivity }) {
  const { quiz, refusal, forgetRefusal, answer } = useQuiz(cid)
  const [layer, setLayer] = useState<Layer>()
  const { activityDescText, communityGuideObj, rulesImage } = activity
  // Only a plain false leads to the guide. While the standing is loading, or says nothing of the
  // group, the question is shown.
  const isOutside = communityGuideObj && quiz?.isInCommunity === false
  const close = () => setLayer(undefined)
  // The layer is closed first, as its state would otherwise still be set on coming back to this
  // page.
  const goOn = () => {
    close()
    void nav.navigateTo('@/qv/quizCampaign/inputQuiz', { cid })
  }

  async function choose(answerId: string) {
    // useQuiz has already stored the new standing when this resolves, so the page beneath a popup
    // shows the result. After a failure there is no value, and useQuiz has told the customer
    // itself.
    const known = await answer(answerId)
    // Who signs in for the answer may turn out to have answered already, or to be no member of the group.
    if (!known?.answerId) return
    // On another phone, and maybe not the same.
    if (known.answerId !== answerId) return oru.showToast('你已经答过这道题啦')
    // With right answer A, a stored B opens 'wrong'. A stored A opens 'success' if a coupon came
    // with it, otherwise 'noCoupon'.
    if (known.answerId !== known.rightAnswerId) setLayer('wrong')
    else setLayer(known.coupon ? 'success' : 'noCoupon')
  }

  return (
    <View style={styles.page}>
      {isOutside ? (
        <CommunityGuide
          picture={communityGuideObj.backgroundImage}
          button={communityGuideObj.btnImage || undefined}
          link={communityGuideObj.jumpLink}
        />
      ) : (
        <QuizQuestion activity={activity} quiz={quiz} onAnswer={choose} onGoOn={goOn} />
      )}
      <QuizTitleBar openRule={() => setLayer('rules')} activityDescText={activityDescText} cid={cid} />
      {layer === 'rules' && <QuizRules picture={rulesImage} text={activityDescText} onClose={close} />}
      <AbovePages>
        {layer === 'success' && (
          <QuizSuccessPopup successPopConfig={activity.successPopConfig} onClose={close} />
        )}
        {layer === 'noCoupon' && (
          <ModalBox
            title="回答正确"
            text="优惠券已经领完啦，幸运数字还在等你"
            btnText="去猜幸运数字"
            onPress={goOn}
            onClose={close}
          />
        )}
        {layer === 'wrong' && (
          <ModalBox title="差一点点" text="这次没有答对，正确答案已经标出来啦" onClose={close} />
        )}
        {refusal && <ModalBox title="温馨提示" text={refusal} onClose={forgetRefusal} />}
      </AbovePages>
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.surface } })
