/*
 * Stands in for the analytics, tracking, error and experiment modules by writing what they are
 * told to the phone's log. Nothing here depends on a container, so one object serves them all.
 * Flags are the only thing read back, from a fixed table that every getter shares.
 */
import type { HostModules } from '@/platform/host/contract'
import { record } from './log'

type Services = Pick<HostModules, 'TalkingDataService' | 'TrackingService' | 'RNOrucX23' | 'RNAdhoc'>

/** The experiments in whose group this phone is. */
const flags: Record<string, unknown> = { NewStorePage: 1 }

/**
 * The fallback counts only for a flag that is absent, null or undefined; 0, false or an empty
 * string in the table would win over it. The cast converts nothing: NewStorePage yields the number
 * 1 through each getter.
 */
const readFlag = async <Value>(name: string, fallback: Value) => (flags[name] ?? fallback) as Value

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
    // The log gets the full content at once, the backend only the code, in a later task.
    async log(code, content) {
      record('tracking', String(code), content)
      // The backend counts the records; no page waits while it is told.
      setTimeout(() => navigator.sendBeacon('/phone/tracking', JSON.stringify({ code })))
    },
    setGlobalKV: async (key, value) => record('tracking', 'setGlobalKV', { [key]: value }),
  },
  RNOrucX23: { log: async (code, content) => record('error', String(code), content) },
  RNAdhoc: {
    getFlag: readFlag,
    getNumberFlag: readFlag,
    getStringFlag: readFlag,
    getBooleanFlag: readFlag,
    getFlagFast: readFlag,
    asynchronousGetFlag: readFlag,
    asynchronousGetNumberFlag: readFlag,
    asynchronousGetStringFlag: readFlag,
    asynchronousGetBooleanFlag: readFlag,
    track: async (name, value) => record('experiment', name, { value }),
    trackWithAttribute: async (name, value, attributes) => record('experiment', name, { value, attributes }),
    addUserAttribute: async (name, value) => record('experiment', 'addUserAttribute', { [name]: value }),
    getCurrentExperiments: async () => Object.keys(flags),
    // Being in the table is what counts, whatever the flag's value.
    isJoinedExperimentByFlagName: async (name) => name in flags,
    getClientId: async () => 'development-phone',
  },
}
