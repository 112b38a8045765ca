import { payService, wxService } from '@/common/base-core/hostServices'
import { compareVersion } from '@/common/base-core/utilities/compareVersion'
import { getDeviceInfoCached } from '@/common/network/deviceInfo'
import { hostModules } from '@/platform/host/bridge'
import type { PayResult, Runner } from './payResult'

/** One runner for each channel that the phone hands to another app, which answers in a way of its own. */

export const notOnThisPhone: PayResult = {
  status: 'error',
  isUnpaid: true,
  retry: true,
  delay: true,
  message: '当前设备不支持此支付方式，请更换支付方式',
}

/** A call that the phone lacks is undefined. */
async function judge<Answer>(
  call: Promise<Answer> | undefined,
  isPaid: (answer: Answer) => boolean,
  onError: Partial<PayResult> = {},
): Promise<PayResult> {
  if (!call) return notOnThisPhone
  try {
    return isPaid(await call) ? { status: 'success' } : { status: 'failed', isUnpaid: true }
  } catch {
    return { status: 'error', ...onError }
  }
}

export async function aliPay(content: string): Promise<PayResult> {
  if (!payService?.aliPay) return notOnThisPhone
  const trouble = '支付宝: 支付过程遇到错误'
  try {
    const answer = await payService.aliPay(JSON.stringify({ payData: content }))
    const { memo = '', resultStatus }: typeof answer =
      typeof answer === 'string' ? JSON.parse(answer) : answer
    const code = Number(resultStatus)
    if (code === 9000) return { status: 'success' }
    if (code === 6001) return { status: 'failed', isUnpaid: true }
    const message = `${trouble} ${JSON.stringify({ memo, resultStatus })}`
    return {
      status: 'failed',
      isUnpaid: code === 4000,
      retry: code === 4000 || code === 6002,
      delay: true,
      message,
    }
  } catch {
    return { status: 'error', delay: true, message: trouble }
  }
}

/** The server and WeChat have different names for two of an order's fields. */
function validateWxPayInfo(info: Record<string, string | undefined>) {
  return { ...info, package: info.package || info.packageStr, paySign: info.sign || info.paySign }
}

export async function wxPay(content: string): Promise<PayResult> {
  if (!payService?.wxPay) return notOnThisPhone
  const order = JSON.parse(content)
  try {
    await payService.wxPay(JSON.stringify({ encryptedInfo: validateWxPayInfo(order), payId: order.prePayId }))
    return { status: 'success' }
  } catch (error) {
    const { message = '', code = '' } = (error ?? {}) as { message?: string; code?: string }
    if (message === '-2' || message === '0') return { status: 'error', isUnpaid: true }
    const isMissing = message === '-1000' && (await wxService?.isInstalled().catch(() => true)) === false
    const trouble = `微信: 支付过程遇到错误 ${JSON.stringify({ message, code })}`
    return {
      status: 'error',
      isUnpaid: isMissing || message === '-1',
      retry: true,
      delay: true,
      message: isMissing ? '请先安装微信客户端后再支付' : trouble,
    }
  }
}

export const jdPay: Runner = async (content) =>
  judge(
    hostModules.JDPayService?.pay(JSON.parse(content)),
    (answer) => answer?.content?.payStatus === 'JDP_PAY_SUCCESS',
    { delay: true },
  )

export const hwPay: Runner = (payData) =>
  judge(hostModules.HWPayService?.pay({ payData }), (answer) => answer?.content?.returnCode === '0', {
    delay: true,
  })

export const vpay: Runner = (tn, { orderId, payAmount }) =>
  judge(
    payService?.vpay?.(undefined, { txnAmt: String(payAmount), orderId, tn }),
    (answer) => answer?.respCode === '00' && answer.origRespCode === '00',
  )

/** UnionPay's name for its real system, as against the one for tests. */
const UPPayEnvTypeRelease = '00'

/** Hosts have UnionPay's own plug-in from version 6.4 on. */
async function hasUnionPayPlugIn(): Promise<boolean> {
  const device = await getDeviceInfoCached().catch(() => undefined)
  const version = device?.currentContainerVer
  return !version || compareVersion(version, '6.4') >= 0
}

export const vpayBySDK: Runner = async (tn) =>
  (await hasUnionPayPlugIn())
    ? judge(
        hostModules.UPPayService?.pay({ tn, mode: UPPayEnvTypeRelease }),
        (answer) => answer?.code === 'success',
      )
    : judge(payService?.vpayBySDK?.(tn, UPPayEnvTypeRelease), (answer) => answer === 'success')

/** The digital currency, paid by a code. */
export const electronicPay: Runner = async (content, { payAmount }) => {
  const { tranType, tranCode, orderNo } = JSON.parse(JSON.parse(content).paymentUrl) ?? {}
  return judge(
    payService?.electronicPay?.(String(tranType), String(tranCode), String(orderNo), String(payAmount)),
    (answer) => ['01', '02', '03'].includes(answer),
  )
}
