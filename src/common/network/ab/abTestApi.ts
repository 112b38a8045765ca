import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { ZrsApi } from '@/common/network/ZrsApi'

/** One customer's place in one experiment. */
export interface Experiment {
  /** 1 is mostly the group that sees nothing new. */
  version: string
  /** The seconds for which the answer holds; it is not kept without them. */
  timeout?: number
  abTestId?: string
  /** The version's label, for reports. */
  bigData?: string
}

interface Question {
  bundle: string
  deviceId?: string
  os: string
  userCode: string
  cityCode: string
}

interface Answer {
  /** By group and by name. */
  data?: { abTest?: Record<string, Record<string, Experiment | undefined> | undefined> }
}

const platform = hostAddress('abtest')
const testPlatform = hostAddress('zdkplatform', { test: true })

env.addConfig({
  scrDomain: ['qv', 'zdk'].flatMap((brand) => [
    [brand, platform],
    ...['uat', 'qa', 'dev'].map((name) => [`${brand}.${name}`, testPlatform] as const),
  ]),
})

const client = new ZrsApi()

/** The platform that tells which version of a feature a customer gets. */
export const abTestApi = {
  /** Where it is, for requests of other clients. */
  address: () => ({ domain: env.configs.scrDomain, apiName: 'abtestplatform/api' }),
  getJson(params: Question): Promise<Answer> {
    return client.exec<Answer>(
      {
        type: 'POST',
        ...abTestApi.address(),
        url: `/abtest/${env.configs.businessName}/bundle/router`,
        params,
        timeout: 3000,
        mockId: 'abTest',
      },
      undefined,
      undefined,
      false,
      true,
    )
  },
}
