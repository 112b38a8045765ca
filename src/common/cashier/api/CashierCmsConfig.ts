import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { fetchContentJSON, fetchIndexJSON } from '@/common/network/versioned-json/fetchJsonWithVersion'

interface Configuration {
  value?: string
}

/** By name and version: a version's file never changes. */
const read = new Map<string, Configuration>()

/** One of the texts and switches that the brand keeps for the cashier; nothing when it cannot be had. */
export async function getConfiguration(key: string): Promise<Configuration | undefined> {
  const { businessName, isUat } = env.configs
  const urlPre = `${hostAddress('res', { test: isUat })}CRM/${businessName}ad/configuration/`
  const place = { urlPre, enableEnvType: false, showError: false }
  try {
    const entry = (await fetchIndexJSON(place))[key]
    if (!entry?.version) return
    const { version, scope } = entry
    const name = `${key} ${version}`
    if (!read.has(name))
      read.set(name, await fetchContentJSON({ ...place, key, version, scope: scope?.[0] ?? 0 }))
    return read.get(name)
  } catch {
    return undefined
  }
}
