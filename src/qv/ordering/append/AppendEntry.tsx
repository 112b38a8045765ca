import { useRef } from 'react'
import { useWhenDue } from '@/common/base-core/hooks/useWhenDue'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { QVAppendEntry } from '@/qv/common-components/advanced/append/QVAppendEntry'
import QVAppendRuleLayer, {
  type AppendRuleLayerHandle,
} from '@/qv/common-components/advanced/append/QVAppendRuleLayer'
import { doQueryCanAppendOrder } from '@/qv/ordering/state/cart/appendActions'
import { handleAppendOrder, onTickOver } from './appendMode'

/** The way into an addition and out of it on the menu; on the settlement page, a note that this is one. */
export default function AppendEntry({ page }: { page: 'MENU' | 'SETTLEMENT' }) {
  const appendInfo = useAppSelector((state) => state.cart_data.appendInfo)
  const content = useAppSelector((state) => state.initial_data.appendOrderCmsData)
  const rules = useRef<AppendRuleLayerHandle>(null)
  // An addition that has begun is ended by its countdown.
  const { isAppending, appendingEndTime } = appendInfo
  useWhenDue(isAppending ? undefined : appendingEndTime, () => store.dispatch(doQueryCanAppendOrder()))
  return (
    <>
      <QVAppendEntry
        page={page}
        appendInfo={appendInfo}
        addMinutes={content?.addMinutes}
        addRuler={content?.addRuler}
        handleAppendOrder={handleAppendOrder}
        onTickOver={onTickOver}
        onHelpPress={(ruleText) => rules.current?.openAction({ ruleText })}
      />
      <QVAppendRuleLayer ref={rules} />
    </>
  )
}
