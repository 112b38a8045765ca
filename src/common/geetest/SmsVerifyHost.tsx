import { useEffect, useRef, useState } from 'react'
import { eventCenter } from '@/platform/events'
import { SmsVerifyModal } from './SmsVerifyModal'
import type { CheckResult } from './types'

interface Request {
  phone: string
}

function answer(result: CheckResult, ...whenSentAgain: (() => void)[]) {
  eventCenter.trigger('geetestSmsVerified', result, ...whenSentAgain)
}

/** Lets the requests of a page ask the customer for a code by SMS. Shows nothing until one does. */
export function SmsVerifyHost({ domainCode }: { domainCode?: string }) {
  const [request, setRequest] = useState<Request>()
  const open = useRef(false)

  function show(next?: Request) {
    open.current = next !== undefined
    setRequest(next)
  }
  const close = () => show()

  useEffect(() => {
    eventCenter.on('geetestNeedSmsVerify', show)
    return () => {
      eventCenter.off('geetestNeedSmsVerify', show)
      if (open.current) answer({ errorMsg: '用户离开页面' })
    }
  }, [])

  if (!request) return null
  return (
    <SmsVerifyModal
      phone={request.phone}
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
