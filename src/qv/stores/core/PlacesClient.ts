import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { RequestOptions } from '@/common/network/types'
import type { DataOf, OrderingPath, ParamsOf } from '@/qv/ordering/wire/calls'
import type { ServiceReply } from './wire'

declare module '@/common/base-core/env' {
  interface Configs {
    storesDomain: string
    addressDomain: string
  }
}

const orderingHost = [
  ['', hostAddress('ordering')],
  ['qv.uat', hostAddress('ordering', { test: true })],
] as const

env.addConfig({ storesDomain: orderingHost, addressDomain: orderingHost })

export type CallOptions = Pick<RequestOptions, 'showBusy' | 'showError' | 'encodeList' | 'timeout'>

/** For what the customer neither waits for nor needs to hear of. */
export const quietly: CallOptions = { showBusy: false, showError: false }

/** What the clients of stores, cities and addresses share. A refusal is shown, and fails the call. */
export abstract class PlacesClient extends ServiceClient {
  /** The scene of the popup that was opened last. */
  sceneType = ''

  protected checkError({ code, msg, data }: Partial<ServiceReply<unknown>>) {
    return toApiError(code, msg, data)
  }

  protected call<Path extends OrderingPath>(
    path: Path,
    params: ParamsOf<Path> & { token?: string },
    options?: CallOptions,
  ) {
    const all = { sceneType: this.sceneType, ...params }
    return this.post<ServiceReply<DataOf<Path>>>(path, all, { apiName: '', ...options })
  }
}
