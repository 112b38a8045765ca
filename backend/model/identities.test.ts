/*
 * Tries out how members prove with a campus address that they are students, on a backend whose
 * clock moves only when a test says so. Each test sets up its own backend, so codes, counts and
 * addresses do not carry over.
 */
import { expect, test } from 'vitest'
import { day } from '@/common/base-core/utilities/durations'
import { createBackend } from '../server'
import { Refusal } from './Refusal'

function campus() {
  let now = Date.UTC(2026, 5, 1, 4)
  const { model: chain } = createBackend({ now: () => now })
  const { identities, smsCodes } = chain
  const [first, second] = ['13800000005', '13800000006'].map((phone) => chain.members.find(phone)!)
  // Gives the code of a refusal, or undefined when the work succeeds; other errors still fail the
  // test.
  const codeOf = (work: () => void) => {
    try {
      work()
    } catch (refusal) {
      if (refusal instanceof Refusal) return refusal.code
      throw refusal
    }
  }
  return {
    identities,
    first,
    second,
    wait: (time: number) => {
      now += time
    },
    send: (member: typeof first, email: string) =>
      codeOf(() => identities.sendCode(member, email, (to) => smsCodes.send(to, 'mail'))),
    // Without a code, a fresh one is taken straight from `smsCodes`. That bypasses `sendCode`, so
    // the wrong tries are not reset.
    accept: (member: typeof first, email: string, code?: string) =>
      codeOf(() => identities.acceptCode(member, email, code ?? smsCodes.send(email, 'mail')?.code)),
  }
}

test('a campus address makes one member a student for three months', () => {
  const { identities, first, second, wait, send, accept } = campus()
  expect(send(first, 'li@example.com')).toBe('400701')
  expect(send(first, 'li@a.edu.cn')).toBeUndefined()
  expect(accept(first, 'li@a.edu.cn')).toBeUndefined()
  expect(identities.of(first)).toEqual(['newStudent'])
  expect(send(first, 'wang@a.edu.cn')).toBe('400706')
  expect(send(second, 'LI@a.edu.cn')).toBe('400705')
  // Three months from 1 June end on 1 September, 92 days later.
  wait(93 * day)
  expect(identities.of(first)).toEqual([])
})

test('a code is good for three tries, and only while it lasts', () => {
  const { first, wait, send, accept } = campus()
  const email = 'li@a.edu.cn'
  send(first, email)
  for (let count = 1; count <= 3; count++) expect(accept(first, email, 'wrong')).toBe('400715')
  // Even the right code fails after three wrong ones, until `sendCode` clears the count.
  expect(accept(first, email)).toBe('400715')
  send(first, email)
  wait(day)
  expect(accept(first, email, 'late')).toBe('400704')
  send(first, email)
  expect(accept(first, email)).toBeUndefined()
})

test('so many codes a day', () => {
  const { first, wait, send } = campus()
  const codes = Array.from({ length: 11 }, () => send(first, 'li@a.edu.cn'))
  // Ten codes go out, so the eleventh, at index 10, is the first refused.
  expect(codes.indexOf('400710')).toBe(10)
  wait(day)
  expect(send(first, 'li@a.edu.cn')).toBeUndefined()
})
