import { yuan } from '@/common/base-core/number'
import { DISCOUNT_TYPE } from '@/qv/ordering/wire/codes'
import type { Chain } from '../chain'
import type { Member } from '../members'
import type { Reduction } from '../pricing'
import { oneOf, seeded } from '../random'
import type { Customer } from './coupons'
import { spentDeductions, vGoldBalance } from './vGoldBalance'

/** Paying a part of an order with V-gold. Amounts are fen, costs are V-gold. */

export interface Deduction {
  code: string
  amount: number
  /** The dishes must be worth this much. */
  from: number
  /** Nothing for a packet, which was paid for when it was drawn. */
  cost: number
  /** The lowest tier that it is for. */
  level?: number
  atTable?: boolean
  /** Of a packet: the number of the exchange that has drawn it. */
  requestId?: string
}

const rules: Deduction[] = [
  { code: 'VG500', cost: 500, amount: 500, from: 3000 },
  { code: 'VG1000', cost: 1000, amount: 1000, from: 6000 },
  { code: 'VG2000', cost: 2000, amount: 2400, from: 10000, level: 3 },
  // Pays for a light meal whole.
  { code: 'VG3200', cost: 3200, amount: 3200, from: 3200, level: 4, atTable: true },
]

export const lottery = {
  code: 'VGLUCK',
  name: 'V金随机红包',
  cost: 400,
  prizes: [
    { amount: 300, from: 3000 },
    { amount: 500, from: 3000 },
    { amount: 660, from: 3900 },
    { amount: 880, from: 3900 },
  ],
}

export function deductionsOf(chain: Chain, member: Member, { atTable = false } = {}): Deduction[] {
  const spent = spentDeductions(chain, member).map(({ code }) => code)
  return [
    ...(member.vGoldPackets ?? []).filter(({ code }) => !spent.includes(code)),
    ...rules.filter((rule) => member.level >= (rule.level ?? 0) && (atTable || !rule.atTable)),
  ]
}

/** The dishes as charged, and what is left to pay for them after every other discount. */
interface Amounts {
  foodTotal: number
  payable: number
}

export function hindranceOf({ cost, from, amount }: Deduction, balance: number, cart: Amounts) {
  if (cost > balance) return 'V金不足'
  if (cart.foodTotal < from) return `餐品未满${yuan(from)}元`
  // No change is given, so V-gold is not taken for less than it is worth.
  if (cart.payable < amount) return '待付金额低于抵扣金额'
}

export function vGoldReductions(customer: Customer, amounts: Amounts): Reduction[] {
  const { chain, cart } = customer
  const vGoldOf = cart.party?.vGoldOf
  const member = cart.party ? vGoldOf : customer.member
  if (!member || !cart.vGoldCode) return []
  const vGold = deductionsOf(chain, member, { atTable: Boolean(cart.party) }).find(
    ({ code }) => code === cart.vGoldCode,
  )
  if (!vGold || hindranceOf(vGold, vGoldBalance(chain, member), amounts)) return []
  const name = vGold.cost ? `${vGold.cost}V金抵扣` : lottery.name
  const { code, amount } = vGold
  return [{ code, name, amount, discountType: DISCOUNT_TYPE.V_GOLD, payload: '', vGold, vGoldOf }]
}

/** One of the prizes, which an order at a table must be able to use at once. */
export function drawPacket(member: Member, prizes = lottery.prizes, requestId?: string): Deduction {
  const drawn = member.vGoldPackets ?? []
  const code = `${member.userCode}VP${drawn.length + 1}`
  const packet = { code, cost: 0, requestId, ...oneOf(seeded(code), prizes) }
  member.points -= lottery.cost
  member.vGoldPackets = [...drawn, packet]
  return packet
}
