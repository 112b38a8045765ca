import { type Ref, useImperativeHandle } from 'react'
import { hostModules } from '@/platform/host/bridge'

interface NewStudentInfo {
  /** The member has allowed the question. */
  success: boolean
  studentInfo?: {
    /** "1" is enrolled, "0" is not. */
    collegeOnlineTag?: string
    /** With these the brand's server may ask. */
    appAuthCode?: string
    bizToken?: string
  }
}

export interface StudentCertificationHandle {
  getNewStudentInfo(): Promise<NewStudentInfo>
}

interface StudentCertificationProps {
  ref: Ref<StudentCertificationHandle>
  /** Who asks, as the member reads it. */
  appId?: string
  name?: string
  link?: string
}

/** The payment app's question to the national service for students. */
export function StudentCertification({ ref }: StudentCertificationProps) {
  useImperativeHandle(ref, () => ({
    async getNewStudentInfo() {
      const answer = await hostModules.IdentityService?.check('student')
      if (!answer?.proof) return { success: false }
      return {
        success: true,
        studentInfo: {
          collegeOnlineTag: answer.outcome === 'verified' ? '1' : '0',
          appAuthCode: answer.proof,
          bizToken: answer.proof,
        },
      }
    },
  }))
  return null
}
