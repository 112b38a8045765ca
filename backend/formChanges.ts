import type { FormChanges } from '@/common/base-core/utilities/changedFields'

/** A form as it was sent, but what the customer has not changed in it stays as it is `kept`. */
export const withChanges = <Sent extends FormChanges>(sent: Sent, kept: object): Sent => ({
  ...sent,
  ...Object.fromEntries(Object.entries(kept).filter(([name]) => sent.changed?.includes(name) === false)),
})
