import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import type { AnimationData } from '@/platform/components/LottieView'
import { BannerAnimation } from './BannerAnimation'
import { askOutside, type BannerItemProps } from './bannerItem'

vi.mock('@/common/base-components/animation/AnimationView', () => ({ AnimationView: () => null }))

const onPlay = vi.fn()
const item: BannerItemProps = {
  data: { id: 'B1', mediaType: 'lottie', pic: '/banner.svg' },
  index: 1,
  mediaType: 'lottie',
  mode: 'outside',
  appeared: false,
  lottieData: { w: 1, h: 1 } as AnimationData,
  width: 375,
  height: 298,
  onPlay,
}

afterEach(() => {
  cleanup()
  onPlay.mockClear()
})

test('an animation that is played in a layer asks for it once, and then when it is played again', () => {
  const { rerender } = render(<BannerAnimation {...item} />)
  expect(onPlay.mock.calls).toEqual([
    [expect.objectContaining({ position: 'outside', index: 1, loop: false })],
  ])
  rerender(<BannerAnimation {...item} appeared currentStatus={1} />)
  expect(onPlay).toHaveBeenCalledTimes(1)
  fireEvent.click(screen.getByRole('button', { name: '重播' }))
  expect(onPlay).toHaveBeenCalledTimes(2)
})

test('an animation in its slide plays whenever it comes into view, unless it never stops', () => {
  const inside = { ...item, mode: 'inside' as const, lottieData: undefined }
  const { rerender } = render(<BannerAnimation {...inside} />)
  rerender(<BannerAnimation {...inside} appeared />)
  rerender(<BannerAnimation {...inside} />)
  rerender(<BannerAnimation {...inside} appeared />)
  expect(onPlay.mock.calls).toEqual([[{ index: 1, position: 'inside' }], [{ index: 1, position: 'inside' }]])
  rerender(<BannerAnimation {...inside} loop />)
  rerender(<BannerAnimation {...inside} loop appeared />)
  expect(onPlay).toHaveBeenCalledTimes(2)
})

test('there is nothing to play of a picture', () => {
  askOutside({ ...item, mediaType: 'img' })
  expect(onPlay).not.toHaveBeenCalled()
})
