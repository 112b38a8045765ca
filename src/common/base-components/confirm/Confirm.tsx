import { lazy, Suspense, useEffect, useState } from 'react'
import { dialogCenter } from '@/common/base-core/layoutService'
import type { DialogRecord } from '@/common/base-core/layoutService/dialogs'
import { useLatest } from '@/platform/useLatest'
import { ConfirmMessage } from './ConfirmMessage'

// Few dialogs ask for a text, and its field is the larger part of them all.
const ConfirmPrompt = lazy(async () => ({ default: (await import('./ConfirmPrompt')).ConfirmPrompt }))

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

  return dialogs.map(({ eventShow: _eventShow, type, onGone: _onGone, ...dialog }) =>
    type === 'input' ? (
      <Suspense key={dialog.id}>
        <ConfirmPrompt {...dialog} />
      </Suspense>
    ) : (
      <ConfirmMessage key={dialog.id} {...dialog} />
    ),
  )
}
