/*
 * Turns the promises of the host's experiment module into callbacks. The flag methods are made by
 * `flagReader`, which passes a name and a fallback to one host method and gives the promise to
 * `answer`; the tracking methods and the other queries call `answer` themselves. Callers get no
 * return value, so a result reaches them only through the callback.
 */
import { hostModules } from '@/platform/host/bridge'

const host = hostModules.RNAdhoc
const timeout = 30_000

type Hear<Value> = (value: Value) => void

/** A failure of the host is logged, and then only `onFailure` hears of it. */
function answer<Value>(asked: Promise<Value> | undefined, callback?: Hear<Value>, onFailure?: () => void) {
  // Without the host module the optional call yields undefined. Made a rejection, it takes the
  // same path as a failed call, so `onFailure` still runs.
  const reply = asked ?? Promise.reject(new Error('This phone runs no experiments.'))
  // Both handlers belong to one `then`, so an error thrown inside `callback` does not set off
  // `onFailure`.
  reply.then(callback, (error) => {
    console.error('AdhocService', error)
    onFailure?.()
  })
}

const flagReader =
  <Value>(read: (name: string, fallback: Value) => Promise<unknown> | undefined) =>
  (name: string, fallback: Value, callback: Hear<Value>, onFailure?: () => void) =>
    answer(read(name, fallback) as Promise<Value> | undefined, callback, onFailure)

/**
 * The three fast readers share one host method; `Value` is only a cast, and nothing checks the
 * type of what arrives.
 */
const fastReader = <Value>() => flagReader<Value>((...flag) => host?.getFlagFast(...flag))

const trackWithAttribute = (name: string, value: number, attributes: Record<string, unknown>) =>
  answer(host?.trackWithAttribute(name, value, attributes))

/** The host's experiments. */
export const AdhocService = {
  getFlag: flagReader<unknown>((...flag) => host?.getFlag(...flag)),
  getNumberFlag: flagReader<number>((...flag) => host?.getNumberFlag(...flag)),
  getStringFlag: flagReader<string>((...flag) => host?.getStringFlag(...flag)),
  getBooleanFlag: flagReader<boolean>((...flag) => host?.getBooleanFlag(...flag)),

  getFlagFast: flagReader<unknown>((...flag) => host?.getFlagFast(...flag, timeout)),
  fastGetNumberFlag: fastReader<number>(),
  fastGetStringFlag: fastReader<string>(),
  fastGetBooleanFlag: fastReader<boolean>(),

  asynchronousGetFlag: flagReader<unknown>((...flag) => host?.asynchronousGetFlag(...flag, timeout)),
  asynchronousGetNumberFlag: flagReader<number>((...flag) => host?.asynchronousGetNumberFlag(...flag)),
  asynchronousGetStringFlag: flagReader<string>((...flag) => host?.asynchronousGetStringFlag(...flag)),
  asynchronousGetBooleanFlag: flagReader<boolean>((...flag) => host?.asynchronousGetBooleanFlag(...flag)),

  track: (name: string, value: number) => answer(host?.track(name, value)),
  trackWithAttribute,
  trackWithAttributie: trackWithAttribute,
  addUserAttribute: (name: string, value: string) => answer(host?.addUserAttribute(name, value)),

  // No `onFailure` is passed here: after a failure the callback is simply not called.
  getCurrentExperiments: (callback: Hear<unknown[]>) => answer(host?.getCurrentExperiments(), callback),
  isJoinedExperimentByFlagName: (name: string, callback: Hear<boolean>) =>
    answer(host?.isJoinedExperimentByFlagName(name), callback),
  getClientId: (callback: Hear<string>) => answer(host?.getClientId(), callback),
}
