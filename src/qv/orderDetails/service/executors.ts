import { asMember } from '@/common/auth/asMember'
import { getDeviceId } from '@/common/base-core/deviceIdentity'
import { env } from '@/common/base-core/env'
import { oru } from '@/common/base-core/oru'
import { hostAddress } from '@/common/network/deployment'
import { hostPairs } from '@/common/network/networkConfig'
import { lostText } from '@/common/network/requestResult'
import { requestText, TIPS_2 } from '@/common/network/texts'
import type { RequestOptions } from '@/common/network/types'
import { ZrsApi } from '@/common/network/ZrsApi'
import { kindOf } from '@/qv/orderDetails/model/constants'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { orderDetail } from '@/qv/orderDetails/state/slice'
import type { DataOf, OrderPath, OrderServiceReply, ParamsOf } from '@/qv/orderDetails/wire/calls'
import { orderDetailSlots } from './slots'

declare module '@/common/base-core/env' {
  interface Configs {
    orderDetailApi?: string
    orderDetailVipApi?: string
    /** Where the editors' content for the orders' pages lies. */
    orderDetailCMSDomain: string
    businessApiName?: string
    envHeaderValue?: string
  }
}

env.addConfig({ orderDetailCMSDomain: hostPairs('res', ['uat', 'qa', 'dev']) })

/** A refusal in the service's words, or with `code` alone a request that got no answer. */
export interface OrderFailure {
  code?: number | string
  errCode?: number | string
  errMsg?: string
  errData?: string
  error?: string
  error_description?: string
  error_data?: string
}

/** Refusals that no toast tells of, because whoever asked shows them on the page. */
const quietCodes: unknown[] = ['7999999', '13103021', '13103020']

const transSceneId = 'SCENEA0008'

const host = (name: string) => hostAddress(name, { test: env.configs.isUat })
const systemChannel = () => kindOf[DataControl.getCurrentType()]

export function brandHeaders(): Record<string, string> {
  const { envHeaderValue } = env.configs
  return { syschannel: systemChannel(), sysbrand: 'qv', ...(envHeaderValue ? { env: envHeaderValue } : {}) }
}

export async function getCommonParams() {
  const [user, deviceId] = await Promise.all([orderDetailSlots.getUser(), getDeviceId()])
  const channel = systemChannel()
  const token = user?.token ?? ''
  return {
    fversion: '20260713',
    brand: DataControl.getValue('businessApp') === 'QV_NR' ? 'QVHS' : 'QV',
    token,
    appChannel: env.envType,
    sys_channel: channel,
    channel,
    userId: token || channel === 'digital' ? undefined : 'nouser',
    thirdId: user?.thirdId,
    deviceId,
  }
}

function orderHost(): Partial<RequestOptions> {
  const domain = env.configs.orderDetailApi || host('apporder')
  const isGateway = /^https:\/\/t?app/.test(domain)
  return { domain, headers: { ...brandHeaders(), ...(isGateway ? { transSceneId } : {}) } }
}

const memberHost = (): Partial<RequestOptions> => ({
  domain: env.configs.orderDetailVipApi || host('ordervip'),
  headers: { transSceneId },
})

function toastText(failure: OrderFailure): string {
  const { error_description, errMsg, error, errCode, error_data, errData } = failure
  const [words, code] = [error_description || errMsg || '', error || errCode]
  return code ? `${words}(${code} ${error_data || errData || ''})` : words
}

/** A request that got no answer has nothing to say but that. */
export function tellOfFailure(failure: OrderFailure) {
  if (quietCodes.includes(failure.errCode)) return
  const isExplained = failure.errCode || failure.errMsg
  oru.showToast(lostText(failure) ?? (isExplained ? toastText(failure) : requestText(TIPS_2)))
}

function executor(place: () => Partial<RequestOptions>) {
  const send = ZrsApi.customExec({
    getOpt: () => ({ type: 'POST', apiName: '', ...place() }),
    disableErrTip: true,
    resParser(body: OrderFailure) {
      if (body.errCode) throw body
      return body
    },
  })
  return async <Path extends OrderPath>(
    url: Path,
    params: ParamsOf<Path>,
    { showBusy, ...options }: Partial<RequestOptions> = {},
  ): Promise<OrderServiceReply<DataOf<Path>>> =>
    send({ url, params: { ...(await getCommonParams()), ...params }, ...options }, undefined, showBusy)
}

export const execWithoutToast = executor(orderHost)
export const execVip = executor(memberHost)

/** For what the order's customer does. A member's login that is over is renewed; whoever gives that up gets no answer. */
export const asOrderer = <Reply>(send: () => Promise<Reply>): Promise<Reply | undefined> =>
  orderDetail().user.isLogined ? asMember(send) : send()

/** For what the customer asks for: a failure is shown. */
export const exec = <Path extends OrderPath>(
  url: Path,
  params: ParamsOf<Path>,
  options?: Partial<RequestOptions>,
) =>
  asOrderer(() => execWithoutToast(url, params, options)).catch((failure) => {
    tellOfFailure(failure)
    throw failure
  })
