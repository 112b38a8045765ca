/*
 * Shows a badge with a count for a set time and reports through a promise how it ended. The ref
 * holds the function that closes the current badge; the timer, a newer badge and endToast all go
 * through it.
 */
import { useRef, useState } from 'react'

interface SuccessToast {
  token: string
  count: number
}

type EndStatus = 'completed' | 'replaced' | 'cancelled'

type SuccessToastEnd = ({ status: EndStatus } & SuccessToast) | { status: 'skipped'; reason: 'invalid-count' }

let sequence = 0

/** The plain badge for a claim without the motion; at most one is shown. */
export function useSuccessToast() {
  const [toast, showToast] = useState<SuccessToast | null>(null)
  const end = useRef((_status: EndStatus) => {})

  function showSuccessToast(request: { count: number; duration?: number }): Promise<SuccessToastEnd> {
    const count = Number(request.count)
    // 0 and 1.5 are skipped here, before the badge already on show would be replaced.
    if (!Number.isInteger(count) || count < 1) {
      return Promise.resolve({ status: 'skipped', reason: 'invalid-count' })
    }
    end.current('replaced')
    const given = Number(request.duration ?? Number.NaN)
    // 0 is a valid duration; a missing, negative or non-finite one becomes 2000.
    const duration = Number.isFinite(given) && given >= 0 ? given : 2000
    const next = { token: `coupon-claim-success-${Date.now()}-${++sequence}`, count }
    return new Promise((resolve) => {
      const timer = setTimeout(() => end.current('completed'), duration)
      end.current = (status) => {
        // Disarmed first, so a badge that has ended cannot be ended again.
        end.current = () => {}
        clearTimeout(timer)
        showToast(null)
        resolve({ status, ...next })
      }
      showToast(next)
    })
  }

  return { toast, showSuccessToast, endToast: (status: EndStatus) => end.current(status) }
}
