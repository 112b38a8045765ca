import { expect, test } from 'vitest'
import { cashierApi } from './api/cashier'
import type { Call } from './api/family'
import { Chain } from './model/chain'
import { makeLine } from './model/lines'
import { Refusal } from './model/Refusal'
import { createBackend } from './server'
import { DinerPhone } from './testing/diner'
import { linkIdOf } from './testing/linkIdOf'

test("a table's order is shown to those who sit there, and to no other member", async () => {
  const backend = createBackend()
  const { model } = backend
  const ann = new DinerPhone(backend, 'annthirdId')
  await ann.sitDown('A15')
  await ann.get('updateShoppingCart', {
    items: [{ linkId: linkIdOf('鲜柠檬红茶'), quantity: 1, isMenuItem: true }],
    requestId: '1',
  })
  const table = model.tables.find(ann.orderId)!
  table.place(table.party.diners[0])

  const { session } = model.signIn('13800000002')
  const see = (params: object) =>
    cashierApi(model).routes['POST /cashier/order/getOrderDetail']({
      params: { orderId: ann.orderId, ...params },
      headers: {},
      session,
    } as Call)
  expect(see({ deviceId: 'ann' })).toHaveProperty('data.order')
  expect(() => see({ deviceId: 'eve' })).toThrow('订单不存在')
  expect(() => see({})).toThrow('订单不存在')
})

test('a login code that was guessed wrongly five times is worth nothing, and the next one has to wait', () => {
  const clock = { now: Date.now() }
  const { smsCodes } = new Chain(() => clock.now)
  const phone = '13800000009'
  const { code } = smsCodes.send(phone)!
  for (let guess = 0; guess < 5; guess++) expect(smsCodes.accept(phone, 'wrong')).toBe(false)
  expect(smsCodes.accept(phone, code)).toBe(false)
  expect(() => smsCodes.send(phone)).toThrow('5分钟后再试')
  clock.now += 5 * 60_000
  expect(smsCodes.accept(phone, smsCodes.send(phone)?.code)).toBe(true)
})

test.each([
  ['海陆至尊比萨', { condimentItems: 'text' }],
  ['解馋小食三件套', { mealItems: 'text' }],
  ['解馋小食三件套', { mealDealDetailVoList: 'text' }],
  ['解馋小食三件套', { mealDealDetailVoList: [{ mealRoundId: '1', mealRoundPItemList: 'text' }] }],
  ['解馋小食三件套', { mealItems: [null] }],
])('%s with %j is refused, not broken by it', (name, choices) => {
  const chain = new Chain(Date.now)
  const ask = () =>
    makeLine(chain, chain.stores[0], { linkId: linkIdOf(name), ...(choices as object) }, { member: false })
  expect(ask).toThrow(Refusal)
})
