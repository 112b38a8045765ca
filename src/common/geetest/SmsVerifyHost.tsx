import { useEffect, useRef, useState } from 'react'
import { eventCenter } from '@/platform/events'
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
  const isAsked = useRef(false)

  function close() {
    isAsked.current = false
    setShown(undefined)
  }

  useEffect(() => {
    async function show({ phone }: Request) {
      isAsked.current = true
      try {
        // Seldom needed, so no bundle starts with it.
        const { SmsVerifyModal: Modal } = await import('./SmsVerifyModal')
        setShown({ phone, Modal })
      } catch (error) {
        isAsked.current = false
        answer({ errorMsg: String(error) })
      }
    }
    eventCenter.on('geetestNeedSmsVerify', show)
    return () => {
      eventCenter.off('geetestNeedSmsVerify', show)
      if (isAsked.current) answer({ errorMsg: '用户离开页面' })
    }
  }, [])

  if (!shown) return null
  const { Modal, phone } = shown
  return (
    <Modal
      phone={phone}
      domainCode={domainCode}
      // The dialog stays until the blocked request has been sent again, however that ends.
      onConfrim={(result) => answer(result, close, close)}
      onClose={() => {
        answer({ errorMsg: '用户关闭窗口' })
        close()
      }}
    />
  )
}
