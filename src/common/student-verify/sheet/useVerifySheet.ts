import { useLayoutEffect, useRef, useState } from 'react'
import type FloatLayout from '@/common/base-components/mini-float-layout'
import { sheetEventOf } from '@/common/student-verify/getStudentIdentity'
import type { MailDraft } from '@/common/student-verify/mail/EmailVerifyForm'
import { useEmailVerify } from '@/common/student-verify/mail/useEmailVerify'
import { tracker } from '@/common/tracking/tracker'
import { eventCenter, eventsByName, useEvent } from '@/platform/events'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { useLatest } from '@/platform/useLatest'

/**
 * The life of a sheet on which members choose how to verify. It opens when a check on its page asks for it, and
 * tells once it is closed how the visit went, unless the member has gone `elsewhere`: that check tells by itself.
 */
export function useVerifySheet(pageCid = '') {
  const sheet = useRef<FloatLayout>(null)
  const mail = useEmailVerify()
  const [mailDraft] = useState<MailDraft>({})
  const isAccepted = useRef(false)
  const isElsewhere = useRef(false)
  const isInOtherApp = useRef(false)
  const sliding = useRef<'in' | 'out'>(undefined)
  /** What was asked for while the sheet was sliding, when it cannot follow. */
  const next = useRef<'open' | 'close'>(undefined)
  const visible = usePageVisible()

  const open = () => {
    if (sliding.current === 'out') next.current = 'open'
    else sheet.current?.open()
  }
  const close = () => {
    if (sliding.current === 'in') next.current = 'close'
    else sheet.current?.close()
  }
  const follow = () => {
    const asked = next.current
    next.current = sliding.current = undefined
    return asked
  }

  /** The visit is over, and the choices are back for the next one. */
  function report() {
    const wasWriting = mail.showEmail
    mail.setShowEmail(false)
    if (isAccepted.current) eventCenter.trigger('STUDENT_VERIFY', { body: { message: 'emailVerifySuccess' } })
    else if (wasWriting || !isElsewhere.current)
      eventCenter.trigger('STUDENT_VERIFY', {
        body: { error: 'rejectVerify', ...(isInOtherApp.current && { isElsewhere: true }) },
      })
    isAccepted.current = isElsewhere.current = isInOtherApp.current = false
  }

  // Of two pages of one campaign, the one on the screen answers. A layout effect, so that a check that begins
  // when the page comes back finds it listening.
  const latest = useLatest(open)
  useLayoutEffect(() => {
    if (!visible) return
    const asked = eventsByName.addEventListener(sheetEventOf(pageCid), () => latest.current())
    return () => asked.remove()
  }, [pageCid, visible])
  // The address may be accepted while the member reads the agreement on a page of its own.
  useEvent('STUDENT_VERIFY_EMAIL_SUCCESS', () => {
    isAccepted.current = mail.showEmail
  })

  const sheetProps = {
    ref: sheet,
    onOpen() {
      sliding.current = 'in'
    },
    onOpenAnimateEnd() {
      if (follow() === 'close') sheet.current?.close()
      tracker.onExposeEvent('authenticationoverlay_page')
    },
    onClose() {
      sliding.current = 'out'
    },
    onCloseAnimateEnd() {
      // Somebody asks again already: the visit goes on.
      if (follow() === 'open' && !isAccepted.current) {
        isInOtherApp.current = false
        mail.setShowEmail(false)
        sheet.current?.open()
      } else report()
    },
  }
  const goElsewhere = () => {
    isElsewhere.current = true
  }
  /** The member goes on in another app. */
  const leave = () => {
    isInOtherApp.current = true
    close()
  }
  return { mail, mailDraft, close, leave, goElsewhere, report, sheetProps }
}
