import { env } from '@/common/base-core/env'
import { traits } from '@/common/base-core/traits'
import { hostAddress } from '@/common/network/deployment'
import { miniPrograms } from '@/common/network/partnerApps'

export type RuleFile = 'position' | 'group'

declare module '@/common/base-core/env' {
  interface Configs {
    /** Only callers outside read the mini-program's id. */
    subscribe?: { mainJson: string; groupJson: string; miniId: string }
  }
}

function addBrandRules() {
  const { QV, ZDK } = miniPrograms.weChatIds
  const own = (folder: string) => ({
    mainJson: `${folder}position.json`,
    groupJson: `${folder}group.json`,
    miniId: QV,
  })
  const sibling = (host: string) => ({
    mainJson: `${host}ruleConfig/jsonFile/pointSubscription.json`,
    groupJson: '',
    miniId: ZDK,
  })
  const tests = hostAddress('testres', { test: true })
  env.addConfig({
    subscribe: [
      ['qv', own(`${hostAddress('rule')}wq/`)],
      ['qv.uat', own(`${hostAddress('res', { test: true })}uatFile/qvapp/jsonConfig/cmsSetting_wq_wx_`)],
      ['zdk', sibling(hostAddress('zdkres'))],
      ['zdk.uat', sibling(tests)],
      ['zdk.qa', sibling(tests)],
    ],
  })
}
if (traits.reminderRulesPerBrand) addBrandRules()

/** Where the rules stand; empty for a brand that has no such file. */
export function getUrl(name: RuleFile): string {
  const { subscribe, envName } = env.configs
  if (subscribe) return name === 'position' ? subscribe.mainJson : subscribe.groupJson
  return `${hostAddress('rule')}${envName === 'prod' ? 'wq' : 'wqtest'}/${name}.json`
}
