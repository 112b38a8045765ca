/*
 * Shows the rules for additions in the shared rule sheet. The text is not a prop: the caller
 * passes it when opening, and it is kept in state until the next opening.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import {
  RuleSheet,
  type RuleSheetFrame,
  type RuleSheetHandle,
  RuleText,
} from '@/qv/common-components/advanced/RuleSheet'

export interface AppendRuleLayerHandle {
  openAction(options?: { ruleText?: string }): void
  closeAction(): void
}

/** The rules for adding to an order that is placed already. */
export default function QVAppendRuleLayer({
  ref,
  ...frame
}: RuleSheetFrame & { ref?: Ref<AppendRuleLayerHandle> }) {
  const sheet = useRef<RuleSheetHandle>(null)
  const [ruleText, setRuleText] = useState('')
  // The empty list is enough because the ref and the state setter stay the same between renders.
  useImperativeHandle(
    ref,
    () => ({
      openAction(options) {
        // Opening without a text clears the one from last time.
        setRuleText(options?.ruleText ?? '')
        sheet.current?.openAction()
      },
      closeAction: () => sheet.current?.closeAction(),
    }),
    [],
  )
  return (
    <RuleSheet {...frame} ref={sheet} title="追加规则说明">
      <RuleText>{ruleText}</RuleText>
    </RuleSheet>
  )
}
