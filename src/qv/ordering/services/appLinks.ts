import { getLinkTitle } from '@/common/base-core/deepLink'
import { getAppId } from '@/common/base-core/linkOpener'
import { getMiniAppId } from '@/common/base-core/metrics'

/** The deep link for a text that editors wrote: a web address, or a link of the app. */
export function convertStringActionToObject(text = '') {
  const scheme = getLinkTitle()
  // A link of the app may carry a web address in its query.
  if (text.startsWith(scheme)) return { url: text }
  if (/https?:\/\//.test(text)) return { url: `${scheme}://t2/`, body: { h5: text } }
  return text.includes(scheme) ? { url: text } : undefined
}

/** What a mini-program must know of itself to open another one. */
export const getEnvVersion = () => 'release'
export const getAppIdFn = () => getAppId() ?? ''
export const getMiniProgramAppId = () => getMiniAppId() ?? ''
