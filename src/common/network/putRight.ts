/**
 * The services write one thing in several ways: nothing as null, a number or a time as a text, a time in seconds,
 * success as 0, "0" or null. Every reply is put right here as it comes in, by the names of its fields, so that nobody
 * else has to ask. A customer waits while a megabyte of menu goes through: a name is looked at only where the value may
 * be wrong.
 */

/** What counts or costs is a number in every service that has it; ids, codes and most kinds are texts. */
const counting =
  /(price|amount|fee|quantity|qty|count|total|balance|distance|points|minutes|days|interval|inventory|max|min|gold|score)$/i
const numbers = new Set(
  `personNum conditionNum diffNum promotionNum priceRule payMoney promotionValue deliveryTime sosTime revision
  level fromLevel memberLevel userLevel status refundStatus newOrderStatus offerStatus rewardStatus subscribeStatus useStatus
  frontStatus posStatus iosStatus tipState tipTypeV2 orderType posOrderType saleMode vipType promotionType
  freeDeliveryType relationType itemType jumpType bannerType userPayType primeLabelType primeMemberTypeId campaignTag
  discountRelFlag expandFlag levelRemindFlag backupFlag bookingFlag isAvailable isRenew isPlacedItem
  needBookCoupon expandable available refunded drawn gender usePrimeCard consentAgreement weaponType eventModel
  platType`.split(/\s+/),
)
const telling = /time|date|until|stamp|visit|at$/i

type Kind = 'number' | 'time' | 'other'
const kinds = new Map<string, Kind>()

function kindOf(name: string): Kind {
  let kind = kinds.get(name)
  if (!kind) {
    kind = numbers.has(name) || counting.test(name) ? 'number' : telling.test(name) ? 'time' : 'other'
    kinds.set(name, kind)
  }
  return kind
}

/** The number that such a field's text stands for; a text that is none stays. */
function numberIn(text: string, name: string): number | string {
  const kind = kindOf(name)
  if (kind === 'other' || !(kind === 'time' ? /^(0|\d{10}|\d{13})$/ : /^-?\d+(\.\d+)?$/).test(text))
    return text
  return inMilliseconds(Number(text), name)
}

const inMilliseconds = (count: number, name: string) =>
  count > 1e9 && count < 1e11 && kindOf(name) === 'time' ? count * 1000 : count

const afterDigits = ':'.charCodeAt(0)

function putFieldsRight(node: object) {
  if (Array.isArray(node)) {
    for (const each of node) if (typeof each === 'object' && each) putFieldsRight(each)
    return
  }
  const record = node as Record<string, unknown>
  for (const name in record) {
    const value = record[name]
    if (typeof value === 'object') {
      // A record from which a field is taken away becomes slow.
      if (value) putFieldsRight(value)
      else record[name] = undefined
    } else if (typeof value === 'string') {
      if (value.charCodeAt(0) < afterDigits) record[name] = numberIn(value, name)
    } else if (typeof value === 'number' && value > 1e9) record[name] = inMilliseconds(value, name)
  }
}

/** Where services tell how it went. Some say with null that all is well, and fail where the field is missing. */
const verdicts = ['code', 'errCode', 'errorCode', 'error']

/** Changes the reply in place. */
export function putRight<Reply>(reply: Reply): Reply {
  if (typeof reply !== 'object' || !reply) return reply
  const record = reply as Record<string, unknown>
  const codes = verdicts.filter((name) => name in record).map((name) => [name, record[name]] as const)
  putFieldsRight(record)
  for (const [name, code] of codes) {
    const isNumber = /^\d+$/.test(String(code ?? 0))
    if (isNumber && (name === 'code' || Number(code) === 0)) record[name] = Number(code)
  }
  return reply
}
