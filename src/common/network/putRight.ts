/**
 * The services write one thing in several ways: nothing as null, a number or a time as a text, a time in seconds,
 * success as 0, "0" or null. Every reply is put right here as it comes in, by the names of its fields, so that nobody
 * else has to ask. A customer waits while a megabyte of menu goes through: a name is looked at only where the value may
 * be wrong.
 */

/** What counts or costs is a number in every service that has it; ids, codes and most kinds are texts. */
const numbers = [
  /(price|amount|fee|quantity|qty|count|total|balance|distance|points|minutes|days|interval|inventory|max|min|gold|score)$/i,
  /^(condition|diff|person|promotion)num$/i,
  /^(front|ios|newOrder|offer|pos|refund|reward|subscribe|use)?status$/i,
  /^(from|member|user)?level$/i,
  /^(banner|button|freeDelivery|item|jump|operate|order|plat|posOrder|primeLabel|promotion|relation|tab|userPay|vip|weapon)type$/i,
  /^(backup|booking|discountRel|expand|levelRemind|post|special)flag$/i,
  /^(priceRule|payMoney|promotionValue|deliveryTime|sosTime|revision|orderSnapId|donation|checkResult)$/,
  /^(tipState|tipTypeV2|saleMode|primeMemberTypeId|campaignTag|eventModel|gender|usePrimeCard|consentAgreement)$/,
  /^(isAvailable|isRenew|isPlacedItem|needBookCoupon|expandable|available|refunded|drawn)$/,
]
const telling = /time|date|until|stamp|visit|at$/i

type Kind = 'number' | 'time' | 'other'
const kinds = new Map<string, Kind>()

function kindOf(name: string): Kind {
  let kind = kinds.get(name)
  if (!kind) {
    kind = numbers.some((each) => each.test(name)) ? 'number' : telling.test(name) ? 'time' : 'other'
    kinds.set(name, kind)
  }
  return kind
}

/** The number that such a field's text stands for; a text that is none stays. */
function numberIn(text: string, name: string): number | string {
  const kind = kindOf(name)
  if (kind === 'other' || !(kind === 'time' ? /^(0|\d{10}|\d{13})$/ : /^-?\d{1,15}(\.\d+)?$/).test(text))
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
  putFieldsRight(record)
  for (const name of verdicts) {
    const code = String(record[name] ?? 0)
    if (name in record && (name === 'code' ? /^\d+$/ : /^0+$/).test(code)) record[name] = Number(code)
  }
  return reply
}
