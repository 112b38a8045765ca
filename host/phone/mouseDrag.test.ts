// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dragRows } from './mouseDrag'

const clicked = vi.fn()
/**
 * Each draw sets this and the hook below calls it: the body outlives a test, and a listener left
 * on it would answer the next one's presses too.
 */
let stop: () => void

beforeEach(() => {
  // The row lets go of the mouse in a timeout after pointerup. With fake timers that waits for
  // runAllTimers, so the click of a drag still meets the listener that swallows it.
  vi.useFakeTimers()
  clicked.mockClear()
})

afterEach(() => {
  stop()
  vi.useRealTimers()
})

/** Draws a row of 1000 points in a window of 300, scrolled by 100, with the dish that is pressed. */
function draw(dish = '<b id="dish">披萨</b>', around = '') {
  document.body.innerHTML = `<main style="${around}"><div id="row" style="overflow-x: auto">${dish}</div></main>`
  const row = document.querySelector('#row')!
  // Nothing is laid out here, so the sizes are given by hand: a row counts only when its
  // scrollWidth exceeds its clientWidth.
  Object.defineProperties(row, { scrollWidth: { value: 1000 }, clientWidth: { value: 300 } })
  row.scrollLeft = 100
  document.querySelector('#dish')!.addEventListener('click', clicked)
  stop = dragRows(document.body)
  return row
}

function send(type: string, clientX: number, clientY = 0, pointerType = 'mouse') {
  // A move without a pressed button ends the drag, so every event but the release reports the left
  // one.
  const buttons = type === 'pointerup' ? 0 : 1
  const event = new PointerEvent(type, {
    bubbles: true,
    cancelable: true,
    clientX,
    clientY,
    buttons,
    pointerType,
  })
  document.querySelector('#dish')!.dispatchEvent(event)
}

/** Presses the dish, moves away in two steps and lets go, which a browser follows with a click. */
function drag(x: number, y = 0, pointerType?: string) {
  send('pointerdown', 200, 0, pointerType)
  send('pointermove', 200 + x / 2, y / 2, pointerType)
  send('pointermove', 200 + x, y, pointerType)
  send('pointerup', 200 + x, y, pointerType)
  send('click', 200 + x, y, pointerType)
}

test('a row follows the mouse, and only the click that ends the drag is lost', () => {
  const row = draw()
  // From 200 to 120 is 80 across and 20 along, so the row goes from 100 to 180.
  drag(-80, 20)
  expect(row.scrollLeft).toBe(180)
  expect(clicked).not.toHaveBeenCalled()

  vi.runAllTimers()
  // Still followed, this move would ask for 100 + 200 = 300.
  send('pointermove', 0)
  expect(row.scrollLeft).toBe(180)
  // Three points are within the slip of 4, so this stays a click.
  drag(3)
  expect(row.scrollLeft).toBe(180)
  expect(clicked).toHaveBeenCalledOnce()
})

// With 90 down, the first step is 40 across and 45 along, which ends the drag at once.
test.each([
  ['a finger', () => draw(), 0, 'touch'],
  ['a drag down the page', () => draw(), 90, 'mouse'],
  ['a text field', () => draw('<input id="dish">'), 0, 'mouse'],
  ['a map', () => draw('<p class="leaflet-container"><i id="dish"></i></p>'), 0, 'mouse'],
  ['a carousel in the row', () => draw('<p style="touch-action: pan-y"><i id="dish"></i></p>'), 0, 'mouse'],
])('%s is left alone', (_case, drawn, y, pointerType) => {
  const row = drawn()
  drag(-80, y, pointerType)
  expect(row.scrollLeft).toBe(100)
  expect(clicked).toHaveBeenCalledOnce()
})

test('a carousel under the row stays where it is', () => {
  // The search goes outwards from the dish and meets the row before the element with the
  // touch-action.
  const row = draw(undefined, 'touch-action: pan-y')
  const carousel = document.querySelector('main')!
  const moved = vi.fn()
  carousel.addEventListener('mousemove', moved)
  send('pointerdown', 200)
  send('pointermove', 120)
  send('mousemove', 120)
  expect(row.scrollLeft).toBe(180)
  expect(moved).not.toHaveBeenCalled()
  send('pointerup', 120)
  vi.runAllTimers()
  send('mousemove', 120)
  expect(moved).toHaveBeenCalledOnce()
})

test('a press that somebody has taken is left alone', () => {
  const row = draw()
  // The dish hears the press before the body does, so the row finds it already prevented.
  document.querySelector('#dish')!.addEventListener('pointerdown', (press) => press.preventDefault())
  drag(-80)
  expect(row.scrollLeft).toBe(100)
})
