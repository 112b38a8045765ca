/*
 * Runs `QVSwiper` on fake timers and reads from the DOM which page stands in front. Both tests let
 * pages turn by themselves: one compares circular with plain turning, the other shortens the list
 * while its last page is in front.
 */
import { act, cleanup, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QVSwiper } from './QVSwiper'

beforeEach(() => {
  vi.useFakeTimers()
  // Without motion a page is in front at once.
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const style = { width: 300, height: 100 }
const item = (text: string) => <Text>{text}</Text>
/**
 * Up from the text to its page, then to the track that holds all pages.
 */
const track = () => screen.getByText('一').parentElement!.parentElement!
/** What stands in front: the page whose place the track is moved back by. */
const inFront = () => {
  // A track at `translateX(calc(-100% + 0px))` gives 100, which matches the page whose `left` is
  // 100%.
  const place = -Number(/translateX\(calc\((-?\d+)%/.exec(track().style.transform)![1])
  return [...track().children].find((page) => Number.parseFloat((page as HTMLElement).style.left) === place)
    ?.textContent
}

// Two pages show the same order either way, but by different paths: the circular turn counts on 1,
// 2, 3, 4, while the plain one goes 1, 0, 1, 0.
test.each([
  ['round and round', true, ['二', '一', '二', '一']],
  ['back to the first one after the last', false, ['二', '一', '二', '一']],
])('pages that turn by themselves go %s', (_way, circular, expected) => {
  const onChangeIndex = vi.fn()
  render(
    <QVSwiper
      dataArr={['一', '二']}
      swiperStyle={style}
      autoplay
      circular={circular}
      interval={2500}
      renderSwiperItem={item}
      onChangeIndex={onChangeIndex}
    />,
  )
  const seen = expected.map(() => {
    // One `act` for each turn, because the next timeout is set only after the turn has rendered.
    act(() => vi.advanceTimersByTime(2500))
    return inFront()
  })
  expect(seen).toEqual(expected)
  expect(onChangeIndex.mock.calls.flat()).toEqual([1, 0, 1, 0])
})

test('when the page in front goes, the last one that is left is there', () => {
  const swiper = (dataArr: string[]) => (
    <QVSwiper
      dataArr={dataArr}
      swiperStyle={style}
      autoplay
      renderSwiperItem={item}
      renderPagination={(index, total) => <Text>{`${index + 1}/${total}`}</Text>}
    />
  )
  const { rerender } = render(swiper(['一', '二', '三']))
  // No interval is passed, so the 5000 ms default of `Carousel` applies.
  act(() => vi.advanceTimersByTime(5000))
  act(() => vi.advanceTimersByTime(5000))
  expect([inFront(), screen.getByText('3/3')]).toEqual(['三', expect.anything()])
  // Both `QVSwiper` and `Carousel` still hold 2 here and must each bring it down to 1.
  rerender(swiper(['一', '二']))
  expect([inFront(), screen.getByText('2/2')]).toEqual(['二', expect.anything()])
})
