/*
 * Lets a customer guess the published digit and shares the page with friends. The standing from
 * useQuiz decides nearly everything seen: the field, the note below it, the buttons and the tip
 * about notifications. A guess travels from the field through submit to useQuiz, which stores the
 * new standing and also returns it, so that submit can open the winner's popup or empty the field.
 * Local state holds only what the server does not know: the typed digit, the open popup and the
 * open rules.
 */
import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { SubscriberMask } from '@/common/base-components/SubscriberMask'
import { getArea, rpx, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { CampaignStates } from '@/common/marketing/CampaignStates'
import { openToUse } from '@/common/marketing/jumpLinks'
import { MktButton } from '@/common/marketing/MktButton'
import { ModalBox } from '@/common/marketing/ModalBox'
import { NetworkError } from '@/common/marketing/NetworkError'
import { LotteryPopup } from '@/common/marketing/popups/LotteryPopup'
import type { RouterParams } from '@/common/marketing/routerParams'
import { ShareFloatLayout, type ShareFloatLayoutHandle } from '@/common/marketing/share/ShareFloatLayout'
import { useOwnPoster } from '@/common/marketing/share/usePoster'
import { useCampaign } from '@/common/marketing/useCampaign'
import { shareCard, sharePath, useShareMenu } from '@/common/marketing/useShareApp'
import { AbovePages } from '@/platform/AbovePages'
import { InterconnectionTips } from '@/qv/Interconnection/InterconnectionTips'
import { CMS_CONFIG_URLNAME } from './constants'
import { LuckyNumberInput } from './LuckyNumberInput'
import { QuizRules } from './QuizRules'
import { QuizRuleTag } from './QuizRuleTag'
import { QuizStatusView } from './QuizStatusView'
import { QuizTitleBar } from './QuizTitleBar'
import { useQuiz } from './useQuiz'
import type { QuizActivity, QuizState } from './wire'

/**
 * Goes into both the share path and the QR code, so it has to stay equal to the name under which
 * pages.ts lists this page.
 */
const pageName = '@/qv/quizCampaign/inputQuiz'

/** The number that is published in the evening wins something more. */
export default function LuckyNumberPage() {
  // Reads the same file as the question page, but asks for no answers in it, since nothing here
  // shows them.
  const campaign = useCampaign<QuizActivity>(CMS_CONFIG_URLNAME)
  const { params } = campaign
  return (
    <BasePage showCustomHeader disableScroll>
      <CampaignStates
        campaign={campaign}
        away={(activity, status) => (
          <View style={styles.page}>
            <QuizStatusView cmsConfig={activity} campaignStatus={status === 'notBegin' ? 0 : 1} />
            <QuizTitleBar openRule={() => {}} cid={params.cid ?? ''} />
          </View>
        )}
      >
        {(activity) => <LuckyNumber key={params.cid} activity={activity} params={params} />}
      </CampaignStates>
      <SubscriberMask type="wq_wemini_answer" />
    </BasePage>
  )
}

/** What the customer reads below the field. */
function noteOf({ answerId, luckyNumber }: QuizState): string {
  // Without a lucky number the customer has either not answered yet or has answered without
  // earning a guess; answerId tells the two apart.
  if (!luckyNumber) return answerId ? '答对题目才能猜幸运数字，下次再来' : '先答对题目，再来猜幸运数字'
  const { isOpen, triesLeft, prize } = luckyNumber
  // The prize is looked at before the tries: who wins with the last guess has triesLeft 0 and must
  // read of the win, not that the chances are used up.
  if (prize) return `你猜中啦！${prize}已放入优惠券`
  if (!isOpen) return '今晚23点，幸运数字会发到你的手机上'
  return triesLeft > 0 ? `输入短信里的幸运数字，还可以猜${triesLeft}次` : '机会用完啦，下次再来'
}

function LuckyNumber({ activity, params }: { activity: QuizActivity; params: RouterParams }) {
  // The channel stays undefined when the page was opened without one, which cardParams below
  // relies on.
  const { cid = '', channel } = params
  const { quiz, isFailed, refresh, refusal, forgetRefusal, guess } = useQuiz(cid)
  // Kept as text, so that '0' is a valid entry: the string '0' is truthy, while a number 0 would
  // count as nothing typed in submit.
  const [digit, setDigit] = useState('')
  // Set only by a guess made now. A prize from an earlier visit shows in the note and the wallet
  // button, without the popup.
  const [won, setWon] = useState<string>()
  const [isReading, setReading] = useState(false)
  const sheet = useRef<ShareFloatLayoutHandle>(null)
  // The hook and the share sheet must use the same name to meet at the same poster. The cid in it
  // keeps the posters of two campaigns apart.
  const posterName = `INPUT_QUIZ_POSTER_${cid}`
  const { shareTitle, shareDesc, shareImg, activityDescText, successPopConfig } = activity
  const shareInfo = { shareTitle, shareDesc, shareImg }
  // An absent or empty channel adds no key: spreading undefined or '' into an object leaves it as
  // it is. The path and the QR code then carry the cid alone.
  const cardParams = { cid, ...(channel && { channel }) }
  const cardPath = sharePath(pageName, cardParams)

  useOwnPoster(posterName)
  useShareMenu(() => shareCard(shareInfo, cardPath))

  const { bottom } = getArea()
  const luckyNumber = quiz?.luckyNumber
  // Also false while the standing is loading. It unlocks the field and shows the submit button, so
  // the two cannot disagree: open, 2 tries and no prize gives true; open with 0 tries gives false.
  const mayGuess = Boolean(luckyNumber?.isOpen && luckyNumber.triesLeft > 0 && !luckyNumber.prize)

  // Sends the digit and reacts to the standing that comes back. The page itself redraws from the
  // state in useQuiz; only the popup, the field and the toast are handled here.
  async function submit() {
    if (!digit) return oru.showToast('请先输入0-9数字')
    const known = (await guess(digit))?.luckyNumber
    // Nothing comes back after a failure, which useQuiz has already announced. The digit stays in
    // the field for another attempt.
    if (!known) return
    // Returns before the digit is emptied, because the winner's popup prints it twice.
    if (known.prize) return setWon(known.prize)
    setDigit('')
    // triesLeft is the count after this guess: 1 invites another try, 0 says that it is over.
    oru.showToast(known.triesLeft > 0 ? '不是今晚的幸运数字，看看短信再试试' : '没有猜中，下次再来')
  }
  // Serves the popup and the button on the page; for the latter, clearing won changes nothing. The
  // activity id comes from the stored standing, which the winning guess has updated by then.
  const toWallet = () => {
    setWon(undefined)
    void openToUse(successPopConfig?.successOfferRewardLink, { activityId: luckyNumber?.prizeActivityId })
  }

  // Before publication the field is shown locked, afterwards it stays only while a guess is
  // possible. A failed load shows the error box only when there is no standing at all, so a failed
  // refresh leaves the known one on screen. The tip about notifications needs a lucky number that
  // is not open yet, and its height grows by the bottom inset to keep its content above it.
  return (
    <View style={styles.page}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={{ backgroundColor: activity.groundColour }}
      >
        <NetworkImage src={activity.inputGround} needDefaultImage={false} style={styles.ground} />
        <View style={styles.content}>
          {quiz ? (
            <>
              {(mayGuess || !luckyNumber?.isOpen) && (
                <LuckyNumberInput
                  inputValue={digit}
                  inputBgImage={activity.inputBgImage}
                  disabled={!mayGuess}
                  handleChange={setDigit}
                />
              )}
              <Text style={styles.note}>{noteOf(quiz)}</Text>
              {mayGuess && <Action text="提交幸运数字" onPress={submit} />}
              {!quiz.answerId && (
                <Action text="去答题" onPress={() => nav.navigateTo('@/qv/quizCampaign/home', { cid })} />
              )}
              {luckyNumber?.prize && <Action text="查看优惠券" onPress={toWallet} />}
            </>
          ) : (
            isFailed && (
              <View style={styles.failed}>
                <NetworkError refreshFun={refresh} />
              </View>
            )
          )}
          <ThrottleButton style={styles.share} onClick={() => sheet.current?.open()}>
            <Text style={styles.shareText}>喊好友一起猜 ›</Text>
          </ThrottleButton>
        </View>
      </ScrollView>
      {luckyNumber && !luckyNumber.isOpen && (
        <InterconnectionTips
          scenKey="wq_app_luckynumber"
          content="开启通知，23点不错过幸运数字"
          style={{ minHeight: rpx(72) + bottom, paddingBottom: bottom }}
        />
      )}
      <QuizTitleBar openRule={() => {}} cid={cid} />
      <QuizRuleTag openRule={() => setReading(true)} activityDescText={activityDescText} cid={cid} />
      {isReading && (
        <QuizRules picture={activity.rulesImage} text={activityDescText} onClose={() => setReading(false)} />
      )}
      <ShareFloatLayout
        ref={sheet}
        shareInfo={shareInfo}
        storageName={posterName}
        qrCodeInfo={{ page: pageName, type: 'wx', brand: 'QV', params: cardParams }}
        rnSharePath={cardPath}
        afterShare={() => sheet.current?.close()}
      />
      <AbovePages>
        {won && (
          <LotteryPopup
            label={`恭喜获得 ${won}`}
            picture={activity.luckyImage ?? ''}
            pictureAction={{ text: '查看奖品', onPress: toWallet }}
            line={`今晚的幸运数字：${digit}`}
            guide={{ text: '去使用', onPress: toWallet }}
            closeGap={120}
            onClose={() => setWon(undefined)}
          >
            <View style={styles.prize}>
              <Text style={styles.digit}>{digit}</Text>
              <Text numberOfLines={2} style={styles.prizeName}>
                {won}
              </Text>
            </View>
          </LotteryPopup>
        )}
        {refusal && <ModalBox title="温馨提示" text={refusal} onClose={forgetRefusal} />}
      </AbovePages>
    </View>
  )
}

/**
 * One look for the page's three buttons. The sizes go to MktButton as bare numbers, not converted
 * with rpx or ypx as in the styles.
 */
const Action = ({ text, onPress }: { text: string; onPress: () => unknown }) => (
  <MktButton
    btnText={text}
    width={476}
    height={98}
    fontSize={34}
    color1="#ffb347"
    color2="#f2542d"
    btnStyle={styles.action}
    onPress={onPress}
  />
)

/**
 * The ground picture is out of the flow, so it takes no room: the content's top padding alone
 * places the field on it. The prize texts are likewise laid over the popup's picture.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  ground: { position: 'absolute', top: 0, left: 0, width: rpx(750), height: rpx(1624) },
  content: { minHeight: rpx(1400), alignItems: 'center', paddingTop: ypx(392) },
  note: {
    marginTop: ypx(16),
    paddingHorizontal: ypx(24),
    fontSize: ypx(14),
    color: colors.surface,
    textAlign: 'center',
  },
  action: { marginTop: ypx(20) },
  failed: {
    width: ypx(335),
    paddingVertical: ypx(20),
    borderRadius: ypx(16),
    backgroundColor: colors.surface,
  },
  share: { marginTop: ypx(12), padding: ypx(12) },
  shareText: { fontSize: ypx(14), color: '#ffe2a0' },
  prize: { position: 'absolute', top: rpx(180), right: rpx(60), left: rpx(60), alignItems: 'center' },
  digit: { fontSize: rpx(220), lineHeight: rpx(260), fontWeight: '900', color: '#d9332b' },
  prizeName: {
    marginTop: rpx(20),
    fontSize: rpx(42),
    lineHeight: rpx(54),
    fontWeight: '700',
    color: '#8f1420',
    textAlign: 'center',
  },
})
