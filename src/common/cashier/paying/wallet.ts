import { getLinkTitle } from '@/common/base-core/deepLink'
import { env } from '@/common/base-core/env'
import { uiService } from '@/common/base-core/hostServices'
import { deviceEvents, type Subscription } from '@/platform/host/bridge'
import { getUrlVariable } from '@/qv/common-components/advanced/texts'
import type { PayResult } from './payResult'

/** The digital currency's wallet is another app: a link opens it, and it calls back through one of ours. */

function returnLink(): string {
  if (env.isIOS) return `${getLinkTitle()}://cashier`
  const action = JSON.stringify({
    url: `${getLinkTitle()}://t1/${env.configs.bundleId}/cashierIndex?paytype=dceppay`,
  })
  return `${getLinkTitle()}://navigateuri?action=${encodeURIComponent(action)}`
}

export async function dcepPay(content: string): Promise<PayResult> {
  const link = `dcep://uniwallet/unipay?sourceApplication=${encodeURIComponent(returnLink())}&context=${encodeURIComponent(content)}`
  const refusal = (message: string): PayResult => ({
    status: 'error',
    isUnpaid: true,
    retry: true,
    delay: true,
    message,
  })
  try {
    if (!uiService || !(await uiService.canOpenURL(link))) {
      return refusal('抱歉，可能您尚未安装数字人民币APP，请下载安装后再重试或者更换支付方式')
    }
    await uiService.openURL(link)
    return { status: 'background' }
  } catch {
    return refusal('未能打开数字人民币，请重试或者更换支付方式')
  }
}

/** Anybody can send such a link: that it claims a payment is a reason to ask the server, no more. */
export function onWalletReturn(listener: (claimsPaid: boolean) => void): Subscription {
  const read = (link: unknown) =>
    listener(getUrlVariable(String(link ?? '').split('?')[1] ?? '', 'procSts') === '0000')
  return env.isIOS
    ? deviceEvents.addListener('url', ({ url }) => url.startsWith(returnLink()) && read(url))
    : deviceEvents.addListener(
        'onNavigate',
        ({ props }) => props.paytype === 'dceppay' && read(props[`${getLinkTitle()}Params`]),
      )
}
