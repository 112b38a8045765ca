import { type ComponentProps, useEffect, useState } from 'react'
import { dialogCenter } from '@/common/base-core/layoutService'
import type { DialogRecord } from '@/common/base-core/layoutService/dialogs'
import { onDemand } from '@/platform/onDemand'
import { useLatest } from '@/platform/useLatest'
import { ConfirmMessage } from './ConfirmMessage'

// Few dialogs ask for a text, and its field is the larger part of them all.
const Prompt = onDemand(async () => {
  const { ConfirmPrompt } = await import('./ConfirmPrompt')
  type Dialog = ComponentProps<typeof ConfirmPrompt>
  return { default: ({ dialog }: { dialog: Dialog }) => <ConfirmPrompt {...dialog} /> }
})

type OpenDialog = Extract<DialogRecord, { eventShow: true }>

/** Draws the dialogs that are asked for through the layout service; each page has one. */
export function Confirm() {
  const [dialogs, setDialogs] = useState<OpenDialog[]>([])
  const latest = useLatest(dialogs)

  useEffect(() => {
    const follow = (record: DialogRecord) =>
      setDialogs((open) => (record.eventShow ? [...open, record] : open.filter(({ id }) => id !== record.id)))
    dialogCenter.on(follow)
    return () => {
      dialogCenter.off(follow)
      for (const { onGone } of latest.current) onGone?.()
    }
  }, [])

  function drop(id: string, onGone?: () => void) {
    setDialogs((open) => open.filter((each) => each.id !== id))
    onGone?.()
  }

  return dialogs.map(({ eventShow: _eventShow, type, onGone, ...dialog }) =>
    type === 'input' ? (
      <Prompt key={dialog.id} dialog={dialog} onClose={() => drop(dialog.id, onGone)} />
    ) : (
      <ConfirmMessage key={dialog.id} {...dialog} />
    ),
  )
}
