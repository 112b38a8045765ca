/*
 * Checks how `NetworkImage` moves between placeholder and picture, how it sizes its frame and what
 * it reports. The tests render it in a DOM and find the picture by its label; since no picture is
 * really fetched, they set the natural size by hand and fire the load or error event themselves.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import type { ComponentProps } from 'react'
import { PixelRatio } from 'react-native'
import { afterEach, expect, test, vi } from 'vitest'
import { NetworkImage } from './NetworkImage'

afterEach(cleanup)

const picture = () => screen.getByAltText('披萨') as HTMLImageElement
const frame = () => picture().parentElement!
/**
 * The placeholder is told from the picture by lacking its label, and is null once it is gone.
 */
const placeholder = () => frame().querySelector('img:not([alt="披萨"])') as HTMLImageElement | null

function show(props: ComponentProps<typeof NetworkImage>) {
  const element = (src: string) => <NetworkImage src={src} accessibilityLabel="披萨" {...props} />
  const { rerender } = render(element('/a.png'))
  return (src: string) => rerender(element(src))
}

/**
 * The sizes must be in place before the event, because they are read when it fires. `configurable`
 * lets a later load on the same element define them again.
 */
function load(naturalWidth = 700, naturalHeight = 401) {
  for (const [name, value] of Object.entries({ naturalWidth, naturalHeight }))
    Object.defineProperty(picture(), name, { configurable: true, value })
  fireEvent.load(picture())
}

test('the placeholder shows until the picture has loaded, and again for a new picture', () => {
  const onLoad = vi.fn()
  const change = show({ mode: 'aspectFill', defaultStyle: { backgroundColor: 'red' }, onLoad })
  expect(placeholder()?.style.objectFit).toBe('contain')
  expect(frame().style.backgroundColor).not.toBe('')

  load()
  expect(placeholder()).toBeNull()
  expect(picture().style.objectFit).toBe('cover')
  expect(frame().style.backgroundColor).toBe('')
  expect(onLoad).toHaveBeenCalledWith(expect.objectContaining({ detail: { width: 700, height: 401 } }))

  change('/b.png')
  expect(placeholder()).not.toBeNull()
})

// At 2 device pixels per unit, 300 wide gives 401 * 300 / 700 = 171.86, cut down to 343 pixels,
// which is 171.5. The given side stays as it is: 80.2 is not rounded.
test.each([
  ['one side', { width: 300 }, '300px', '171.5px'],
  ['the other side', { height: 80.2 }, '140px', '80.2px'],
  ['both sides, which changes nothing', { width: 300, height: 200 }, '', ''],
])('the size follows the picture: %s', (_case, autoSize, width, height) => {
  vi.spyOn(PixelRatio, 'get').mockReturnValue(2)
  show({ autoSize })
  load()
  expect([frame().style.width, frame().style.height]).toEqual([width, height])
})

test('a place of the known proportion is kept, until the picture has one of its own', () => {
  const change = show({ mode: 'widthFix', proportion: 2.5 })
  expect(frame().style.aspectRatio).toBe('2.5 / 1')
  load(700, 350)
  expect(frame().style.aspectRatio).toBe('2 / 1')
  // The new picture has not loaded, yet the last known ratio of 700 / 350 stays in use rather than
  // going back to 2.5.
  change('/b.png')
  expect(frame().style.aspectRatio).toBe('2 / 1')
})

test('a picture is known by its address, and tells of its load again when it comes back', () => {
  const onLoad = vi.fn()
  const draw = (uri: string) => (
    <NetworkImage src={{ uri }} accessibilityLabel="披萨" mode="aspectFill" onLoad={onLoad} />
  )
  const { rerender } = render(draw('/a.png'))
  load()
  // Each draw makes a new source object, so only the equal `uri` keeps the picture counted as
  // loaded; otherwise the placeholder's "contain" would be back.
  rerender(draw('/a.png'))
  expect(picture().style.objectFit).toBe('cover')

  rerender(draw('/b.png'))
  rerender(draw('/a.png'))
  load()
  expect(onLoad).toHaveBeenCalledTimes(2)
})

test.each([
  ["gives way to the kit's own", true, /^data:image/],
  ["is used where the kit's own is not wanted", false, /wait\.png$/],
])('an address as the placeholder %s', (_case, needDefaultImage, shown) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  show({ defaultSource: '/wait.png', needDefaultImage })
  expect(warn).toHaveBeenCalledWith("networkImage defaultSource don't support string type")
  expect(placeholder()?.src).toMatch(shown)
})

// Only a load marks the picture as there, so an error changes nothing in what is drawn.
test('a picture that does not load leaves the placeholder', () => {
  const onError = vi.fn()
  show({ onError })
  fireEvent.error(picture())
  expect(onError).toHaveBeenCalledWith({ detail: {} })
  expect(placeholder()).not.toBeNull()
})
