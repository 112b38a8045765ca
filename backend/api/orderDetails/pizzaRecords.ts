import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { ItemStatusData, MakingStep } from '@/qv/orderDetails/wire/kitchen'
import type { OrderLine } from '@/qv/orderDetails/wire/lines'
import type { Chain } from '../../model/chain'
import type { Order } from '../../model/orders'
import { oneOf, seeded } from '../../model/random'
import { makingOf, orderLines } from './orderLines'

/** Each step with the share of the cooking time after which it is reached. */
const steps = [
  ['制饼', 0],
  ['加料', 0.2],
  ['进炉', 0.4],
  ['AI质检', 0.85],
  ['制作完成', 1],
] as const

/** What the kitchen has done by now. */
export const stepsReached = ({ cooking, ready }: { cooking: number; ready: number }, now: number) =>
  steps
    .map(([step, share], place) => ({ step, place, at: cooking + (ready - cooking) * share }))
    .filter(({ at }) => at <= now)

const comments = [
  '饼边金黄蓬松，芝士均匀融化，非常出色！',
  '馅料满满，火候恰到好处，请趁热享用。',
  '外形圆润完整，色泽诱人。',
]

export const checkOf = (pizza: Pick<OrderLine, 'imageName'>, seed: string): Partial<MakingStep> => ({
  photoUrl: pizza.imageName,
  aiComment: oneOf(seeded(seed), comments),
  isQualified: 'true',
  ruleName: { integrity: '完整度', cheeseColor: '芝士色泽', cakeColor: '饼边色泽', distribute: '馅料分布' },
  ruleEvaluation: {
    integrity: '圆润完整',
    cheeseColor: '金黄诱人',
    cakeColor: '烘烤均匀',
    distribute: '均匀饱满',
  },
})

/** What the kitchen's camera has seen of an order's pizzas so far, one record for each. */
export function pizzaRecords(chain: Chain, order: Order): ItemStatusData {
  const times = chain.orders.timeline(order)
  if (!times || order.cancelled) return { itemData: [] }
  const pizzas = orderLines(chain, order)
    .flatMap((line) => {
      const reached = stepsReached(makingOf(order, line.id, times), chain.now())
      const meal = line.mealItems?.map((item) => ({ ...item, quantity: item.quantity * line.quantity }))
      return (meal ?? [line]).map((dish) => ({ ...dish, reached }))
    })
    .filter(({ basicCategory }) => basicCategory)
  return {
    itemData: pizzas.flatMap((pizza) =>
      Array.from({ length: pizza.quantity }, (_, piece) => ({
        linkId: pizza.linkId,
        sequnceID: pizza.sequenceId,
        sequnceBakID: piece > 0 ? `-${piece}` : undefined,
        itemTime: pizza.aiItemTime,
        status: pizza.reached.map(({ step, place, at }) => ({
          step,
          stepNo: String(place + 1),
          stepTime: formatTime(at),
          ...(step === 'AI质检' && checkOf(pizza, `${order.id} ${pizza.id} ${piece}`)),
        })),
      })),
    ),
  }
}
