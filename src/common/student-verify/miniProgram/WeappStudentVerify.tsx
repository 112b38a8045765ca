/*
 * Offers two ways to verify inside the chat app's mini-program, one card for enrolled students and
 * one for new ones. Cards and sheet share a single visit from useVerifySheet: the second card
 * calls its mail part, and the sheet reads the same part to choose between cards and address form.
 * The first card closes the sheet and switches on the chat app's check, which reports to
 * onComplete.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { brandName } from '@/common/student-verify/brand'
import { useVerifySheet } from '@/common/student-verify/sheet/useVerifySheet'
import { VerifySheet } from '@/common/student-verify/sheet/VerifySheet'
import { tracker } from '@/common/tracking/tracker'
import { OptionCard } from './OptionCard'
import type { CompletionLogger } from './outcome'
import { WeappStudentVerifyLegacy } from './WeappStudentVerifyLegacy'

export interface MiniProgramVerifyProps {
  pageCid?: string
  onComplete?: CompletionLogger
  zIndex?: number
  /** The member came from the app, and goes back there. */
  fromApp?: boolean
  useRootSiblings?: boolean
}

/** The sheet in the chat app's mini-program: students verify there, new students with their campus address. */
export function WeappStudentVerify(props: MiniProgramVerifyProps) {
  const { pageCid, onComplete, fromApp, zIndex, useRootSiblings = false } = props
  // Kept outside the sheet, because the check has to come up just as the sheet closes.
  // WeappStudentVerifyLegacy is a sibling of VerifySheet for the same reason: as a child it would
  // depend on the sheet still drawing its children.
  const [isChecking, setChecking] = useState(false)
  const visit = useVerifySheet(pageCid)
  return (
    <>
      <VerifySheet visit={visit} onBack={visit.report} zIndex={zIndex} useRootSiblings={useRootSiblings}>
        <View style={styles.options}>
          <OptionCard
            title="学生认证"
            tag="学信网"
            tip={fromApp ? `认证后返回${brandName()}app` : '授权微信认证'}
            way="weapp"
            width={292}
            onClick={() => {
              tracker.onClickEvent('authenticationoverlay_wechatauthentication')
              visit.goElsewhere()
              setChecking(true)
              visit.close()
            }}
          />
          <OptionCard
            title="新生认证"
            tag="校园邮箱认证"
            tip="每个账号仅限绑定1次"
            way="email"
            width={292}
            onClick={visit.mail.checkEmail}
          />
        </View>
      </VerifySheet>
      <WeappStudentVerifyLegacy
        show={isChecking}
        onClose={() => setChecking(false)}
        onComplete={onComplete}
      />
    </>
  )
}

const styles = StyleSheet.create({
  options: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    paddingTop: rpx(8),
    paddingBottom: rpx(40),
  },
})
