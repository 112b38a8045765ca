import type { ConfigPairs } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

/**
 * Where the files of a kind of campaign lie on the resource host; in all environments but the customers' own,
 * the ones for tests. A feature puts it under the key that it hands to `useCampaign`.
 */
export function campaignFolder(path: string): ConfigPairs {
  const live = `${hostAddress('res')}${path}`
  return [
    ['', `${hostAddress('res', { test: true })}uatFile/${path}`],
    ...['prod', 'release', 'pre'].map((name) => [name, live] as const),
  ]
}
