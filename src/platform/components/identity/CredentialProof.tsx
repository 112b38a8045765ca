/*
 * Draws nothing itself: a parent calls it through the ref, and it asks the host's identity module
 * and reports back through one of three callbacks. A proof in the answer means success; an absent
 * answer or the outcome "failed" means failure; other answers count as closing.
 */
import { type Ref, useImperativeHandle } from 'react'
import { hostModules } from '@/platform/host/bridge'
import { useLatest } from '@/platform/useLatest'

export interface CredentialProofHandle {
  /** Opens the popup in which the member presents a credential of this type. */
  handleInit(credentialType: string): void
  handleClose(): void
}

interface ProofEvent {
  detail: { success?: boolean; data?: { token?: string }; [field: string]: unknown }
}

interface CredentialProofProps {
  ref: Ref<CredentialProofHandle>
  onSuccess: (event: ProofEvent) => void
  onPopupFail: (event: ProofEvent) => void
  onClose: () => void
}

/** The payment app's popup for credentials, such as a teacher's. */
export function CredentialProof({ ref, ...events }: CredentialProofProps) {
  const latest = useLatest(events)
  useImperativeHandle(ref, () => ({
    async handleInit(credentialType) {
      // A missing module and a rejected check both give undefined here, so both end in
      // onPopupFail.
      const answer = await hostModules.IdentityService?.check('teacher').catch(console.warn)
      // Read after the wait, so that callbacks replaced meanwhile are the ones called.
      const { onSuccess, onPopupFail, onClose } = latest.current
      if (answer?.proof) onSuccess({ detail: { success: true, data: { token: answer.proof } } })
      else if (!answer || answer.outcome === 'failed') onPopupFail({ detail: { credentialType } })
      else onClose()
    },
    handleClose: () => latest.current.onClose(),
  }))
  return null
}
