import { useEffect, useRef, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { getToken } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { layoutService } from '@/common/base-core/layoutService'
import { type MailReply, mktApi } from '@/common/marketing/MktApi'
import { brandCode } from '@/common/student-verify/brand'
import { tracker } from '@/common/tracking/tracker'
import { throttle } from '@/platform/callLimits'
import { eventCenter } from '@/platform/events'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useLatest } from '@/platform/useLatest'
import type { VerifyToast } from './VerifyResultToast'

declare module '@/platform/events' {
  interface AppEvents {
    /** A campus address was accepted. */
    STUDENT_VERIFY_EMAIL_SUCCESS: []
  }
}

const toastTime = 1500
const triesPerCode = 3
/** Of the last code, however often the form is opened for it. */
let triesLeft = triesPerCode

const accountTroubles: Record<string, string | undefined> = {
  zdk: '您的账号存在异常，暂不可使用。',
  qv: '抱歉，您的账号可能存在异常，请稍后再试。',
}

const onlyCampus = '仅支持.edu.cn为后缀邮箱'
/** What is wrong with the address, by the server's code. */
const addressErrors: Record<string, string | undefined> = {
  400701: onlyCampus,
  400703: onlyCampus,
  400707: onlyCampus,
  400705: '该邮箱已绑定过其他账号',
  400706: '您已绑定过邮箱，请选择其他方式认证',
}

const codeOf = ({ errCode }: MailReply) => String(errCode ?? 0)

/** Nothing without an answer: the request layer has told why. */
const askAsMember = (ask: (token: string) => Promise<MailReply>) => asMember(ask).catch(() => undefined)

async function isStudent(): Promise<boolean> {
  const asked = { token: await getToken(), brand: brandCode() }
  const reply = await mktApi.getStudentIdentity(asked).catch(() => undefined)
  return Boolean(reply?.body)
}

/** Verifying with a campus address: the server's three steps, and what the member reads of them. */
export function useEmailVerify() {
  const [showEmail, setShowEmail] = useState(false)
  const [showToast, setShowToast] = useState<VerifyToast | false>(false)
  const [emailError, setEmailError] = useState('')
  const [codeError, setCodeError] = useState('')
  const [verifyNumLimit, setVerifyNumLimit] = useState(false)
  const [verifySuccess, setVerifySuccess] = useState(false)
  const isAccepted = useRef(false)
  const toastTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(toastTimer.current), [])

  function showFor(toast: VerifyToast, then?: () => void) {
    clearTimeout(toastTimer.current)
    setShowToast(toast)
    toastTimer.current = setTimeout(() => {
      setShowToast(false)
      then?.()
    }, toastTime)
  }

  /** What both steps of the form may be told. */
  function tellRefusal(code: string) {
    if (code === '400712') {
      const message = accountTroubles[env.configs.businessName]
      if (message) layoutService.toast(message)
    } else if (code === '400710') {
      setEmailError('')
      setCodeError('今日验证次数超过上限')
      setVerifyNumLimit(true)
    } else if (addressErrors[code]) setEmailError(addressErrors[code])
  }

  /** Whether the member may use this way; if so, the form comes. */
  const checkEmail = useOneAtATime(async () => {
    tracker.onClickEvent('authenticationoverlay_campusemailauthentication')
    const reply = await askAsMember((token) => mktApi.checkEmailAuth(token))
    if (!reply) return
    if (codeOf(reply) === '0') {
      setShowEmail(true)
      tracker.onExposeEvent('emailauthenticationlay_page')
      return 'success'
    }
    showFor('email')
    return 'fail'
  })

  const sendCode = useLatest(async (email: string, onSent: () => void) => {
    triesLeft = triesPerCode
    const reply = await askAsMember((token) => mktApi.sendEmailCode({ token, email }))
    if (!reply) return
    const code = codeOf(reply)
    if (code === '0') {
      setEmailError('')
      return onSent()
    }
    if (code === '400712') setEmailError('')
    if (code === '400710') tracker.onExposeEvent('emailauthenticationlay_limitreached')
    tellRefusal(code)
  })
  const [getCodeThrottle] = useState(() =>
    throttle((email: string, onSent: () => void) => void sendCode.current(email, onSent), 1000, {
      leading: true,
      trailing: false,
    }),
  )

  function tellWrongCode(message: string) {
    setEmailError('')
    setCodeError(message)
  }

  const handleVerify = useOneAtATime(async ({ validCode, email }: { validCode: string; email: string }) => {
    if (isAccepted.current) return
    if (validCode.length < 6) return tellWrongCode('验证码不符合规范')
    const reply = await askAsMember((token) => mktApi.emailVerify({ token, validCode, email }))
    const code = reply && codeOf(reply)
    // An address whose acceptance was lost on the way is bound, to this member.
    const isAnswered = code !== undefined && code !== '400706'
    if (code === '0' || (!isAnswered && (await isStudent()))) {
      isAccepted.current = true
      setEmailError('')
      setCodeError('')
      // At once: the member may close the sheet before the success is shown.
      eventCenter.trigger('STUDENT_VERIFY_EMAIL_SUCCESS')
      showFor('verifySuccess', () => {
        setVerifySuccess(true)
        tracker.onExposeEvent('certificationsuccesslay_page')
      })
    } else if (!code) return
    else if (code === '400704') {
      triesLeft--
      tellWrongCode('验证码已过期，请重新获取')
    } else if (code === '400715') {
      triesLeft--
      tellWrongCode(triesLeft > 0 ? `验证码有误，还剩${triesLeft}次机会` : '验证码输错已达3次，请重新获取')
    } else {
      if (code === '400712') setCodeError('')
      tellRefusal(code)
    }
  })

  return {
    showEmail,
    setShowEmail,
    showToast,
    emailError,
    codeError,
    setCodeError,
    verifyNumLimit,
    setVerifyNumLimit,
    verifySuccess,
    checkEmail,
    getCodeThrottle,
    handleVerify,
  }
}
