import { expect, test } from 'vitest'
import { day } from '@/common/base-core/utilities/durations'
import { createBackend } from '../server'
import { Refusal } from './Refusal'
import { nearStore, signIn, signInAtStore, signLottery, todaysNumber } from './signIns'

function arrive(phone = '13800000005') {
  let now = Date.UTC(2026, 5, 1, 4)
  const { model: chain } = createBackend({ now: () => now })
  const member = chain.members.find(phone)!
  const lottery = chain.lotteries.find(signLottery)!
  return {
    chain,
    member,
    sign: () => signIn(chain, member),
    sleep: (days = 1) => {
      now += days * day
    },
    number: () => todaysNumber(chain, member),
    draws: () => chain.lotteries.chancesOf(member, lottery),
    draw: (requestId: string) => chain.lotteries.draw(member, signLottery, { requestId }),
  }
}

test('seven days in a row bring V-gold, coupons and one draw, each day once', () => {
  const { member, sign, sleep, draws, draw, number } = arrive()
  const before = { points: member.points, coupons: member.coupons.length }
  for (let count = 1; count <= 7; count++) {
    expect(number()).toBe(count)
    expect(sign()).toBeDefined()
    expect(sign()).toBeUndefined()
    if (count < 7) sleep()
  }
  expect(member.points).toBe(before.points + 50)
  expect(member.coupons).toHaveLength(before.coupons + 2)
  expect(draws()).toBe(1)

  // A draw that was not taken is kept, and taken only once.
  sleep(3)
  expect(draws()).toBe(1)
  draw('one')
  expect(draws()).toBe(0)
  sleep()
  expect(draws()).toBe(0)
  expect(number()).toBe(1)
})

test('a day left out begins the row anew, and the eighth day a new one', () => {
  const { sign, sleep, number, draws } = arrive()
  expect(draws()).toBe(0)
  sign()
  sleep()
  expect(number()).toBe(2)
  sleep()
  expect(number()).toBe(1)
  const regular = arrive('13800000001')
  regular.sign()
  regular.sleep()
  expect(regular.number()).toBe(1)
})

test('a store takes a sign-in only from who is there, and one a day', () => {
  const { chain, member, sleep } = arrive()
  const store = chain.stores.find(({ code }) => code === 'SHA001')!
  const away = { latitude: store.latitude + 0.01, longitude: store.longitude }
  expect(nearStore(chain, store)).toMatchObject({ distance: 0, isInRange: true })
  expect(nearStore(chain, { latitude: 0, longitude: 0 })).toBeUndefined()
  expect(() => signInAtStore(chain, member, away, store.code)).toThrow(Refusal)
  expect(() => signInAtStore(chain, member, { latitude: Number.NaN, longitude: 0 }, store.code)).toThrow(
    Refusal,
  )
  const count = member.coupons.length
  expect([1, 2].map(() => signInAtStore(chain, member, store, store.code))).toEqual([true, false])
  expect(member.coupons).toHaveLength(count + 1)
  // It is no part of the seven days.
  expect(todaysNumber(chain, member)).toBe(1)
  sleep()
  expect(signInAtStore(chain, member, store, store.code)).toBe(true)
})
