import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

export const isUat = (): boolean => ['dev', 'qa', 'uat', 'sit'].includes(env.buildEnv)

/** A host's address in the running environment, with a "/" at its end. */
export const hostOf = (name: string): string => hostAddress(name, { test: isUat() })

/** Outside production the delivery bundle is installed under another id. */
export const deliveryBundle = (isTest = isUat()): string => `qv_mube_newinfra${isTest ? '_qa' : ''}`
