import { useEffect, useRef, useState } from 'react'
import { eventCenter } from '@/platform/events'
import { toastNotLoaded } from '@/platform/feedback'
import type { SmsVerifyModal } from './SmsVerifyModal'
import type { CheckResult } from './types'

interface Request {
  phone: string
}

interface Shown extends Request {
  Modal: typeof SmsVerifyModal
}

function answer(result: CheckResult, ...whenSentAgain: (() => void)[]) {
  eventCenter.trigger('geetestSmsVerified', result, ...whenSentAgain)
}

/** Lets the requests of a page ask the customer for a code by SMS. Shows nothing until one does. */
export function SmsVerifyHost({ domainCode }: { domainCode?: string }) {
  const [shown, setShown] = useState<Shown>()
  /** The newest request, until its dialog closes. */
  const asked = useRef<Request>(undefined)

  function close() {
    asked.current = undefined
    setShown(undefined)
  }

  /** The dialog stays until the blocked request has been sent again, however that ends. */
  function confirm(result: CheckResult) {
    const answered = asked.current
    // A request that has been stopped meanwhile still waits for the dialog.
    const done = () => {
      if (asked.current === answered) close()
    }
    answer(result, done, done)
  }

  useEffect(() => {
    async function show({ phone = '' }: Partial<Request>) {
      asked.current = { phone }
      try {
        // Seldom needed, so no bundle starts with it.
        const { SmsVerifyModal: Modal } = await import('./SmsVerifyModal')
        setShown({ phone, Modal })
      } catch (error) {
        asked.current = undefined
        void toastNotLoaded()
        answer({ errorMsg: String(error) })
      }
    }
    eventCenter.on('geetestNeedSmsVerify', show)
    return () => {
      eventCenter.off('geetestNeedSmsVerify', show)
      if (asked.current) answer({ errorMsg: '用户离开页面' })
    }
  }, [])

  if (!shown) return null
  const { Modal, phone } = shown
  return (
    <Modal
      phone={phone}
      domainCode={domainCode}
      onConfrim={confirm}
      onClose={() => {
        answer({ errorMsg: '用户关闭窗口' })
        close()
      }}
    />
  )
}
