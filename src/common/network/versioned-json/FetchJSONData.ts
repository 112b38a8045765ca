import { env } from '@/common/base-core/env'
import { fetchJsonWithCache } from './fetchJsonWithCache'

/** One configuration file, with an address for tests and one for customers. */
export class FetchJSONData {
  readonly urlInfo: { uat: string; prod: string; cacheKey: string }

  constructor(uat: string, prod: string, name: string) {
    this.urlInfo = { uat, prod, cacheKey: `_${name}_` }
  }

  getConfigInfo(): [url: string | undefined, cacheKey: string] {
    const { uat, prod, cacheKey } = this.urlInfo
    const addresses: Record<string, string | undefined> = { uat, prod }
    return [addresses[env.configs.envName], cacheKey]
  }

  /** Null where the file has no address. */
  async getData<Content>(): Promise<Content | null> {
    const [url, cacheKey] = this.getConfigInfo()
    return url ? fetchJsonWithCache(url, cacheKey) : null
  }
}
