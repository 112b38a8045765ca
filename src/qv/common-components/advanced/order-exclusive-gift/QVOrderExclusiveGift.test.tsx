/*
 * Plays the reward of two gifts at once on a fake clock and checks when the badge's count rolls,
 * when the tip comes and goes, and that the end is reported for the first gift alone. Layout
 * measuring is mocked, so one body covers both a flight and a card that cannot be measured.
 */
import { act, cleanup, render, screen } from '@testing-library/react'
import { createRef } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { layoutMeasure } from '@/qv/common-components/advanced/layoutMeasure'
import type { ShownGiftItem } from '@/qv/common-components/business/benefit/giftItem'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { type GiftCardHandle, QVOrderExclusiveGift } from './QVOrderExclusiveGift'

const items = ['claim', 'lottery'].map(
  (id): ShownGiftItem => ({
    id,
    title: id,
    image: '',
    status: 'to_claim',
    frameTheme: 'red',
    actionType: 'button',
    actionText: '去领券',
    showRevokedStamp: false,
  }),
)
const measured = { x: 0, y: 0, pageX: 16, pageY: 300, width: 343, height: 140 }
/**
 * Runs timers and the promises between them inside act, so that awaited measurements and state
 * changes are settled before the next check.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(ThemeColorManager, 'getPrimaryColor').mockReturnValue('#D22333')
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

// The 2400 ms are spent on measuring: root, end points, body, item and root again take six tries
// of 80 ms each, so 5 × 480.
test.each([
  ['after their flight', measured, 1500],
  ['also when nothing can be measured and nothing flies', undefined, 2400],
])('two gifts roll the count once, and the end is told once, %s', async (_case, layout, duration) => {
  vi.spyOn(layoutMeasure, 'getLayout').mockResolvedValue(layout)
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const [card, onEnd] = [createRef<GiftCardHandle>(), vi.fn()]
  render(<QVOrderExclusiveGift ref={card} items={items} obtainedCount={3} onFlyAnimationEnd={onEnd} />)
  act(() => {
    for (const [index, item] of items.entries())
      card.current?.playRewardAnimation(item, index, { targetCount: 6 })
  })

  // One millisecond before the roll, which starts at 0.62 × 1500 = 930.
  await pass(929)
  expect(screen.getByRole('button', { name: '已获得3张券' }).textContent).toBe('已获得3张券')
  // Three steps of 120 ms lead from 3 to 6. The clock then stands at 1290, which the next wait
  // subtracts.
  await pass(1 + 3 * 120)
  screen.getByRole('button', { name: '已获得6张券' })
  expect(onEnd).not.toHaveBeenCalled()

  await pass(duration - 1290)
  expect(onEnd.mock.calls).toEqual([[items[0], 0]])
  screen.getByText('有新券哦～')
  await pass(3000)
  expect(screen.queryByText('有新券哦～')).toBeNull()
})
