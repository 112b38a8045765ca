import { tracker } from '@/common/tracking/tracker'
import type { Rule } from './frequency'

type Extra = Record<string, unknown>

const record = (positionKey: string | undefined, ext: Extra) => ({
  id: 'wq_app',
  positionId: positionKey,
  ext,
})

const tip = (dataType: string, { positionKey, positionName, template }: Rule) =>
  record(positionKey, { dataType, positionName, positionKey, template })

/** What is reported of reminders; the two ending in "Ex" only describe what was seen. */
export const interconnectionTracker = {
  pushStatus: (positionKey: string | undefined, isOpen: boolean, extra?: Extra) =>
    tracker.adClickedWithObject(record(positionKey, { pushStatus: isOpen, ...extra })),
  tipsOpen: (rule: Rule) => tracker.adClickedWithObject(tip('tipOpen', rule)),
  tipsClose: (rule: Rule) => tracker.adClickedWithObject(tip('tipClose', rule)),
  tipsEx: (rule: Rule) => tip('tip', rule),
  popEx: ({ positionKey, positionName }: Rule, extra?: Extra) =>
    record(positionKey, { dataType: 'pop', positionName, ...extra }),
  appPopup: ({ positionKey, positionName }: Rule, opened: boolean, extra?: Extra) =>
    tracker.adClickedWithObject(
      record(positionKey, { dataType: opened ? 'openBtn' : 'closeBtn', positionName, ...extra }),
    ),
  appClickOpen: (rule: Rule | undefined, opened: boolean, extra?: Extra) =>
    tracker.adClickedWithObject(
      record(rule?.positionKey, {
        dataType: 'openBtn',
        positionName: rule?.positionName,
        pushStatus: opened,
        ...extra,
      }),
    ),
}
