import { asMember } from '@/common/auth/asMember'
import { baseAuth } from '@/common/auth/baseAuth'
import type { User } from '@/common/auth/users'
import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import { getStudentIdentity, showEventOf } from '@/common/student-verify/getStudentIdentity'
import { eventsByName } from '@/platform/events'
import { newestOnly } from '@/platform/newestOnly'
import { PEOPLE_TYPE } from './constants'
import { superFanApi } from './SuperFanApi'
import { setUserInfo, setVerifyInfo } from './state'
import type { Block, VerifyInfo } from './wire'

export interface Standing {
  userInfo: User
  verifyInfo?: VerifyInfo
}

const questions = newestOnly()

/** Reads anew who is signed in and how they stand with the activity; nothing for a guest. */
export async function refreshMember(cid: string): Promise<Standing | undefined> {
  const isNewest = questions.ask()
  async function whoIsHere() {
    const userInfo = await baseAuth.getUser()
    if (isNewest()) store.dispatch(setUserInfo(userInfo))
    return userInfo?.token ? userInfo : undefined
  }
  if (!(await whoIsHere())) return
  const reply = await asMember((token) => superFanApi.getVerifyInfo({ token, activityId: cid })).catch(
    // The server says the rest when a coupon is claimed.
    (error) => void console.warn('How the member stands is not known.', error),
  )
  const verifyInfo = reply?.body
  if (verifyInfo && isNewest()) store.dispatch(setVerifyInfo({ cid, verifyInfo }))
  // The login may have been over, and renewed or given up.
  const userInfo = await whoIsHere()
  return userInfo && { userInfo, verifyInfo }
}

/** Has the customer sign in; nothing when that was given up. */
export async function login(cid: string): Promise<Standing | undefined> {
  await baseAuth.login()
  return refreshMember(cid)
}

/**
 * Whether the customer must first prove what the block asks for. They are on their way to that then: the
 * coupon that was tapped goes on with "KEY_CONTINUE_COUPON".
 */
export async function isNeedVerify(
  { configObj: { featurePerson } }: Pick<Block, 'configObj'>,
  verifyInfo: VerifyInfo | undefined,
  userInfo: User | null | undefined,
  cid: string,
): Promise<boolean> {
  if (!featurePerson) return false
  const standing = userInfo?.token ? { userInfo, verifyInfo } : await login(cid)
  if (!standing) return true
  if (standing.verifyInfo?.type === featurePerson) return false
  if (featurePerson === PEOPLE_TYPE.RETIRED) {
    layoutService.alert({
      title: '仅限退休会员',
      content: '这份优惠是给已登记的退休会员的，您的账号还没有登记。页面上的其他优惠欢迎领取。',
      btnText: '知道了',
    })
    return true
  }
  const { isStudent, errorInfo } = await getStudentIdentity({ cid, needClickConfirm: true })
  if (isStudent) {
    await refreshMember(cid)
    return false
  }
  // The customer has been told of a failure, or has given up the login for the question.
  if (errorInfo) await refreshMember(cid)
  else eventsByName.trigger(showEventOf(cid))
  return true
}
