import { act, cleanup, render, screen } from '@testing-library/react'
import { type ComponentProps, useImperativeHandle } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { rpx } from '@/common/base-core/metrics'
import { traits } from '@/common/base-core/traits'
import { fakeServer } from '@/common/network/testing/fakeServer'
import type { LottieView } from '@/platform/components/LottieView'
import { AnimationView } from './AnimationView'
import type { AnimationControl } from './control'
import { GatedAnimationView } from './GatedAnimationView'

type PlayerProps = ComponentProps<typeof LottieView>

/**
 * Hoisted because `vi.mock` is moved above the imports, and its factory needs this object by then.
 */
const player = vi.hoisted(() => ({
  props: {} as PlayerProps,
  handle: { play: vi.fn(), pause: vi.fn(), resume: vi.fn(), reset: vi.fn() },
}))

vi.mock('@/platform/components/LottieView', () => ({
  LottieView(props: PlayerProps) {
    player.props = props
    useImperativeHandle(props.ref, () => player.handle)
    return <div data-testid="player" />
  },
}))

/**
 * Twice as wide as high, which the canvas sizes expected below rest on.
 */
const animation = { w: 600, h: 300, ip: 0, op: 60 }
/**
 * A timer runs after the promise callbacks already queued, and `act` applies the state updates
 * they cause.
 */
const settle = () => act(async () => new Promise((resolve) => setTimeout(resolve)))

// The handle is shared by all tests, so its call counts must start from zero each time.
beforeEach(() => vi.clearAllMocks())
afterEach(cleanup)

test('views of one file fetch it once, and after a failure it is asked for again', async () => {
  let works = false
  const sent = fakeServer(() => (works ? animation : new Response('', { status: 500 })))
  const onLottieError = vi.fn()
  const getLottieRef = vi.fn()
  const view = <AnimationView mediaPath="/a.json" onLottieError={onLottieError} getLottieRef={getLottieRef} />

  const { unmount } = render(view)
  await settle()
  expect(onLottieError).toHaveBeenCalledTimes(1)
  // The control is expected even though the file failed to load.
  expect(getLottieRef).toHaveBeenCalledWith(expect.objectContaining({ play: expect.any(Function) }))
  unmount()

  works = true
  render([<AnimationView key="1" mediaPath="/a.json" />, <AnimationView key="2" mediaPath="/a.json" />])
  await settle()
  expect(screen.getAllByTestId('player')).toHaveLength(2)
  // One request is the failed one and the other serves both new views: a failure is not kept, a
  // fetch under way or done is shared.
  expect(sent).toHaveLength(2)
})

// With a ratio of 2, width 300 asks for height 150 and height 100 asks for width 200. A given
// height is still drawn as given; the fitting sizes are only reported.
test.each([
  ['a width alone', undefined, 150, [150], []],
  ['a width and another height', 100, 100, [150], [200]],
])('the canvas follows the proportion: %s', async (_case, height, drawn, heights, widths) => {
  const onCanvasHeightChange = vi.fn()
  const onCanvasWidthChange = vi.fn()
  const report = { onCanvasHeightChange, onCanvasWidthChange }
  render(<AnimationView localData={animation} width={300} height={height} {...report} />)
  await settle()
  expect(player.props.style).toMatchObject([{ width: rpx(300), height: rpx(drawn) }, undefined])
  expect(onCanvasHeightChange.mock.calls.flat()).toEqual(heights)
  expect(onCanvasWidthChange.mock.calls.flat()).toEqual(widths)
})

test('data that is no animation is a failure, shown as the picture for it', async () => {
  const onLottieError = vi.fn()
  render(<AnimationView localData={{}} defaultSource="/a.png" onLottieError={onLottieError} />)
  await settle()
  expect(onLottieError).toHaveBeenCalledWith(new Error('lottie data error'))
  await vi.waitFor(() => expect(document.querySelector('img[src="/a.png"]')).toBeTruthy())
})

// The test fires the player's load once, so a count of 2 includes the report that came before it
// from the source. The two finishes come within 50 ms of each other, which the gated view takes
// for one.
test.each([
  ['AnimationView', AnimationView, false, 2, 2],
  ['GatedAnimationView', GatedAnimationView, false, 1, 1],
  ['GatedAnimationView, unfiltered', GatedAnimationView, true, 2, 2],
])('%s reports loads and finishes', async (_name, View, unfiltered, loads, finishes) => {
  traits.animationReportsUnfiltered = unfiltered
  const onLottieLoaded = vi.fn()
  const onLottieComplete = vi.fn()
  render(<View localData={animation} onLottieLoaded={onLottieLoaded} onLottieComplete={onLottieComplete} />)
  await settle()
  player.props.onLoaded?.()
  player.props.onFinish?.('event')
  player.props.onFinish?.('event')
  expect(onLottieLoaded).toHaveBeenCalledTimes(loads)
  expect(onLottieComplete).toHaveBeenCalledTimes(finishes)
  // Unfiltered, the finish is passed on without its event.
  expect(onLottieComplete).toHaveBeenCalledWith(...(unfiltered ? [] : ['event']))
  // The traits object is shared, so the setting is put back for the tests that follow.
  traits.animationReportsUnfiltered = false
})

test('a gated animation goes on where it was paused', async () => {
  let control: AnimationControl | undefined
  render(<GatedAnimationView localData={animation} getLottieRef={(given) => (control = given)} />)
  await settle()
  control?.play()
  expect(player.handle.play).toHaveBeenCalledTimes(1)
  control?.pause()
  control?.play()
  expect(player.handle.resume).toHaveBeenCalledTimes(1)
  // Resuming cleared the pause, so this call goes to `play` again and its range gets through.
  control?.play(10, 20)
  expect(player.handle.play).toHaveBeenLastCalledWith(10, 20)
})
