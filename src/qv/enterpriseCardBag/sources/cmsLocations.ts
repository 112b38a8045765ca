import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import type { TabItem } from '@/qv/enterpriseCardBag/wire'

const open = {
  configJson: `${hostAddress('res')}ruleconfig/cmsSetting.json`,
  key: `${hostAddress('res')}qvapp/jsonConfig/cmsSetting_\${key}.json`,
}
const test = hostAddress('res', { test: true })

const locations: Record<string, typeof open | undefined> = {
  uat: {
    configJson: `${test}ruleconfig/cmsSetting.json`,
    key: `${test}uatFile/qvapp/jsonConfig/cmsSetting_\${key}.json`,
  },
  prod: open,
  release: open,
}

/** Where the tabs are described; nowhere for an environment that has no editors. */
export const tabsAddress = () => locations[env.configs.envName]?.configJson

/** Where a content lies that has a file of its own. The time keeps caches out of the way. */
export function contentAddress(key: string, now = Date.now()): string {
  const { key: template } = locations[env.configs.envName] ?? open
  // biome-ignore lint/suspicious/noTemplateCurlyInString: the editors' way to write a placeholder
  return template.replaceAll('${key}', key).replace('.json', `.json?timestamp=${now}`)
}

/** What the wallet shows when the editors say nothing. */
export const usualTabs: TabItem[] = [
  {
    tabName: '外送',
    tabApiId: 1,
    useDefault: 1,
    showTemplate: 0,
    tabTdKey: 'delivery',
    channelId: '210113',
  },
]
