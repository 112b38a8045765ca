import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { Loading } from '@/common/base-components/Loading'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePopPage } from '@/common/base-components/popups/BasePopPage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { useLightStatusBar } from '@/common/base-core/hooks/useLightStatusBar'
import { rpx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { usePageStore } from '@/common/base-core/pageStore/pageStore'
import { colors } from '@/common/base-core/theme'
import { compareVersion } from '@/common/base-core/utilities/compareVersion'
import { BtnBack } from '@/common/marketing/BtnBack'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { NetworkError } from '@/common/marketing/NetworkError'
import { getDeviceInfoCached } from '@/common/network/deviceInfo'
import { useOneAtATime } from '@/platform/oneAtATime'
import { openAsMember } from '@/qv/myHome/links'
import { fetchConfigJson } from './config'
import { showActivityRules } from './rules/showActivityRules'
import type { UnionLoginActivity } from './wire'

/** One login for the maker's brands: the customer signs in, and goes on to what that opens. */
export default class UnionLoginActivityPage extends BasePopPage {
  override BASE_config = { showCustomHeader: true, disableScroll: true }

  override render() {
    return <UnionLogin />
  }
}

function UnionLogin() {
  const { state, value: activity, retry } = useAnswer(fetchConfigJson)
  if (activity) return <Activity activity={activity} />
  return (
    <View style={styles.note}>
      {state === 'waiting' ? (
        <Loading />
      ) : (
        <NetworkError
          refreshFun={retry}
          errorDes={state === 'there' ? '活动暂时打不开，请稍后再试' : undefined}
        />
      )}
      <BtnBack />
    </View>
  )
}

function Activity({ activity }: { activity: UnionLoginActivity }) {
  const { pictures, btnImg, btnText, activityRules, linkConfig, minAppVersion } = activity
  const { dispatch } = usePageStore()
  useLightStatusBar(true)

  const join = useOneAtATime(async () => {
    const { appVersion } = await getDeviceInfoCached()
    if (minAppVersion && compareVersion(appVersion, minAppVersion) < 0)
      return oru.showToast('请先将App升级到最新版本，再来参加')
    await openAsMember(() => openJumpLink(linkConfig))
  })

  return (
    <View style={styles.unionLoginActivity}>
      <ScrollView showsVerticalScrollIndicator={false} style={styles.content}>
        {pictures.map((picture) => (
          <NetworkImage
            key={picture}
            src={picture}
            mode="widthFix"
            needDefaultImage={false}
            style={styles.img}
          />
        ))}
      </ScrollView>
      {!!activityRules && (
        <ThrottleButton style={styles.rule} onClick={() => showActivityRules({ activityRules, dispatch })}>
          <Text style={styles.ruleText}>活动规则</Text>
        </ThrottleButton>
      )}
      <ThrottleButton accessibilityLabel={btnText} style={styles.btn} onClick={join}>
        <NetworkImage src={btnImg} needDefaultImage={false} style={styles.bi} />
      </ThrottleButton>
      <BtnBack />
    </View>
  )
}

const styles = StyleSheet.create({
  note: { flex: 1, backgroundColor: colors.surface },
  unionLoginActivity: { flex: 1, alignItems: 'center', overflow: 'hidden' },
  content: { width: '100%', zIndex: 1 },
  img: { width: '100%' },
  rule: {
    position: 'absolute',
    top: rpx(176),
    right: 0,
    zIndex: 2,
    height: rpx(40),
    paddingHorizontal: rpx(16),
    justifyContent: 'center',
    borderTopLeftRadius: rpx(20),
    borderBottomLeftRadius: rpx(20),
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  ruleText: { color: colors.surface, fontSize: rpx(20) },
  btn: { position: 'absolute', bottom: rpx(75), zIndex: 100, width: rpx(374), height: rpx(94) },
  bi: { width: '100%', height: '100%' },
})
