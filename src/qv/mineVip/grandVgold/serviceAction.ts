import { serviceUserCode } from '@/common/auth/serviceUserCode'
import type { Link } from '@/qv/mineVip/wire'

const placeholder = '$' + '{userCode}'

/** The web page that an action of the content files leads to, if it is one. */
function addressOf(action: Link | string): string | undefined {
  if (typeof action === 'string') return action.startsWith('http') ? action : undefined
  return typeof action.body?.h5 === 'string' ? action.body.h5 : undefined
}

/** Where the customer service is: a web page gets its title, and learns who asks. */
export function serviceAction(action: Link | string, userCode?: string): Link | string {
  const given = addressOf(action)
  if (!given) return action
  const h5 = userCode ? given.replaceAll(placeholder, serviceUserCode(userCode)) : given
  const params = Object.fromEntries(new URLSearchParams(h5.split('?').slice(1).join('?')))
  const title = params.appTitle ? `?title=${encodeURIComponent(params.appTitle)}` : ''
  return { url: `qvapplinkurl://t2${title}`, body: { ...params, h5 } }
}
