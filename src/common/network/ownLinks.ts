import { parseUriSync } from '@/common/base-core/deepLink'
import { isOwnAddress } from './deployment'
import { miniPrograms } from './partnerApps'

/** The text behind every layer of encoding, which an address gets with each link that it travels in. */
function plain(text: string): string {
  const next = text.replace(/%([0-7][\da-f])/gi, (_, code) => String.fromCharCode(Number.parseInt(code, 16)))
  return next === text ? text : plain(next)
}

const { weChatNames, weChatIds, alipayId } = miniPrograms
const ownPrograms = [...Object.values(weChatNames), ...Object.values(weChatIds), alipayId]

/**
 * Whether what a link says is heard by the app's own pages, hosts and mini-programs alone. Links come from editors
 * and partners: one that leads elsewhere, at once or by way of the app, is to learn nothing of the customer.
 */
export function staysWithUs(link: string): boolean {
  if (/^https?:/i.test(link)) return isOwnAddress(link)
  const { type = '', query = {}, appId = '' } = parseUriSync(link) ?? {}
  const isProgram = ['t5', 't6'].includes(type) || 'miniProgramType' in query
  if (isProgram ? !ownPrograms.includes(appId) : !['t1', 't2', 'self'].includes(type)) return false
  const text = plain(link)
  return [...text.matchAll(/https?:/gi)].every(({ index }) => isOwnAddress(text.slice(index)))
}
