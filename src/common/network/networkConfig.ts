import { type ConfigPairs, env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { geetestReporter } from '@/common/geetest/geetestReporter'
import { type FindLogin, setLogin } from './customer'
import { appClient, fieldKey, hostAddress, marketingClient } from './deployment'

/** A host of the brand, and its test host in the environments that have one. */
export function hostPairs(name: string, testEnvironments = ['uat', 'pet'], testName = name): ConfigPairs {
  const test = hostAddress(testName, { test: true })
  return [['qv', hostAddress(name)], ...testEnvironments.map((each) => [`qv.${each}`, test] as const)]
}

const everywhere = (value: unknown): ConfigPairs => [['', value]]

/**
 * Tells the request layer where its services are and who knows the customer. A bundle's set-up calls it before
 * it adds pairs of its own, and before `env` is ready.
 */
export function setUpNetwork(findLogin: FindLogin) {
  setLogin(findLogin)
  env.addConfig({
    baseDomain: hostPairs('login'),
    baseDomainAuth: hostPairs('login'),
    baseDomainMicro: hostPairs('authlogin'),
    baseDomainRes: hostPairs('res'),
    baseDomainAppmall: hostPairs('appmall'),
    baseDomainCoupon: hostPairs('coupon'),
    baseDomainPrime: hostPairs('prime'),
    // All other hosts: "**" stands for the domain code.
    baseDomainCommon: hostPairs('**', ['uat', 'qa', 'dev', 'pet']),
    // The brand tests with the sibling brand's marketing services.
    mktDomain: hostPairs('mkt', undefined, 'zdkmkt'),
    geetestDomain: hostPairs('login'),
    geetestSdkDomain: everywhere(hostAddress('fingerprint')),

    defaultApiName: everywhere('QRS/api'),
    apiNameAuth: everywhere('QRS/api'),
    apiNameMicro: everywhere('api'),
    apiNameAppmall: everywhere('api'),
    apiNameCoupon: everywhere('api'),
    apiNamePrime: everywhere('api'),
    apiNameCommon: everywhere('api'),
    apiNameRes: everywhere(''),

    zrsInfo: [['qv.RN', appClient]],
    mktInfo: [['qv.RN', marketingClient]],
    apiSecretKey: everywhere(fieldKey),
  })
  appLifecycleHub.onEnvready(() => {
    if (!env.configs.geetest?.sdkDisabled) geetestReporter.init()
  }, true)
}
