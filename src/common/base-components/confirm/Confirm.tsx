import { type ComponentProps, useCallback, useContext, useEffect, useState } from 'react'
import { dialogCenter } from '@/common/base-core/layoutService'
import type { DialogRecord } from '@/common/base-core/layoutService/dialogs'
import { PageContext } from '@/platform/navigation/PageContext'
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
  const page = useContext(PageContext)
  const visible = page?.visible ?? true
  const follow = useCallback((record: DialogRecord) => {
    setDialogs((open) => (record.eventShow ? [...open, record] : open.filter(({ id }) => id !== record.id)))
  }, [])

  // The page that the customer sees is asked for: one whose code comes late may lie under another by then.
  useEffect(() => {
    if (visible || dialogCenter.getLength() === 0) dialogCenter.on(follow)
  }, [visible])
  useEffect(
    () => () => {
      dialogCenter.off(follow)
      for (const { onGone } of latest.current) onGone?.()
    },
    [],
  )

  function drop(id: string, onGone?: () => void) {
    setDialogs((open) => open.filter((each) => each.id !== id))
    onGone?.()
  }

  return dialogs.map(({ eventShow: _eventShow, type, onGone, immediately, ...dialog }) => (
    <PageContext.Provider key={dialog.id} value={immediately ? null : page}>
      {type === 'input' ? (
        <Prompt dialog={dialog} onClose={() => drop(dialog.id, onGone)} />
      ) : (
        <ConfirmMessage {...dialog} />
      )}
    </PageContext.Provider>
  ))
}
