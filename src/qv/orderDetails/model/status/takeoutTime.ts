import { getStateTime, minute } from '@/qv/orderDetails/model/times'
import { orderDetailTraits } from '@/qv/orderDetails/model/traits'
import type { TakeoutTimeInfo } from '@/qv/orderDetails/model/view'
import type { DayPart } from '@/qv/orderDetails/wire/calls'
import type { SosQueue } from '@/qv/orderDetails/wire/kitchen'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { LIGHT_TAKE_TYPE } from '@/qv/ordering/wire/codes'
import { isComing, ORDER_KEY } from './keys'

type Order = Partial<OrderRecord>

interface Circumstances {
  key: number
  now: number
  sosQueue?: SosQueue
  isFriendTake?: boolean
}

const { LT_REWARD, UN_LT_REWARD, BO_UN_LT } = LIGHT_TAKE_TYPE

export const rewardsLateTakeout = ({ lightTakeType }: Order) =>
  lightTakeType === LT_REWARD || lightTakeType === UN_LT_REWARD

export function isBreakfastDayPart(time: number, dayParts: DayPart[] = []): boolean {
  const clock = getStateTime(time)
  const inForce = dayParts.findLast(
    (part) => part.startTimeWithDayPart <= clock && clock < part.endTimeWithDayPart,
  )
  return inForce?.dayPartName === '早餐'
}

const knowsQueue = ({ sosQueue }: Circumstances) => (sosQueue?.sosTime ?? 0) > 0

/** What the kitchen's queue says, or else "in a moment". */
function soon(at: Circumstances): number {
  const minutes = knowsQueue(at) ? Number.parseInt(String(at.sosQueue?.timeDiff), 10) : 3
  return at.now + minutes * minute
}

function quickPromise({ promiseTime = 0 }: Order, at: Circumstances): TakeoutTimeInfo {
  return promiseTime > at.now
    ? { takeoutTime: promiseTime, showLightTakeIcon: true }
    : { takeoutTime: soon(at), isTimeout: true }
}

function byEstimate(order: Order, at: Circumstances): TakeoutTimeInfo {
  const { lightTakeType, booking, bookingDate, promiseTime, estimatedPickupTime } = order
  const kind = {
    isFulfilledLightTake: lightTakeType === LT_REWARD,
    isTimeoutReward: rewardsLateTakeout(order),
  }
  if (!isComing(at.key))
    return {
      ...kind,
      isTimeout:
        (at.key === ORDER_KEY.READY || at.key === ORDER_KEY.PICKED_UP) && Boolean(order.orderTimeoutFlag),
    }
  if (at.isFriendTake) return { ...kind, takeoutTime: bookingDate || promiseTime }
  if (lightTakeType === LT_REWARD) return { ...kind, ...quickPromise(order, at) }
  const expected = booking ? bookingDate : estimatedPickupTime
  if (!expected) return { ...kind, isShowTimeCalc: true }
  if (expected > at.now) return { ...kind, takeoutTime: expected }
  return { ...kind, takeoutTime: soon(at), isTimeout: lightTakeType === UN_LT_REWARD }
}

function byQueue(order: Order, at: Circumstances): TakeoutTimeInfo {
  const { lightTakeType, booking, bookingDate, promiseTime = 0, pickUpTime = 0 } = order
  if (lightTakeType === LT_REWARD && !booking) {
    const wasLate = (at.key === ORDER_KEY.READY || at.key === ORDER_KEY.PICKED_UP) && pickUpTime > promiseTime
    const time = isComing(at.key) ? quickPromise(order, at) : { isTimeout: wasLate }
    return { isFulfilledLightTake: true, ...time }
  }
  if (!isComing(at.key)) return {}
  const booked = bookingDate || promiseTime
  return { takeoutTime: !knowsQueue(at) && booked > at.now ? booked : soon(at) }
}

/** When a carry-out order can be picked up. */
export const getTakeoutTimeInfo = (order: Order, at: Circumstances): TakeoutTimeInfo => ({
  ...(orderDetailTraits.estimatedTimes ? byEstimate : byQueue)(order, at),
  isShowBigOrderText: order.lightTakeType === BO_UN_LT && isComing(at.key),
})
