/*
 * Holds the content of the latest message event and draws it as a ModalBox until it is closed;
 * without content nothing is drawn.
 */
import { useState } from 'react'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { ModalBox } from '@/common/marketing/ModalBox'
import { useEvent } from '@/platform/events'
import { usePageVisible } from '@/platform/navigation/PageContext'
import type { MessageContent } from '@/qv/scanCouponPro/receiveErrors'

/** Says why nothing was received; opens on the event that brings the words. */
export function MsgModal() {
  const [content, setContent] = useState<MessageContent>()
  const isOnScreen = usePageVisible()
  // An event that comes while the page is not visible is dropped, not kept for later.
  useEvent('SHOW_MESSAGE_MODAL', (next) => isOnScreen && setContent(next))
  if (!content) return null
  const close = () => setContent(undefined)
  return (
    <ModalBox
      title={content.title}
      text={content.text}
      btnText={content.buttonText || '我知道了'}
      onPress={() => {
        // The link is still read from this render's content after the state is emptied.
        close()
        void openJumpLink(content.notGroupFansBtnJumpLinkObj)
      }}
      onClose={close}
    />
  )
}
