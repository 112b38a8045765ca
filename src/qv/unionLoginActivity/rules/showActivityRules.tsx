import { basePop } from '@/common/base-components/popups/basePop'
import type { PageStoreInstance } from '@/common/base-core/pageStore/pageStore'
import { ActivityRulesLayer, sheetGone } from './ActivityRulesLayer'
import { ActivityRulesPopup } from './ActivityRulesPopup'

const name = 'activity_rules_popup'
let layer: ActivityRulesLayer | undefined

interface ActivityRules {
  activityRules: string
  /** Of the page on which the rules are to be shown; without it they lie above all pages. */
  dispatch?: PageStoreInstance['dispatch']
}

/** Shows a campaign's rules; once more replaces those that are shown. */
export function showActivityRules({ activityRules, dispatch }: ActivityRules) {
  if (!dispatch) {
    layer ??= new ActivityRulesLayer()
    return layer.show(activityRules)
  }
  const onClose = () => void setTimeout(() => dispatch(basePop.actions.hide(name)), sheetGone)
  const component = <ActivityRulesPopup defaultOpen activityRules={activityRules} onClose={onClose} />
  dispatch(basePop.actions.show({ name, component }))
}
