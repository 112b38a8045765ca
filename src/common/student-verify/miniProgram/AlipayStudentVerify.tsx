import { useRef } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { miniPrograms, teacherCredentials } from '@/common/network/partnerApps'
import { brandName } from '@/common/student-verify/brand'
import { TeacherExposure } from '@/common/student-verify/sheet/TeacherExposure'
import { useVerifySheet } from '@/common/student-verify/sheet/useVerifySheet'
import { VerifySheet } from '@/common/student-verify/sheet/VerifySheet'
import { tracker } from '@/common/tracking/tracker'
import { CredentialProof, type CredentialProofHandle } from '@/platform/components/identity/CredentialProof'
import {
  StudentCertification,
  type StudentCertificationHandle,
} from '@/platform/components/identity/StudentCertification'
import { eventCenter } from '@/platform/events'
import { useOneAtATime } from '@/platform/oneAtATime'
import { checkTeacher, verifyStudent } from './alipayChecks'
import { OptionCard } from './OptionCard'
import type { MiniProgramVerifyProps } from './WeappStudentVerify'

export interface AlipayVerifyProps extends MiniProgramVerifyProps {
  alipayAppId?: string
  /** Who asks for the enrolment, as the member reads it. */
  alipayLink?: string
  alipayCartiName?: string
}

const credentialType = () =>
  env.configs.businessName.toLowerCase() === 'qv' ? teacherCredentials.qv : teacherCredentials.zdk

/** The sheet in the payment app's mini-program, for teachers, students and new students. */
export function AlipayStudentVerify(props: AlipayVerifyProps) {
  const { pageCid, onComplete, fromApp, zIndex, useRootSiblings = false } = props
  const { alipayAppId = miniPrograms.alipayId, alipayLink, alipayCartiName } = props
  const student = useRef<StudentCertificationHandle>(null)
  const teacher = useRef<CredentialProofHandle>(null)
  const visit = useVerifySheet(pageCid)

  const asStudent = useOneAtATime(async () => {
    tracker.onClickEvent('authenticationoverlay_alipayauthentication')
    if (!student.current) return
    visit.goElsewhere()
    await verifyStudent(student.current, alipayAppId, onComplete)
    visit.close()
  })
  function asTeacher() {
    tracker.onClickEvent('authenticationoverlay_teacheralipay')
    if (!teacher.current) return
    visit.goElsewhere()
    teacher.current.handleInit(credentialType())
    visit.close()
  }

  const tip = fromApp ? `认证后返回${brandName()}app` : '授权支付宝认证'
  return (
    <>
      <VerifySheet visit={visit} onBack={visit.report} zIndex={zIndex} useRootSiblings={useRootSiblings}>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.options}>
          <TeacherExposure />
          <OptionCard title="教师认证" tip={tip} way="alipay" width={280} onClick={asTeacher} />
          <OptionCard title="学生认证" tag="学信网" tip={tip} way="alipay" width={280} onClick={asStudent} />
          <OptionCard
            title="新生认证"
            tag="校园邮箱认证"
            tip="每个账号仅限绑定1次"
            way="email"
            width={280}
            onClick={visit.mail.checkEmail}
          />
        </ScrollView>
      </VerifySheet>
      <StudentCertification ref={student} appId={alipayAppId} name={alipayCartiName} link={alipayLink} />
      <CredentialProof
        ref={teacher}
        onSuccess={async ({ detail: { success, data } }) => {
          if (!success || !data?.token) return void eventCenter.trigger('STUDENT_VERIFY', null)
          await checkTeacher(data.token, alipayAppId, onComplete)
          teacher.current?.handleClose()
        }}
        onPopupFail={({ detail }) =>
          eventCenter.trigger('STUDENT_VERIFY', { body: { error: 'teacherPopupFail', errorInfo: detail } })
        }
        onClose={() => eventCenter.trigger('STUDENT_VERIFY', null)}
      />
    </>
  )
}

const styles = StyleSheet.create({
  options: { gap: rpx(20), paddingTop: rpx(8), paddingHorizontal: rpx(24), paddingBottom: rpx(40) },
})
