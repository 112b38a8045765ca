/*
 * Lets the member choose between a greeting to themselves and one to somebody else, reading and
 * writing the choice in the store.
 */
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { dominateScreen, toSelf } from '@/qv/dominateScreen/state'
import { Card } from './Card'
import { OptionRow } from './OptionRow'

const { setRecipient, setRecipientTitle } = dominateScreen.actions

interface RecipientCardProps {
  /**
   * While undefined, no note is shown; 0 is a real count and is shown.
   */
  remainCount?: number
  /** Asks what somebody else is called. */
  onChooseTitle(): void
}

export function RecipientCard({ remainCount, onChooseTitle }: RecipientCardProps) {
  const { recipient, recipientTitle } = useAppSelector((state) => state.dominateScreen)
  const isOther = recipient === 'to_other'
  // Sets the title along with the recipient, so that no title of somebody else stays behind.
  function chooseSelf() {
    store.dispatch(setRecipient('to_self'))
    store.dispatch(setRecipientTitle(toSelf))
  }
  return (
    <Card title="送给谁" note={remainCount === undefined ? undefined : `剩余${remainCount}次`}>
      <OptionRow text="送给自己" isChosen={!isOther} onPress={chooseSelf} />
      <OptionRow
        text={isOther ? `送给${recipientTitle.nickName}` : '送给TA'}
        hint={isOther ? '更换' : '选择称呼'}
        isChosen={isOther}
        onPress={onChooseTitle}
      />
    </Card>
  )
}
