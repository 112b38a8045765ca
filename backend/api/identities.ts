import type { MailReply, MktReply } from '@/common/marketing/MktApi'
import type { Chain } from '../model/chain'
import { Refusal } from '../model/Refusal'
import { marketingFailure } from './campaigns'
import type { ApiFamily } from './family'

/** What the proof of a development phone says of its owner: "enrolled-…", "teaching-…", or another word. */
const proves = (proof: unknown, word: string) => String(proof ?? '').startsWith(`${word}-`)

/** Whether a member is a student or a teacher, and the ways to prove it. */
export function identitiesApi(chain: Chain): ApiFamily[] {
  const { identities, sessions, messages } = chain
  const memberOf = (token: unknown) => {
    const member = sessions.find(token)?.member
    if (!member) throw new Refusal('521904', '当前登录已失效')
    return member
  }
  /** Keeps what is proved, and answers whether it is. */
  function prove(token: unknown, identity: 'student' | 'teacher', isProved: boolean) {
    const member = memberOf(token)
    if (isProved) identities.prove(member, identity)
    return isProved
  }

  return [
    {
      bases: ['zdkmkt/flashcoupon', 'mkt/flashcoupon'],
      failure: marketingFailure,
      routes: {
        'POST /student/unified/check': ({ params }): MktReply<object> => {
          const member = params.token ? memberOf(params.token) : undefined
          return {
            error: '0',
            body: member && identities.belongsToCampus(member) ? { isStudent: true } : undefined,
          }
        },
        'GET /coupon/sw/superFan/queryBySource': ({ params }): MktReply<string> => ({
          error: '0',
          body: identities.campaignsBySource.get(String(params.source)),
        }),
        'POST /wechat/check/student/v2': ({ params }) => ({
          error: '0',
          body: { is_student: prove(params.token, 'student', proves(params.authCode, 'enrolled')) },
        }),
        'POST /zfb/checkStudentStatus/v2': ({ params }) => ({
          error: '0',
          body: { isStudent: prove(params.token, 'student', proves(params.ac, 'enrolled')) },
        }),
        'POST /zfb/checkTeacherStatus': ({ params }) => ({
          error: '0',
          body: { isTeacher: Number(prove(params.token, 'teacher', proves(params.bizToken, 'teaching'))) },
        }),
      },
    },
    {
      bases: ['appcommon/api'],
      failure: ({ code, message }) => ({ errCode: code, errMsg: message }),
      routes: {
        'POST /student/emailAuthVerify': ({ session: { member } }): MailReply => {
          if (identities.hasAddress(member)) throw new Refusal('400706', '您已绑定过邮箱')
          return { errCode: 0 }
        },
        'POST /student/sendValidCode': ({ session: { member }, params }): MailReply => {
          identities.sendCode(member, String(params.email ?? ''), (email) => messages.sendCode(email, 'mail'))
          return { errCode: 0 }
        },
        'POST /student/emailAuth': ({ session: { member }, params }): MailReply => {
          identities.acceptCode(member, String(params.email ?? ''), params.validCode)
          return { errCode: 0 }
        },
      },
    },
  ]
}
