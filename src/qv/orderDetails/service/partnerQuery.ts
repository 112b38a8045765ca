import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { ZrsApi } from '@/common/network/ZrsApi'
import type { OrderReply, OrderServiceReply } from '@/qv/orderDetails/wire/calls'
import { brandHeaders, getCommonParams } from './executors'
import { partnerSignature } from './partnerSignature'
import type { PartnerChannel } from './slots'

type BusinessReply = OrderServiceReply<OrderReply> & { msg?: string; syncTime?: number }

/** The business host has its own words for what the order service says. */
function inOrderServiceWords(body: BusinessReply): OrderServiceReply<OrderReply> {
  const code = [body.code, body.errCode].find((each) => each && each !== '0') ?? 0
  const reply = { ...body, errMsg: body.errMsg ?? body.msg }
  if (code) throw { ...reply, code, errCode: code }
  return { ...reply, code: 0, errCode: 0, timestamp: body.syncTime ?? body.timestamp }
}

const BusinessHostApi = ZrsApi.customExec({
  getOpt: () => ({
    type: 'POST',
    domain: env.configs.businessDomain || hostAddress('ordering', { test: env.configs.isUat }),
    apiName: env.configs.businessApiName ?? '',
    headers: { ...brandHeaders(), transSceneId: 'SCENEA0007' },
  }),
  resParser: inOrderServiceWords,
  disableErrTip: true,
  showBusy: true,
})

/** An order that an operator placed for a customer is asked for in the partner's name. */
export async function querySecretaryParams(
  order: { orderId: string; storeCode?: string },
  partner: PartnerChannel,
): Promise<OrderServiceReply<OrderReply>> {
  const signature = partnerSignature(order.orderId, partner.userId)
  const params = { ...(await getCommonParams()), ...order, ...partner, signature, isFinalStatus: true }
  return BusinessHostApi({ url: '/api/v2/order/queryOrderDetail', params })
}
