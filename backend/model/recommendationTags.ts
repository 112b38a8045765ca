import type { Chain } from './chain'
import type { Member } from './members'

const kinds = { delivery: '喜欢外送', takeout: '常常自取', table: '堂食常客' }

/** How many dishes become a tag of their own. */
const mostDishes = 4

/** What the orders tell of a member's taste, since the member last had it forgotten. */
export function recommendationTags(chain: Chain, member: Member): string[] {
  const { tagsSince = 0 } = member
  const orders = chain.orders.of(member).filter(({ placedAt }) => placedAt > tagsSince)
  const times = new Map<string, number>()
  for (const { made, quantity } of orders.flatMap(({ bill }) => bill.lines))
    times.set(made.product.name, (times.get(made.product.name) ?? 0) + quantity)
  const dishes = [...times].toSorted(([, one], [, other]) => other - one).slice(0, mostDishes)
  const ways = new Set(orders.map(({ kind }) => kinds[kind]))
  return [...ways, ...dishes.map(([name]) => `爱吃${name}`)]
}
