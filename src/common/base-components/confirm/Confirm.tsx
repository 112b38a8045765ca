import { useEffect, useState } from 'react'
import { dialogCenter } from '@/common/base-core/layoutService'
import type { DialogRecord } from '@/common/base-core/layoutService/dialogs'
import { ConfirmMessage } from './ConfirmMessage'
import { ConfirmPrompt } from './ConfirmPrompt'

type OpenDialog = Extract<DialogRecord, { eventShow: true }>

/** Draws the dialogs that are asked for through the layout service; each page has one. */
export function Confirm() {
  const [dialogs, setDialogs] = useState<OpenDialog[]>([])

  useEffect(() => {
    const follow = (record: DialogRecord) =>
      setDialogs((open) => (record.eventShow ? [...open, record] : open.filter(({ id }) => id !== record.id)))
    dialogCenter.on(follow)
    return () => dialogCenter.off(follow)
  }, [])

  return dialogs.map(({ eventShow: _eventShow, type, ...dialog }) =>
    type === 'input' ? (
      <ConfirmPrompt key={dialog.id} {...dialog} />
    ) : (
      <ConfirmMessage key={dialog.id} {...dialog} />
    ),
  )
}
