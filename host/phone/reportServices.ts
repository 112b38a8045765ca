import type { HostModules } from '@/platform/host/contract'
import { record } from './log'

type Services = Pick<HostModules, 'TalkingDataService' | 'TrackingService' | 'RNOrucX23' | 'RNAdhoc'>

const inNoExperiment = async <Value>(_name: string, fallback: Value) => fallback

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
    getFlag: inNoExperiment,
    getNumberFlag: inNoExperiment,
    getStringFlag: inNoExperiment,
    getBooleanFlag: inNoExperiment,
    getFlagFast: inNoExperiment,
    asynchronousGetFlag: inNoExperiment,
    asynchronousGetNumberFlag: inNoExperiment,
    asynchronousGetStringFlag: inNoExperiment,
    asynchronousGetBooleanFlag: inNoExperiment,
    track: async (name, value) => record('experiment', name, { value }),
    trackWithAttribute: async (name, value, attributes) => record('experiment', name, { value, attributes }),
    addUserAttribute: async (name, value) => record('experiment', 'addUserAttribute', { [name]: value }),
    getCurrentExperiments: async () => [],
    isJoinedExperimentByFlagName: async () => false,
    getClientId: async () => 'development-phone',
  },
}
