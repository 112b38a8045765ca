import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { fetchJSON } from '@/common/network/fetchJSON'
import type { ModuleIndex, UnionLoginActivity } from './wire'

declare module '@/common/base-core/env' {
  interface Configs {
    unionLoginActivityIndex: string
    unionLoginActivityData: string
  }
}

const folder = (host: string, brand: string, test: boolean) =>
  `${hostAddress(host, { test })}CRM/${brand}/common/loginConfig/unionLoginActivity/`

const folders = [
  ['qv', folder('res', 'qvad', false)],
  ['qv.uat', folder('res', 'qvad', true)],
  ['zdk', folder('zdkres', 'zdkad', false)],
  ['zdk.uat', folder('zdkres', 'zdkad', true)],
] as const

env.addConfig({
  unionLoginActivityIndex: folders.map(([selector, address]) => [selector, `${address}index.json`] as const),
  unionLoginActivityData: folders,
})

const read = <Content>(address: string) => fetchJSON<Content>(address, undefined, 5000, false)

/** The name of a module's current file, for a scope that may have one of its own; nothing when it cannot be had. */
export async function fetchModuleJsonVersion(
  indexAddress: string,
  moduleName: string,
  scope: string,
): Promise<string | undefined> {
  try {
    const entry = (await read<ModuleIndex | null>(indexAddress))?.[moduleName]
    if (!entry) return
    const own = Object.hasOwn(entry.scopeGb ?? {}, scope) ? scope : '0'
    return `${moduleName}_${own}_${entry.version}`
  } catch (error) {
    console.warn('The index could not be read.', indexAddress, error)
  }
}

/** The campaign's file; nothing when there is no campaign. Fails when the file cannot be had. */
export async function fetchConfigJson(): Promise<UnionLoginActivity | undefined> {
  const { unionLoginActivityIndex, unionLoginActivityData } = env.configs
  const key = await fetchModuleJsonVersion(unionLoginActivityIndex, 'loginConfig', '0')
  return key ? read<UnionLoginActivity>(`${unionLoginActivityData}${key}.json`) : undefined
}
