import { env } from '@/common/base-core/env'
import { tracker } from '@/common/tracking/tracker'

const kept: { type: string; record: Record<string, unknown> }[] = []
const most = 50

/** What went wrong in this run, for whoever looks into it. */
export const Reporter = {
  JSERR: 'JSERR',
  REQUEST: 'REQUEST',
  insert(record: Record<string, unknown>, type: string) {
    kept.push({ type, record })
    if (kept.length > most) kept.shift()
    if (type === Reporter.REQUEST) tracker.trackEvent('tableRequestFailed', record)
  },
  list: () => kept,
  /** Says which version of the table pages this build holds. */
  getGitStr: () => `ExtraWarehouse: ${env.gitInfo.commit ?? ''};`,
}
