/*
 * Runs the motion driver against fake timers, fake browser animations and a list that records the
 * offsets it is sent. The start helper plays the part of the view tree: it follows each graph it
 * is shown and reports back a microtask later. The tests then move the clock to either side of the
 * scroll hand-over and look at the offsets, the list's shift and how each play ended.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { AnimatedGraph } from './animatedGraph'
import { createGeometryPlan } from './geometryPlan'
import { createMotionDriver } from './motionDriver'
import { compileClaimProgram, compileScaleLoopProgram } from './programs'
import { createMotionTimeline } from './sampling'

/** The little of the browser's animations that a clock needs: they take their time and then say so. */
class FakeAnimation {
  onfinish?: () => void
  startTime = null
  currentTime = 0
  finished = Promise.resolve()
  timer?: NodeJS.Timeout
  constructor(readonly effect: { duration: number }) {}
  /**
   * The end is reported by a timer, so advancing the fake clock is what finishes an animation.
   */
  play() {
    this.timer = setTimeout(() => this.onfinish?.(), this.effect.duration)
  }
  pause() {}
  cancel() {
    clearTimeout(this.timer)
  }
}

class FakeElement {
  style = { translate: '' }
  animate = () => new FakeAnimation({ duration: 0 })
}

const rects = { a: { x: 0, y: 1316, width: 750, height: 90 } }
/** Scrolls the list from 0 to 300, between 480 and 640 ms after the hand-over at 1400. */
const claim = compileClaimProgram(
  createMotionTimeline(
    createGeometryPlan({
      viewportRect: { x: 0, y: 0, width: 750, height: 1300 },
      sourceRect: { x: 0, y: 516, width: 750, height: 100 },
      targetIds: ['a'],
      targetItemRects: rects,
      targetAnchorRects: rects,
      maxScrollTop: 300,
    }),
  ),
)

function start({ canScroll = true, scrolls = true } = {}) {
  const offsets: number[] = []
  const content = new FakeElement()
  let leave = () => {}
  const driver = createMotionDriver(
    {
      onScrollChange: () => {},
      canImperativeScroll: () => canScroll,
      // push returns the new length, so a recorded scroll counts as done; with scrolls false
      // nothing is recorded and the answer is false.
      imperativeScrollTo: (offset) => scrolls && offsets.push(offset) > 0,
    },
    (graph: AnimatedGraph) => {
      // The delay makes a play wait for its graph to be laid out, and lets driver be assigned
      // before the callback uses it. The old graph is left before the new one is followed.
      queueMicrotask(() => {
        leave()
        leave = graph.contentStyle.follow(content as unknown as HTMLElement)
        driver.laidOut(graph)
      })
    },
  )
  // Shows the empty graph, without which a play would be cancelled at once. Each test advances by
  // 0 ms first so that the microtask has run.
  driver.reset()
  return { driver, offsets, content }
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('Animation', FakeAnimation)
  vi.stubGlobal('KeyframeEffect', function (this: object, _target: null, _frames: null, duration: number) {
    Object.assign(this, { duration })
  })
  vi.stubGlobal('Element', FakeElement)
  // The class field above exists on instances only, so the prototype needs an animate of its own.
  Object.assign(FakeElement.prototype, { animate() {} })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('the real scroll takes over from the shifted list within one frame', async () => {
  const { driver, offsets, content } = start()
  await vi.advanceTimersByTimeAsync(0)
  const end = driver.play(claim, { from: 1400 })
  // One millisecond before the hand-over neither the real offset nor the shift may have changed;
  // at 640 ms both must.
  await vi.advanceTimersByTimeAsync(639)
  expect([offsets, content.style.translate]).toEqual([[], ''])
  await vi.advanceTimersByTimeAsync(1)
  expect([offsets, content.style.translate]).toEqual([[300], '0 300px'])
  await vi.advanceTimersByTimeAsync(6000)
  expect(await end).toEqual({ status: 'completed' })
  // Keeping the scroll means that no offset is sent, yet the shift goes away with the graph that
  // made it.
  driver.reset({ preserveScroll: true })
  await vi.advanceTimersByTimeAsync(0)
  expect([offsets, content.style.translate]).toEqual([[300], ''])
})

test('a claim that is cancelled after it has scrolled puts the list back', async () => {
  const { driver, offsets, content } = start()
  await vi.advanceTimersByTimeAsync(0)
  const end = driver.play(claim, { from: 1400 })
  await vi.advanceTimersByTimeAsync(1000)
  driver.cancel()
  expect(await end).toEqual({ status: 'cancelled' })
  // 1000 ms is past the hand-over, so cancelling sends the list back to its first offset, 0.
  expect([offsets, content.style.translate]).toEqual([[300, 0], ''])
})

test('a new play ends the one before', async () => {
  const { driver } = start()
  await vi.advanceTimersByTimeAsync(0)
  const breath = compileScaleLoopProgram()
  const first = driver.play(breath)
  await vi.advanceTimersByTimeAsync(100)
  const second = driver.play(breath)
  expect(await first).toEqual({ status: 'cancelled' })
  // The second play needs its full time from its own start, although it shares program and graph
  // with the first.
  await vi.advanceTimersByTimeAsync(1440)
  expect(await second).toEqual({ status: 'completed' })
})

test.each([
  ['cannot scroll', { canScroll: false }],
  ['does not scroll', { scrolls: false }],
])('a list that %s ends the motion with a reason', async (_case, scroll) => {
  const { driver } = start(scroll)
  await vi.advanceTimersByTimeAsync(0)
  // The expectation is attached before the clock moves, so the rejection has a handler when it
  // comes.
  const end = expect(driver.play(claim, { from: 1400 })).rejects.toMatchObject({
    reason: 'scroll-unavailable',
  })
  await vi.advanceTimersByTimeAsync(640)
  await end
})

test('a play is over at once when nobody looks, and refused where nothing can be animated', async () => {
  const { driver } = start()
  await vi.advanceTimersByTimeAsync(0)
  driver.laidOut(null)
  expect(await driver.play(claim)).toEqual({ status: 'cancelled' })
  // The check for animations comes before the one for a view tree, so this play is refused and not
  // merely cancelled.
  vi.stubGlobal('Animation', undefined)
  await expect(driver.play(claim)).rejects.toMatchObject({ reason: 'driver-unavailable' })
})
