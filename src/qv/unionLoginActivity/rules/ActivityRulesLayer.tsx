import { createRef } from 'react'
import { mountOverlay, type Overlay } from '@/platform/overlay'
import { type ActivityRulesHandle, ActivityRulesPopup } from './ActivityRulesPopup'

/** The sheet has slid out by then. */
export const sheetGone = 300

/** The rules above all pages, for callers that have no page of their own. */
export class ActivityRulesLayer {
  private layer?: Overlay
  private readonly popup = createRef<ActivityRulesHandle>()

  show(activityRules: string) {
    this.layer?.destroy()
    const layer = mountOverlay(
      <ActivityRulesPopup
        ref={this.popup}
        defaultOpen
        activityRules={activityRules}
        onClose={() => void setTimeout(() => layer.destroy(), sheetGone)}
      />,
    )
    this.layer = layer
  }

  hide = () => this.popup.current?.hide()
}
