import { env } from '@/common/base-core/env'

// What callers outside build app pops of their own with.

/** Everybody who reads the configuration afterwards finds the other environment. */
export function setEnv(name: string) {
  env.configs.envName = name === 'uat' ? 'uat' : 'prod'
}

export function setBrand(name: string) {
  env.configs.businessName = name === 'zdk' ? 'zdk' : 'qv'
}

/** A promise as a pair of its failure and its value. It never fails. */
export const awaitFun = <Value>(promise: Promise<Value>) =>
  promise.then(
    (value) => [null, value] as const,
    (error: unknown) => [error] as const,
  )
