import type { RegularOrder } from '@table/wire/menuItem'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { isSpiceLevel } from '../../model/saleRules'

/** Dishes that the member has had more than once come first; one of each class is offered. */
export function regularOrders(chain: Chain, member: Member): RegularOrder[] {
  const counts = new Map<string, number>()
  for (const { bill } of chain.orders.of(member))
    for (const { made, quantity } of bill.lines)
      if (!isSpiceLevel(made.product))
        counts.set(made.product.linkId, (counts.get(made.product.linkId) ?? 0) + quantity)
  const menuList = [...counts]
    .sort(([, one], [, other]) => other - one)
    .map(([linkId]) => ({ linkId, categoryOthers: chain.product(linkId)?.classId ?? '' }))
  if (menuList.length === 0) return []
  return [{ classId: 'regular', className: '常点', menuList, maxReturnNum: 6 }]
}
