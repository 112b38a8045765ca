/*
 * Pins down in which order listeners are called and when they stop being called. Each test has an
 * event centre of its own and lets the listeners write into one array, so that order and number
 * are checked together.
 */
import { expect, test } from 'vitest'
import { EventCenter } from './events'

test('whoever listens hears of an event in the order of coming, as often as they asked', () => {
  const events = new EventCenter()
  const heard: string[] = []
  const hear = (who: string) => (what: string) => void heard.push(`${who}:${what}`)
  const first = hear('first')
  const never = hear('never')
  // The centre holds a wrapper for a one-time listener, yet the original handler is enough to take
  // it off again.
  events.on('paid', first).once('paid', hear('once')).once('paid', never).off('paid', never)
  const subscription = events.addEventListener('paid', hear('last'))

  events.trigger('paid', 'a').trigger('paid', 'b').trigger('other', 'c')
  subscription.remove()
  events.trigger('paid', 'd').off('paid').trigger('paid', 'e')
  expect(heard).toEqual(['first:a', 'once:a', 'last:a', 'first:b', 'last:b', 'first:d'])
})

test('a listener that leaves or joins during an event changes only the next one', () => {
  const events = new EventCenter()
  const heard: string[] = []
  const second = () => void heard.push('second')
  events.on('shown', () => {
    heard.push('first')
    // Joining and leaving put a new array in place of the one being walked through, so the running
    // event still reaches the second listener. The second event adds another late one, which is
    // not heard in it either.
    events.off('shown', second).on('shown', () => void heard.push('late'))
  })
  events.on('shown', second).trigger('shown')
  expect(heard).toEqual(['first', 'second'])
  events.trigger('shown')
  expect(heard).toEqual(['first', 'second', 'first', 'late'])
})
