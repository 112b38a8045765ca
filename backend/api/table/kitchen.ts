import type { KitchenProgress } from '@table/wire/orderCalls'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { CartLine } from '../../model/carts'
import type { Chain } from '../../model/chain'
import { pace } from '../../model/orders'
import type { Table } from '../../model/table'
import { checkOf, stepsReached } from '../orderDetails/pizzaRecords'
import { lineRecord } from './orderRecord'

/** How far the kitchen is with each piece. At a table it starts with what has come, before anybody pays. */
export function kitchenProgress(chain: Chain, { bill, order, id }: Table): KitchenProgress {
  const now = chain.now()
  const startOf = ({ placedAt }: CartLine) => placedAt ?? order?.paidAt
  const cooking = bill.lines.flatMap((line) => {
    const start = startOf(line)
    return start ? [{ line, times: { cooking: start + pace.cooking, ready: start + pace.ready } }] : []
  })
  const itemData = cooking.flatMap(({ line, times }) => {
    const { linkId, sequenceId, imageUrl, basicCategory } = lineRecord(line)
    return Array.from({ length: line.quantity }, (_, piece) => ({
      linkId,
      sequnceID: sequenceId ?? line.id,
      sequnceBakID: String(piece + 1),
      itemTime: formatTime(times.ready, 'hh:mm'),
      status: stepsReached(times, now).map(({ step, place, at }) => ({
        step,
        stepNo: String(place + 1),
        stepTime: formatTime(at),
        ...(step === 'AI质检' &&
          basicCategory === 'jcbisa' &&
          checkOf({ imageName: imageUrl }, `${id} ${line.id} ${piece}`)),
      })),
    }))
  })
  const last = Math.max(0, ...cooking.map(({ times }) => times.ready))
  return {
    aiByStore: true,
    itemData,
    orderFinishTime: String(last > 0 && last <= now ? last : 0),
    orderCompleteTime: last > now ? formatTime(last, 'hh:mm') : '0',
  }
}
