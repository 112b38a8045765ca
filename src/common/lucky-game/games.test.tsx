/*
 * Plays the three games and the claw's prize in a simulated page. A shared list of games with
 * their button labels drives the first two tests, so a new game is covered by one more entry.
 * Motion is either held and let go step by step, or answered away through matchMedia, so that
 * rounds end without real waiting.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { holdMotion } from '@/platform/testing/heldMotion'
import { ClawMachine } from './claw-machine/ClawMachine'
import { ClawPrize } from './claw-machine/ClawPrize'
import type { GamePrize } from './game'
import { PrizeWheel } from './prize-wheel/PrizeWheel'
import { SlotMachine } from './slot-machine/SlotMachine'

afterEach(cleanup)

const prizes: GamePrize[] = ['比萨', '可乐', 'V金', '礼盒'].map((name) => ({
  id: name,
  name,
  image: `${name}.svg`,
}))
const games = [
  ['slot machine', SlotMachine, '立即抽奖'],
  ['claw machine', ClawMachine, '开始抓取'],
  ['wheel', PrizeWheel, '立即抽奖'],
] as const

test.each(games)(
  'on the %s two quick taps are one draw, and the next one waits for its end',
  async (_name, Game, label) => {
    const endMotion = holdMotion()
    const onDraw = vi.fn(async () => prizes[1])
    const onEnd = vi.fn()
    render(
      <Game
        params={{}}
        prizes={prizes}
        background=""
        chances="还剩3次机会"
        cost="免费"
        onDraw={onDraw}
        onEnd={onEnd}
      />,
    )
    const button = screen.getByRole('button', { name: label })
    fireEvent.click(button)
    fireEvent.click(button)
    await act(async () => undefined)
    // The answer is there by now but the movement is still held, so this third tap falls into the
    // same round.
    fireEvent.click(button)
    expect(onDraw).toHaveBeenCalledOnce()
    expect(onEnd).not.toHaveBeenCalled()

    await vi.waitFor(async () => {
      // One movement sets off the next, so they are let go again and again until the round is
      // over.
      await endMotion()
      expect(onEnd).toHaveBeenCalledExactlyOnceWith(prizes[1])
    }, 8000)
    fireEvent.click(screen.getByRole('button', { name: label }))
    await vi.waitFor(() => expect(onDraw).toHaveBeenCalledTimes(2))
  },
)

test.each([
  ['no prize', undefined, []],
  ['a prize that the campaign does not name', { name: '惊喜', image: 'surprise.svg' }, prizes],
  ['one prize', prizes[0], prizes.slice(0, 1)],
  ['a failure', new Error('no network'), prizes],
])('every game ends with %s', async (_case, answer, own) => {
  // Yes to whatever media query is asked, a wish for less motion among them.
  vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList)
  for (const [, Game, label] of games) {
    const onEnd = vi.fn()
    const onDraw = async () => {
      if (answer instanceof Error) throw answer
      return answer
    }
    const { unmount } = render(
      <Game params={{}} prizes={own} background="" chances="" cost="" onDraw={onDraw} onEnd={onEnd} />,
    )
    fireEvent.click(screen.getByRole('button', { name: label }))
    // A failed draw ends like one without a prize: useRound catches the error and passes undefined
    // on.
    await vi.waitFor(() => expect(onEnd).toHaveBeenCalledWith(answer instanceof Error ? undefined : answer))
    unmount()
  }
})

test.each([
  ['ready', false],
  ['sinking', false],
  ['catching', true],
  ['rising', true],
  ['finished', true],
] as const)('while it is %s, the claw holds its prize: %s', async (gameState, isHeld) => {
  const { container } = render(<ClawPrize gameState={gameState} caughtPrize={{ image: 'cola.svg' }} />)
  // Looked up anew at each try, as the picture may appear late.
  const held = () => container.querySelectorAll('img[src="cola.svg"]')
  await vi.waitFor(() => expect(held()).toHaveLength(isHeld ? 1 : 0))
})
