import type { TableOrder } from '@table/wire/order'
import { expect } from 'vitest'
import { sumOf } from '@/common/base-core/number'
import type { Evening, Guest } from './Evening'

/** Nobody waits for a dish that is not there, and only what is missing is told as missing. */

export const dishes = ['凯撒沙拉', '提拉米苏', '凤尾虾', '黑椒牛柳比萨']

/** On the table, or on the order that it has come to. */
function piecesAt({ model }: Evening, id: string, name: string) {
  const { isOver, order, bill } = model.tables.find(id) ?? {}
  const { lines = [] } = (isOver && order?.bill) || bill || {}
  return sumOf(
    lines.filter(({ made }) => made.product.name === name),
    ({ quantity }) => quantity,
  )
}

/** A member may have sat there before, with another phone. */
export function forgetDishes(phone: Guest) {
  phone.own = []
  for (const name of dishes) phone.most.set(name, Number.POSITIVE_INFINITY)
}

export function noteDishes(evening: Evening, phone: Guest) {
  for (const name of dishes)
    phone.most.set(name, Math.max(phone.most.get(name) ?? 0, piecesAt(evening, phone.orderId, name)))
}

/** A number says that others of the same are there. */
export function hearOfDishes(evening: Evening, phone: Guest, names: string[]) {
  for (const told of names) {
    const name = told.replace(/^\d+份/, '')
    if (!dishes.includes(name)) continue
    phone.told.push(name)
    const there = piecesAt(evening, phone.orderId, name)
    expect(there > 0, `${phone.thirdId} is told of ${told}, ${there} are there`).toBe(told !== name)
    expect(there, `${phone.thirdId} is told of ${told}`).toBeLessThan(phone.most.get(name) ?? 0)
  }
}

/** The phone sees the order, or learns how it has ended. */
export function checkTold(evening: Evening, phone: Guest, order?: TableOrder) {
  const isAlone = evening.phonesOf(evening.customerOf(phone)).length === 1
  const gone = phone.own.filter((name) => piecesAt(evening, phone.orderId, name) === 0)
  if (isAlone) expect(phone.told, `${phone.thirdId} is told`).toEqual(expect.arrayContaining(gone))
  phone.own =
    order?.items
      .filter(({ userInfo }) => userInfo?.id === order.currentUser?.userId)
      .map(({ nameCn }) => nameCn) ?? []
  phone.told = []
  phone.most.clear()
  noteDishes(evening, phone)
}
