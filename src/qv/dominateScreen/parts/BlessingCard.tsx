/*
 * Shows the blessing held in the store, or an invitation while there is none, and leaves opening
 * the list to the parent.
 */
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { Card } from './Card'
import { OptionRow } from './OptionRow'

export function BlessingCard({ onChoose }: { onChoose(): void }) {
  const { text } = useAppSelector((state) => state.dominateScreen.bless)
  return (
    <Card title="祝福语">
      <OptionRow
        text={text ?? '挑一句想说的话'}
        hint={text ? '更换' : '去选择'}
        isChosen={Boolean(text)}
        onPress={onChoose}
      />
    </Card>
  )
}
