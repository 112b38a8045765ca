/*
 * Shows the app's choice of verifications as three cards: teachers, students and new students.
 * Buttons for the two partner apps record the click, leave the visit and call the jump functions,
 * which work out the campaign and open the mini-program. The campus address stays in the sheet,
 * through the visit's mail part. An old iPhone app gets an upgrade prompt above the sheet instead
 * of the jump to the payment app.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { compareVersion } from '@/common/base-core/utilities/compareVersion'
import { brandName } from '@/common/student-verify/brand'
import type { StudentVerifyProps } from '@/common/student-verify/props'
import { tracker } from '@/common/tracking/tracker'
import { AbovePages } from '@/platform/AbovePages'
import { useOneAtATime } from '@/platform/oneAtATime'
import { jumpToAlipay, jumpToWeapp } from './jumps'
import { LowVersionPrompt } from './LowVersionPrompt'
import { TeacherExposure } from './TeacherExposure'
import { useReturn } from './useReturn'
import { useVerifySheet } from './useVerifySheet'
import { VerifySheet } from './VerifySheet'
import { WayButton } from './WayButton'

/** Older apps for iPhones cannot open the payment app's mini-programs. */
const isTooOld = () =>
  env.configs.businessName === 'qv' && env.isIOS && compareVersion(env.device.version, '6.58.0') < 0

interface CardProps {
  title: string
  tip: string
  children: ReactNode
}

/**
 * The tip keeps to one line and is cut when too long, so that the fixed height of the card still
 * holds its buttons.
 */
function Card({ title, tip, children }: CardProps) {
  return (
    <View role="group" aria-label={title} style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        <Text numberOfLines={1} style={styles.tip}>
          {tip}
        </Text>
      </View>
      <View style={styles.ways}>{children}</View>
    </View>
  )
}

/**
 * The page's campaign is called pageCid here and is taken out before the rest goes to the jumps as
 * options. They find the campaign to verify in from source, not from the page's own.
 */
type RnStudentVerifyProps = Omit<StudentVerifyProps, 'cid'> & { pageCid?: string }

/** The sheet in the app: it hands teachers and students over to the brand's mini-programs, and verifies new students itself. */
export function RnStudentVerify({ pageCid, ...options }: RnStudentVerifyProps) {
  const { zIndex, useRootSiblings = false, showFooter, renderFooter } = options
  const visit = useVerifySheet(pageCid)
  const { mail, leave } = visit
  const left = useReturn(pageCid)
  // The prompt's zIndex is (zIndex || 50) + 1, so a sheet with none, or with 0, gets 51.
  const [isPrompted, setPrompted] = useState(false)

  // Both left and leave run before the jump, which may first wait for the server to look up the
  // source. A launch that fails does not reach the catch: jumpToWeapp tells the member itself and
  // answers false.
  const goToWeChat = useOneAtATime(async () => {
    tracker.onClickEvent('authenticationoverlay_wechatauthentication')
    left()
    leave()
    // The request layer has told why a source could not be looked up.
    await jumpToWeapp(options).catch((error) => console.warn('No campaign to verify in.', error))
  })
  // Teachers and students share this one function and open the same target; the position merely
  // tells their clicks apart in the tracking.
  const goToAlipay = useOneAtATime(async (position: string) => {
    tracker.onClickEvent(position)
    // Asked before leave, so the visit is not left and the sheet can still offer the other ways
    // once the prompt closes. With 'qv' on an iPhone, 6.57.0 is stopped here and 6.58.0 goes on.
    if (isTooOld()) return setPrompted(true)
    leave()
    await jumpToAlipay(options).catch((error) => console.warn('No campaign to verify in.', error))
  })

  const back = `完成认证后返回${brandName()}app`
  return (
    <>
      <VerifySheet
        visit={visit}
        onBack={() => mail.setShowEmail(false)}
        maxRate={0.9}
        zIndex={zIndex}
        useRootSiblings={useRootSiblings}
        showFooter={showFooter}
        renderFooter={renderFooter}
      >
        <View style={styles.cards}>
          <TeacherExposure />
          <Card title="教师认证" tip={`前往支付宝认证 ${back}`}>
            <WayButton
              way="alipay"
              purpose="教师认证"
              onClick={() => goToAlipay('authenticationoverlay_teacheralipay')}
            />
          </Card>
          <Card title="学生认证" tip={`学信网认证 ${back}`}>
            <WayButton
              way="alipay"
              purpose="学生认证"
              onClick={() => goToAlipay('authenticationoverlay_alipayauthentication')}
            />
            <WayButton way="weapp" purpose="学生认证" onClick={goToWeChat} />
          </Card>
          <Card title="新生认证" tip="校园邮箱认证 每个账号仅限绑定1次">
            <WayButton way="email" purpose="新生认证" onClick={mail.checkEmail} />
          </Card>
        </View>
      </VerifySheet>
      {isPrompted && (
        <AbovePages>
          <LowVersionPrompt zIndex={(zIndex || 50) + 1} onClose={() => setPrompted(false)} />
        </AbovePages>
      )}
    </>
  )
}

/**
 * Two buttons must fit beside each other: 702 less twice 32 of padding leaves 638, and two
 * WayButtons of 302 take 604, with 34 between them. In height, 294 less 64 leaves 230, of which a
 * button takes 148 and the head has the remaining 82.
 */
const styles = StyleSheet.create({
  cards: { alignItems: 'center', gap: rpx(32), paddingBottom: rpx(32) },
  card: {
    width: rpx(702),
    height: rpx(294),
    padding: rpx(32),
    justifyContent: 'space-between',
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: rpx(12) },
  title: { flexShrink: 0, color: colors.text, fontSize: rpx(32), fontWeight: '500' },
  tip: { flex: 1, color: colors.textFaint, fontSize: rpx(22) },
  ways: { flexDirection: 'row', justifyContent: 'space-between' },
})
