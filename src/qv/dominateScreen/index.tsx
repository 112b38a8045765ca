/*
 * Loads the campaign and, once its data is there, shows the landing page on which a greeting is
 * put together. `Landing` joins the parts: the hook `useDominateScreen` supplies the count, the
 * position, the popup and the actions, while the cards read the choices made so far from the
 * store. A press on a card opens a sheet through its ref or calls an action of the hook. The
 * button at the foot starts the hook's `handleBtnClick`, and whatever has to be said or asked
 * comes back as the single `popup` value.
 */
import { useRef } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx } from '@/common/base-core/metrics'
import { LOCATION, openPermissionSetting } from '@/common/base-core/permissions'
import { CampaignStates } from '@/common/marketing/CampaignStates'
import { RuleTag } from '@/common/marketing/RuleTag'
import { ScrollHeader } from '@/common/marketing/ScrollHeader'
import { CanvasPoster } from '@/common/marketing/share/CanvasPoster'
import { useCampaign } from '@/common/marketing/useCampaign'
import { useHeaderFade } from '@/common/marketing/useHeaderFade'
import { tracker } from '@/common/tracking/tracker'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import './config'
import { ArriveStoreButton } from './parts/ArriveStoreButton'
import { BlessingCard } from './parts/BlessingCard'
import { RecipientCard } from './parts/RecipientCard'
import { StoreCard } from './parts/StoreCard'
import { BlessingFloatLayout } from './popups/BlessingFloatLayout'
import type { ChoiceHandle } from './popups/ChoiceSheet'
import { RecipientFloatLayout } from './popups/RecipientFloatLayout'
import { ScreenPopup } from './popups/ScreenPopup'
import { StoreFloatLayout } from './popups/StoreFloatLayout'
import { AlertPopup, ConfirmPopup } from './popups/TextPopups'
import { useDominateScreen } from './useDominateScreen'
import type { DominateScreenActivity } from './wire'

/**
 * Used for both the exposure and the click of the rules tag, so that the two records match.
 */
const rulesPosition = 'dominatelanding_activityrule'

/** A greeting on the screen of the restaurant where the member is. */
export default function DominateScreenPage() {
  // The key names a setting that the bare import of `./config` adds to the environment when this
  // module loads. Without that import nothing here would register it.
  const campaign = useCampaign<DominateScreenActivity>('DOMINATE_SCREEN_JSON_URL')
  return (
    <BasePage showCustomHeader disableScroll>
      <CampaignStates campaign={campaign} beginEnd={() => undefined} ownStatusBar>
        {({ pageData }) => <Landing cid={campaign.params.cid} pageData={pageData} />}
      </CampaignStates>
    </BasePage>
  )
}

interface LandingProps {
  cid?: string
  pageData: DominateScreenActivity['pageData']
}

/**
 * Copes with sparse page data: missing lists become empty ones, a missing colour falls back to the
 * dark red below, and without `ruleContent` the rules tag is not drawn.
 */
function Landing({ cid, pageData = {} }: LandingProps) {
  const { pageTitle, bgColor, bgImg, ruleType, ruleContent, nickNameInfo = [], greetingGroup = [] } = pageData
  const visit = useDominateScreen(cid, pageData)
  const { remainCount, hasPosition, popup, setPopup, canvasConfig, handleBtnClick, loadCount } = visit
  const { opacityNum, onScroll } = useHeaderFade()
  // The three sheets are mounted along with the page and opened through these handles, so no open
  // or closed state is kept here. The optional calls make a press do nothing while a handle is not
  // set.
  const recipients = useRef<ChoiceHandle>(null)
  const blessings = useRef<ChoiceHandle>(null)
  const stores = useRef<ChoiceHandle>(null)
  // Clears the popup whichever kind it is, as all of them share the one value.
  const close = () => setPopup(undefined)

  return (
    <View style={[styles.page, { backgroundColor: bgColor || '#b3141c' }]}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={1}
        contentContainerStyle={styles.content}
        onScroll={onScroll}
      >
        <NetworkImage src={bgImg} mode="widthFix" needDefaultImage={false} style={styles.ground} />
        <View style={styles.band} />
        <RecipientCard remainCount={remainCount} onChooseTitle={() => recipients.current?.open()} />
        <BlessingCard onChoose={() => blessings.current?.open()} />
        <StoreCard
          hasPosition={hasPosition}
          onChoose={() => stores.current?.open()}
          onLocate={() => setPopup({ confirm: 'location' })}
          onSearch={visit.findStore}
        />
      </ScrollView>
      <ScrollHeader opacityNum={opacityNum} title={pageTitle} />
      {!!ruleContent && (
        <ExView expInfo={{ id: cid ?? '', positionId: rulesPosition }} style={styles.rules}>
          <RuleTag
            type={ruleType}
            jumpLinkUrl={ruleContent}
            content={ruleContent}
            handleClick={() => tracker.onClickEvent(rulesPosition, undefined, { id: cid })}
          >
            <View style={styles.tag}>
              <Text style={styles.tagText}>活动规则</Text>
            </View>
          </RuleTag>
        </ExView>
      )}
      <ArriveStoreButton cid={cid} handleClick={handleBtnClick} />
      <CanvasPoster canvasConfig={canvasConfig} />
      <RecipientFloatLayout ref={recipients} titles={nickNameInfo} />
      <BlessingFloatLayout ref={blessings} blessings={greetingGroup} />
      <StoreFloatLayout ref={stores} onChoose={visit.chooseStore} />
      {popup && 'alert' in popup && <AlertPopup text={popup.alert} onClose={close} />}
      {popup && 'confirm' in popup && (
        <ConfirmPopup
          title="需要你的位置"
          text="开启定位，找到你所在的餐厅"
          confirmText="去开启"
          onConfirm={async () => {
            // Closed before the settings open, so the question is gone when the customer comes
            // back.
            close()
            await openPermissionSetting(LOCATION)
            // Waits for the settings call to finish, then searches again whatever the customer
            // chose there. If that call rejects, this line is not reached.
            void visit.findStore()
          }}
          onClose={close}
        />
      )}
      {popup && 'poster' in popup && (
        <ScreenPopup
          poster={popup.poster}
          afterClose={() => {
            close()
            // Fetches the count anew after the poster, since a greeting may have used one up and
            // the recipient card shows the number.
            void loadCount()
          }}
        />
      )}
    </View>
  )
}

/**
 * The ground picture is absolute and takes no room, so the empty band of 382 is what moves the
 * cards down over it. At the end, the padding of 142 and the last card's margin of 24 make 166,
 * enough to scroll that card clear of the foot, which is 146 high.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingBottom: rpx(142) },
  ground: { position: 'absolute', top: 0, width: rpx(750) },
  band: { height: rpx(382) },
  rules: { position: 'absolute', top: rpx(260), right: 0, zIndex: 1 },
  tag: {
    width: rpx(44),
    height: rpx(114),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: rpx(12),
    borderBottomLeftRadius: rpx(12),
    backgroundColor: '#ffe3a8',
  },
  tagText: { width: rpx(22), fontSize: rpx(22), lineHeight: rpx(25), color: '#a32114' },
})
