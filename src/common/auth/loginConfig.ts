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

const host = (brand: string, name: string, environments?: string[]) =>
  liveAndTest(brand, hostAddress(name), hostAddress(name, { test: true }), environments)

/** A folder with a brand's files. All but this brand's are tested on a host that the maker's brands share. */
function folder(brand: string, path: string, testPath = path): ConfigPairs {
  const [live, test] =
    brand === 'qv'
      ? [hostAddress('res'), hostAddress('res', { test: true })]
      : [hostAddress('zdkres'), hostAddress('testres')]
  return liveAndTest(brand, live + path, test + testPath)
}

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
  const name = brand === 'qv' ? 'weblogin' : 'zdkweblogin'
  const page = (test: boolean) => `${hostAddress(name, { test })}CRM/superapp_wechat/login.html`
  return liveAndTest(`${brand}.WEB`, page(false), page(true), ['uat', 'pet'])
}

/** Where the login finds its switches, its hosts and, on other platforms, its pages. */
export function addLoginConfig() {
  const wechat = loginPrograms('WEAPP', 'release', 'trial')
  const alipay = loginPrograms('ALIPAY', 'release', 'trial')
  const douyin = loginPrograms('TT', 'current', 'latest')
  const withPet = [...testEnvironments, 'pet']
  const ownFiles = folder('qv', 'qvapp/jsonConfig/', 'uatFile/qvapp/jsonConfig/')
  env.addConfig({
    ruleConfigHost: [...ownFiles, ...folder('zdk', 'ruleConfig/jsonFile/')],
    wxLoginEnvVersion: wechat.version,
    wxLoginConfig: wechat.program,
    zfbLoginEnvVersion: alipay.version,
    zfbLoginConfig: alipay.program,
    ttLoginEnvVersion: douyin.version,
    ttLoginConfig: douyin.program,
    h5LoginConfig: [...webLoginPages('zdk'), ...webLoginPages('qv')],
    loginJsonHost: ownFiles,
    loginCsrDomain: host('qv', 'zdkplatform'),
    loginCsrDomainApiName: liveAndTest('qv', 'transfernew/api', 'cx/api'),
    unionLoginDomain: [...host('', 'zdklogin', withPet), ...host('qv', 'login', withPet)],
    unionLoginApiName: [
      ['', 'api'],
      ['qv', 'api'],
    ],
    unifiedCmsUrlPre: [
      ...folder('', 'CRM/zdkad/common/loginConfig/'),
      ...folder('qv', 'CRM/qvad/common/loginConfig/'),
    ],
  })
}
