import { sha1 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import type { ListedOrder } from '@/qv/newOrderList/records/items'
import { getToken } from '@/qv/newOrderList/service/identity'
import { orderListApi } from '@/qv/newOrderList/service/OrderListApi'
import type { Questionnaire, TabRecord } from '@/qv/newOrderList/wire'

const scenes: Record<number, string | undefined> = { 1: 'DELIVERY', 2: 'CARRYOUT', 3: 'STORE' }

const memory = new Map<string, { token: string; questionnaires: Questionnaire[] }>()

const keyOf = ({ brand, channelId, ignoreChannelId, tabType, tabName }: TabRecord) =>
  bytesToHex(sha1(utf8ToBytes([brand, channelId, ignoreChannelId, tabType, tabName].join(''))))

/** Asked once for all pages of a tab. */
export async function loadEvaluationLinks(
  tab: TabRecord | undefined,
  { refresh = false, clearMemory = false },
): Promise<Questionnaire[]> {
  if (clearMemory) memory.clear()
  const scene = tab && scenes[tab.tabType]
  if (!scene) return []
  const [key, token] = [keyOf(tab), await getToken()]
  const known = memory.get(key)
  if (!refresh && known?.token === token) return known.questionnaires
  const questionnaires = await orderListApi.getEvaluationOrder({ scene })
  if (questionnaires) memory.set(key, { token, questionnaires })
  return questionnaires ?? []
}

export function mergeEvaluationLinks(items: ListedOrder[], questionnaires: Questionnaire[]): ListedOrder[] {
  const links = new Map(questionnaires.map(({ orderId, linkUrl }) => [orderId, linkUrl]))
  return items.map((item) =>
    links.has(item.orderId) ? { ...item, evaluationLink: links.get(item.orderId) } : item,
  )
}
