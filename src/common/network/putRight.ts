/**
 * The services write one thing in several ways: nothing as null, a number, a time or a truth as a text, a time in
 * seconds, success as 0, "0" or null. Every reply is put right here as it comes in, by the names of its fields, so that
 * nobody else has to ask. A customer waits while a megabyte of menu goes through: a name is looked at only where the
 * value may be wrong.
 */

/** What counts or costs is a number in every service that has it; ids, codes and most kinds are texts. */
const numbers = [
  /(price|amount|fee|quantity|qty|count|total|balance|distance|points|minutes|days|interval|inventory|max|min|gold|score)$/i,
  /^(condition|diff|person|promotion)num$/i,
  /^(front|ios|newOrder|oc|offer|pos|refund|reward|subscribe|use)?status$/i,
  /^(from|member|user)?level$/i,
  /^(banner|button|freeDelivery|item|jump|operate|order|plat|posOrder|primeLabel|promotion|relation|tab|userPay|vip|weapon)type$/i,
  /^(backup|booking|discountRel|expand|levelRemind|post|special)flag$/i,
  /^(priceRule|payMoney|promotionValue|deliveryTime|sosTime|revision|orderSnapId|donation|checkResult)$/,
  /^(tipState|tipTypeV2|saleMode|primeMemberTypeId|campaignTag|gender|usePrimeCard|consentAgreement)$/,
  /^(is(?!Excluded)[A-Z].*|needBookCoupon|expandable|available|paid|refunded|drawn)$/,
]
const telling = [/time|date|until|stamp|visit/i, /At$/]
/** What people and editors write is a text, also "20" for a coupon's worth and "true" for a switch of theirs. */
const written = [/^[A-Z]/, /(name|remark)$|^(value|isDefault|isQualified|isRed|solidRed)$/i]
/** Kinds that everybody knows by their text, and some services write as a number; 0 is none. */
const codes = new Set(['collectType', 'couponType', 'packType', 'vgoldAvailable', 'vipLevel'])

type Kind = 'number' | 'time' | 'written' | 'other'
const kinds = new Map<string, Kind>()

function kindOf(name: string): Kind {
  let kind = kinds.get(name)
  if (!kind) {
    const isOne = (pattern: RegExp) => pattern.test(name)
    if (written.some(isOne)) kind = 'written'
    else kind = numbers.some(isOne) ? 'number' : telling.some(isOne) ? 'time' : 'other'
    kinds.set(name, kind)
  }
  return kind
}

/** What such a field's text stands for; a text that is just that stays. */
function meantBy(text: string, name: string): unknown {
  const kind = kindOf(name)
  if (kind === 'written') return text
  if (text === 'true' || text === 'false') return text === 'true'
  const isNumber = kind === 'time' ? /^(0|\d{10}|\d{13})$/ : /^-?\d{1,15}(\.\d+)?$/
  return kind !== 'other' && isNumber.test(text) ? inMilliseconds(Number(text), name) : text
}

const inMilliseconds = (count: number, name: string) =>
  count > 1e9 && count < 1e11 && kindOf(name) === 'time' ? count * 1000 : count

const afterDigits = ':'.charCodeAt(0)

export function putFieldsRight(node: object) {
  if (Array.isArray(node)) {
    // Among lists, such as the times of each day, nothing is an empty one, and the others keep their places.
    const nothing = () => (node.some(Array.isArray) ? [[]] : [])
    for (let at = node.indexOf(null); at >= 0; at = node.indexOf(null, at)) node.splice(at, 1, ...nothing())
    for (const each of node) if (typeof each === 'object') putFieldsRight(each)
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
      if (value.charCodeAt(0) < afterDigits || value === 'true' || value === 'false')
        record[name] = meantBy(value, name)
    } else if (typeof value === 'number') {
      if (value > 1e9) record[name] = inMilliseconds(value, name)
      else if (value && codes.has(name)) record[name] = String(value)
    }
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
