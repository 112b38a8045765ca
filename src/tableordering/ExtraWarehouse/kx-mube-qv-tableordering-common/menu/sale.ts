import type { TableMenuItem } from '@table/wire/menuItem'
import { midnightOf, minutesOf, trueTime } from '@/common/base-core/utilities/clock'
import { productOf } from './menuData'

const MINUTE = 60_000

const sinceMidnight = (time: string) => minutesOf(time) * MINUTE

/** Now lies in one of the daily windows. One that ends before it begins goes on into the next day. */
export function getSellFlag(
  product: Pick<TableMenuItem, 'sellTimes'> | undefined,
  now = trueTime(),
): boolean {
  const time = now - midnightOf(now)
  return (product?.sellTimes ?? []).some((window) => {
    const [start, end] = window.split('-').map(sinceMidnight)
    return end < start ? time >= start || time <= end : time >= start && time <= end
  })
}

/** 0 when it can be ordered. A group is sold out when all its variants are. */
export function getOperateType({ operateType = 0, keys }: TableMenuItem): number {
  const stateOf = (key: TableMenuItem) => productOf(key.linkId)?.operateType ?? key.operateType ?? 0
  return operateType || (keys?.length && keys.every(stateOf) ? 1 : 0)
}

export const isOrderable = (product?: TableMenuItem): product is TableMenuItem =>
  Boolean(product) && getSellFlag(product) && getOperateType(product as TableMenuItem) === 0
