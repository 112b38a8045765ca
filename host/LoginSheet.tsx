/*
 * Asks for a phone number and a code, and answers with the member who signed in. LoginForm does
 * the work, and LoginSheet sets it in a full page or a half sheet, where skipping can be offered
 * too. Requesting a code and signing in both run through attempt, which shows a failure as text
 * and locks the buttons meanwhile.
 */
import { type FormEvent, type ReactNode, useEffect, useState } from 'react'
import type { HostUser } from '@/platform/host/contract'
import { Icon } from './icons'
import { notify } from './phone/banner'
import { type LoginContent, leaveSheet } from './phone/sheets'
import { requestCode, signIn } from './phone/user'
import { SheetFrame } from './SheetFrame'

const codeWait = 60

interface LoginSheetProps {
  content: LoginContent
  answer: (outcome: HostUser | 'skipped' | null) => void
}

/**
 * Counts down by one timeout per second: a change of seconds runs the effect again, which sets the
 * next one, until 0 sets none. Starting at 60, the button is free again after about a minute. The
 * cleanup stops the timer when the form goes away.
 */
function useCountdown() {
  const [seconds, setSeconds] = useState(0)
  useEffect(() => {
    if (seconds === 0) return
    const timer = setTimeout(() => setSeconds(seconds - 1), 1000)
    return () => clearTimeout(timer)
  }, [seconds])
  return { seconds, start: () => setSeconds(codeWait) }
}

function LoginForm({ onDone }: { onDone: (member: HostUser) => void }) {
  const [phone, setPhone] = useState('')
  const [code, setCode] = useState('')
  const [problem, setProblem] = useState('')
  const [isBusy, setBusy] = useState(false)
  const { seconds, start } = useCountdown()
  // A 1 and ten more digits, which is the full length of 11 that the field allows.
  const isPhone = /^1\d{10}$/.test(phone)

  // Clears the last problem, then runs the work. A failure is caught here and not passed on, so
  // the buttons are released after success and failure alike.
  async function attempt(work: () => Promise<void>) {
    setProblem('')
    setBusy(true)
    try {
      await work()
    } catch (error) {
      setProblem((error as Error).message)
    }
    setBusy(false)
  }

  const send = () =>
    attempt(async () => {
      const sent = await requestCode(phone)
      // Comes after the request has succeeded; a failed one leaves the button free for another try
      // at once.
      start()
      notify({
        title: '信息',
        text: `【Torvanel】验证码 ${sent}，5 分钟内有效`,
        // Pressing the banner puts the code into the field, as if it had been typed.
        onPress: () => setCode(sent),
      })
    })
  const submit = (event: FormEvent) => {
    event.preventDefault()
    // onDone is reached when signIn resolves; a refused code throws before it, and the sheet stays
    // open with the message.
    attempt(async () => onDone(await signIn(phone, code)))
  }
  return (
    <form className="login" onSubmit={submit}>
      <div className="field">
        <input
          type="tel"
          autoFocus
          aria-label="手机号"
          placeholder="手机号，如 13800000001"
          maxLength={11}
          value={phone}
          onChange={({ target }) => setPhone(target.value.replace(/\D/g, ''))}
        />
      </div>
      <div className="field">
        <input
          inputMode="numeric"
          autoComplete="one-time-code"
          aria-label="验证码"
          placeholder="验证码"
          maxLength={6}
          value={code}
          onChange={({ target }) => setCode(target.value.replace(/\D/g, ''))}
        />
        <button type="button" disabled={!isPhone || seconds > 0 || isBusy} onClick={send}>
          {seconds > 0 ? `${seconds} 秒后重发` : '获取验证码'}
        </button>
      </div>
      <p role="alert" className="problem">
        {problem}
      </p>
      <button type="submit" className="main" disabled={!isPhone || code.length < 4 || isBusy}>
        登录
      </button>
    </form>
  )
}

function FullScreen({ children }: { children: ReactNode }) {
  return (
    <div className="login-page" role="dialog" aria-modal="true" aria-label="登录">
      <button type="button" aria-label="关闭" onClick={leaveSheet}>
        <Icon name="close" />
      </button>
      <h2>欢迎来到 Torvanel</h2>
      <p>登录后可以点餐、积分和使用优惠券</p>
      {children}
    </div>
  )
}

/** Signs a member in with the phone's number and the code that is sent to it. */
export function LoginSheet({ content: { half, withSkip }, answer }: LoginSheetProps) {
  // One form serves both frames, so the rules for number and code are the same in either.
  const form = <LoginForm onDone={answer} />
  if (!half) return <FullScreen>{form}</FullScreen>
  return (
    <SheetFrame title="登录">
      {form}
      {withSkip && (
        <button type="button" className="plain" onClick={() => answer('skipped')}>
          跳过
        </button>
      )}
    </SheetFrame>
  )
}
