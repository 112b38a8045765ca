import { parseUriSync } from '@/common/base-core/deepLink'
import { isOwnAddress } from './deployment'
import { miniPrograms } from './partnerApps'

/** The text as it stands, and behind each layer of encoding, which an address gets with each link that it travels in. */
function layers(text: string): string[] {
  const next = text.replace(/%([0-7][\da-f])/gi, (_, code) => String.fromCharCode(Number.parseInt(code, 16)))
  return next === text ? [text] : [text, ...layers(next)]
}

const { weChatNames, weChatIds, alipayId } = miniPrograms
const ownPrograms = [...Object.values(weChatNames), ...Object.values(weChatIds), alipayId]

function leadsToUs(link: string): boolean {
  const { type = '', query = {}, appId = '', body } = parseUriSync(link) ?? {}
  if (type === 't2') return typeof body?.h5 === 'string' && isOwnAddress(body.h5)
  const isProgram = ['t5', 't6'].includes(type) || 'miniProgramType' in query
  return isProgram ? ownPrograms.includes(appId) : ['t1', 'self'].includes(type)
}

/**
 * Whether what a link says is heard by the app's own pages, hosts and mini-programs alone. Links come from editors
 * and partners: one that leads elsewhere, at once or by way of the app, is to learn nothing of the customer.
 */
export function staysWithUs(link: string): boolean {
  if (/^https?:/i.test(link)) return isOwnAddress(link)
  // The link ends at a "#", but who follows it may read on.
  if (link.includes('#') || !leadsToUs(link)) return false
  return layers(link).every((text) =>
    [...text.matchAll(/https?:|\w+:\/\//gi)].every(({ index }) => leadsToUs(text.slice(index))),
  )
}
