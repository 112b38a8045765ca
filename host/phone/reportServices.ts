import type { HostModules } from '@/platform/host/contract'
import { record } from './log'

type Services = Pick<HostModules, 'TalkingDataService' | 'TrackingService' | 'RNOrucX23' | 'RNAdhoc'>

/** Whatever would go to analytics goes to the phone's log. */
export const reportServices: Services = {
  TalkingDataService: {
    onEventWithParams: async (name, params) => record('analytics', name, params),
    onPageBegin: async (page) => record('analytics', 'onPageBegin', { page }),
    onPageEnd: async (page) => record('analytics', 'onPageEnd', { page }),
    setAccount: async (account) => record('analytics', 'setAccount', account),
  },
  TrackingService: {
    isEnabled: () => true,
    async log(code, content) {
      record('tracking', String(code), content)
      // The backend counts the records; no page waits while it is told.
      setTimeout(() => navigator.sendBeacon('/phone/tracking', JSON.stringify({ code })))
    },
    setGlobalKV: async (key, value) => record('tracking', 'setGlobalKV', { [key]: value }),
  },
  RNOrucX23: { log: async (code, content) => record('error', String(code), content) },
  RNAdhoc: {
    getFlag: async (_name, fallback) => fallback,
    track: async (name, value) => record('experiment', name, { value }),
  },
}
