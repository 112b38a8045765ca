import { type ConfigPairs, env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

const testEnvironments = ['uat', 'dev', 'qa']

/** One value for customers and one for tests, of a brand or (the empty text) of every brand. */
function liveAndTest(
  brand: string,
  live: string,
  test: string,
  environments = testEnvironments,
): ConfigPairs {
  const selector = (name: string) => (brand ? `${brand}.${name}` : name)
  return [[brand, live], ...environments.map((name) => [selector(name), test] as const)]
}

const brandFiles = hostAddress('res')
const brandTestFiles = `${hostAddress('res', { test: true })}uatFile/`
const siblingFiles = hostAddress('zdkres')
const sharedTestFiles = hostAddress('testres')

/** The maker's own mini-programs log a customer in on the platforms that have such. */
function loginPrograms(platform: string, release: string, trial: string) {
  const program = (brand: string) => ({
    appId: `login-${platform.toLowerCase()}`,
    path: `/common/login/index?pageName=${brand}LoginEntry&fromType=1`,
    caller: 'oru-app',
  })
  return {
    version: [
      [platform, release],
      [`${platform}.uat`, trial],
    ] as ConfigPairs,
    program: [
      [`zdk.${platform}`, program('zdk')],
      [`qv.${platform}`, program('qv')],
    ] as ConfigPairs,
  }
}

function webLoginPages(brand: string): ConfigPairs {
  const page = (host: string, test = false) => `${hostAddress(host, { test })}CRM/superapp_wechat/login.html`
  const host = brand === 'qv' ? 'weblogin' : 'zdkweblogin'
  return [
    [`${brand}.WEB`, page(host)],
    [`${brand}.WEB.uat`, page(host, true)],
    [`${brand}.WEB.pet`, page(host, true)],
  ]
}

/** Where the login finds its switches, its hosts and, on other platforms, its pages. */
export function addLoginConfig() {
  const wechat = loginPrograms('WEAPP', 'release', 'trial')
  const alipay = loginPrograms('ALIPAY', 'release', 'trial')
  const douyin = loginPrograms('TT', 'current', 'latest')
  const appLogin = (name: string, test = false) => hostAddress(name, { test })
  env.addConfig({
    ruleConfigHost: [
      ...liveAndTest('qv', `${brandFiles}qvapp/jsonConfig/`, `${brandTestFiles}qvapp/jsonConfig/`),
      ...liveAndTest('zdk', `${siblingFiles}ruleConfig/jsonFile/`, `${sharedTestFiles}ruleConfig/jsonFile/`),
    ],
    wxLoginEnvVersion: wechat.version,
    wxLoginConfig: wechat.program,
    zfbLoginEnvVersion: alipay.version,
    zfbLoginConfig: alipay.program,
    ttLoginEnvVersion: douyin.version,
    ttLoginConfig: douyin.program,
    h5LoginConfig: [...webLoginPages('zdk'), ...webLoginPages('qv')],
    loginJsonHost: liveAndTest('qv', `${brandFiles}qvapp/jsonConfig/`, `${brandTestFiles}qvapp/jsonConfig/`),
    loginCsrDomain: liveAndTest('qv', appLogin('zdkplatform'), appLogin('zdkplatform', true)),
    loginCsrDomainApiName: liveAndTest('qv', 'transfernew/api', 'cx/api'),
    unionLoginDomain: [
      ...liveAndTest('', appLogin('zdklogin'), appLogin('zdklogin', true), [...testEnvironments, 'pet']),
      ...liveAndTest('qv', appLogin('login'), appLogin('login', true), [...testEnvironments, 'pet']),
    ],
    unionLoginApiName: [
      ['', 'api'],
      ['qv', 'api'],
    ],
    unifiedCmsUrlPre: [
      ...liveAndTest(
        '',
        `${siblingFiles}CRM/zdkad/common/loginConfig/`,
        `${sharedTestFiles}CRM/zdkad/common/loginConfig/`,
      ),
      ...liveAndTest(
        'qv',
        `${brandFiles}CRM/qvad/common/loginConfig/`,
        `${brandTestFiles}CRM/qvad/common/loginConfig/`,
      ),
    ],
  })
}
