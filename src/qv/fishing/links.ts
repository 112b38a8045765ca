import { getLinkTitle } from '@/common/base-core/deepLink'
import { isIOS } from '@/common/base-core/metrics'
import { openPath } from '@/common/marketing/jumpLinks'
import { staysWithUs } from '@/common/network/ownLinks'

interface Values {
  token?: string
  transId?: string
}

/** Where a link leads once it knows the customer and the order; nothing unless that is the app or the web. */
function pathOf(link: string | undefined, { token = '', transId = '' }: Values): string | undefined {
  const fill = (login: string) =>
    (link ?? '')
      .replace(/\$\{token\}/, () => encodeURIComponent(login))
      .replace(/\$\{orderId\}/, () => encodeURIComponent(transId))
  const path = staysWithUs(fill(token)) ? fill(token) : fill('')
  if (/^https?:\/\//.test(path)) return path
  if (!path.startsWith(`${getLinkTitle()}://`)) return
  return isIOS ? path.replace('zdkapplinkurl://t5/', 'zdkapplinkurl://t5/iOS_temp/') : path
}

export const followLink = (link: string | undefined, values: Values) => openPath(pathOf(link, values) ?? '')

/** Follows the first prize that leads somewhere; nothing when none does. */
export function getDrawJumpAction(
  prizes: { appUrl?: string }[],
  token?: string,
  orderId?: string,
): (() => Promise<void>) | undefined {
  const link = prizes.find(({ appUrl }) => appUrl)?.appUrl
  const path = pathOf(link, { token, transId: orderId })
  return path === undefined ? undefined : () => openPath(path)
}
