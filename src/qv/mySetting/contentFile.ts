import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { fetchJSON } from '@/common/network/fetchJSON'

/** A list that the editors keep on the resource host. */
export async function contentFile<Entry>(name: 'licences' | 'thirdParties'): Promise<Entry[]> {
  const folder = `${hostAddress('res', { test: Boolean(env.configs.isUat) })}qvapp/privacy/`
  const entries = await fetchJSON(`${folder}${name}.json`, undefined, undefined, false)
  if (!Array.isArray(entries)) throw new Error(`${name}.json is no list.`)
  return entries
}
