import './analyticsConfig'
import { env } from '@/common/base-core/env'
import { talkingDataService } from '@/common/base-core/hostServices'
import { unheard } from './unheard'

type Params = Record<string, unknown>

const ownPrefix = (): string => env.configs.tdsdkInfo?.prefix ?? ''

/** Named events for the analytics service. */
export const tdTracker = {
  onEvent(name: string, _label?: string, params?: Params | null, prefix?: string) {
    unheard(talkingDataService?.onEventWithParams?.((prefix || ownPrefix()) + name, params ?? {}))
  },
  onPageBegin(page: string) {
    const name = ownPrefix() + page
    console.log('onPageBegin: ', name)
    unheard(talkingDataService?.onPageBegin?.(name))
  },
  onPageEnd(page: string) {
    const name = ownPrefix() + page
    console.log('onPageEnd: ', name)
    unheard(talkingDataService?.onPageEnd?.(name))
  },
  /** Whose events the next ones are. */
  setAccount(account: { accountId: string; accountType: string }) {
    unheard(talkingDataService?.setAccount?.(account))
  },
}
