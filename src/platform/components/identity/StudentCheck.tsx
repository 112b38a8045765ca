import { useEffect } from 'react'
import { hostModules } from '@/platform/host/bridge'
import { useLatest } from '@/platform/useLatest'

interface StudentCheckProps {
  show: boolean
  /** Without the longer form for who is not known yet. */
  isQuick?: boolean
  /** The member has allowed it: with this code the brand's server may ask. */
  onAuth: (event: { detail: { wx_studentcheck_code: string } }) => void
  onReject: () => void
  onClose: () => void
}

/** The chat app's own check of students, which a mini-program shows over its page. */
export function StudentCheck({ show, ...events }: StudentCheckProps) {
  const latest = useLatest(events)
  useEffect(() => {
    if (!show) return
    let isGone = false
    async function check() {
      const answer = await hostModules.IdentityService?.check('student').catch(console.warn)
      if (isGone) return
      const { onAuth, onReject, onClose } = latest.current
      if (answer?.proof) onAuth({ detail: { wx_studentcheck_code: answer.proof } })
      else if (answer?.outcome === 'refused') onReject()
      onClose()
    }
    void check()
    return () => {
      isGone = true
    }
  }, [show])
  return null
}
