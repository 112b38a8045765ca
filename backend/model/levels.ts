import { sumOf } from '@/common/base-core/number'
import { day } from '@/common/base-core/utilities/durations'
import type { LevelRecord } from '@/qv/mineVip/wire'
import type { Chain } from './chain'
import type { Member } from './members'
import { isUndone } from './offers/givingBack'
import { earnerOf, spentOn } from './spending'

/** What a level takes: food for so many fen within a year. */
export const levels = [
  { level: 1, name: '会员', from: 0 },
  { level: 2, name: '白银会员', from: 16000 },
  { level: 3, name: '白金会员', from: 30000 },
  { level: 4, name: '黑金会员', from: 50000 },
]

/** Something that has brought the member closer to the next level. */
export interface Gathered {
  id: string
  name: string
  at: number
  /** Fen. */
  amount: number
}

/** How a member came to the present level; one who never changed has no record. */
export interface LevelChange {
  from: number
  at: number
}

const year = 365 * day

export function changeLevel(member: Member, level: number, at: number) {
  if (level === member.level) return
  member.levelChange = { from: member.level, at }
  member.level = level
}

/** What counts towards the next level, newest first: each order once its food is there, and what was there before. */
export function gatheredBy(chain: Chain, member: Member): Gathered[] {
  const since = chain.now() - year
  const orders = chain.orders
    .of(member)
    .filter((order) => earnerOf(order) === member)
    .filter((order) => chain.orders.stage(order) === 'done' && !isUndone(chain, order))
    .map((order) => ({ id: order.id, name: order.store.name, at: order.placedAt, amount: spentOn(order) }))
  return [...orders, ...member.gathered]
    .filter(({ at, amount }) => at > since && amount >= 100)
    .toSorted((one, other) => other.at - one.at)
}

/** Whole yuan count, entry by entry, so that the entries add up to the score. */
export const scoreOf = ({ amount }: Gathered) => Math.floor(amount / 100)

export const gatheredScore = (chain: Chain, member: Member) => sumOf(gatheredBy(chain, member), scoreOf)

/** The one record behind everything that tells a member's level. */
export function levelRecord(chain: Chain, member: Member): LevelRecord {
  const { at = member.registeredAt, from = member.level } = member.levelChange ?? {}
  const now = chain.now()
  const levelExpireTime = at + year * Math.max(1, Math.ceil((now - at) / year))
  return {
    userLevel: member.level,
    lastLevel: from,
    levelEffectTime: at,
    levelExpireTime,
    levelList: levels.map(({ level, name, from: fen }) => ({ level, name, score: fen / 100 })),
    score: { startTime: levelExpireTime - year, endTime: levelExpireTime },
    holdScore: gatheredScore(chain, member),
    retentionScore: levels[member.level - 1].from / 100,
  }
}
