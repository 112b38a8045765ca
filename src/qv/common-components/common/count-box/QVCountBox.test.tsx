/*
 * Exercises the count box through its accessible buttons: which handler a tap reaches, which
 * buttons exist at 0, and what a typed number turns into. Since the count belongs to the caller,
 * the tests look at the handlers called and not at a changed number. The rules for typed text are
 * checked directly on `countText`, and the way from a tap to `onPressNum` through the whole
 * dialog.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { createRef } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { Confirm } from '@/common/base-components/confirm/Confirm'
import { rpx } from '@/common/base-core/metrics'
import { OverlayRoot } from '@/platform/overlay'
import { countText } from './getPromptNumber'
import { type CountBoxHandle, QVCountBox, type QVCountBoxProps } from './QVCountBox'

afterEach(cleanup)

const tap = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))

// The last two columns name the one handler that each tap must reach. A refused tap goes to the
// matching disabled handler and not to `onPlus` or `onMinus`.
test.each<[string, QVCountBoxProps, plus: string, minus: string]>([
  ['within the limits', { count: 2, minLimit: 1, maxLimit: 3 }, 'onPlus', 'onMinus'],
  ['without an upper limit', { count: 99999 }, 'onPlus', 'onMinus'],
  ['at the upper limit', { count: 3, maxLimit: 3 }, 'plusDisableClick', 'onMinus'],
  ['at the lower limit', { count: 2, minLimit: 2 }, 'onPlus', 'minusDisableClick'],
  ['of something sold out', { count: 1, soldout: true }, 'plusDisableClick', 'minusDisableClick'],
  [
    'switched off',
    { count: 1, plusDisable: true, minusDisable: true },
    'plusDisableClick',
    'minusDisableClick',
  ],
])('a tap on a count %s', (_case, props, plus, minus) => {
  // Collects names in the order of the calls, so the final comparison also catches a tap that sets
  // off two handlers.
  const called: string[] = []
  const handlers = ['onPlus', 'onMinus', 'plusDisableClick', 'minusDisableClick'].map((name) => [
    name,
    () => called.push(name),
  ])
  render(<QVCountBox {...props} {...Object.fromEntries(handlers)} />)
  tap('增加')
  tap('减少')
  expect(called).toEqual([plus, minus])
})

// With `minusShow` there are two buttons and not three: the count takes the button role only when
// it can be tapped to enter a number.
test('at 0 only the plus is there, and a sold-out item with a choice keeps leading to it', () => {
  const { rerender } = render(<QVCountBox type="arrow" soldout />)
  expect(screen.getAllByRole('button').map((button) => button.getAttribute('aria-label'))).toEqual(['去选择'])
  rerender(<QVCountBox type="spec" specText="2份起购" />)
  expect(screen.getByRole('button').textContent).toBe('2份起购')
  rerender(<QVCountBox minusShow />)
  expect(screen.getAllByRole('button')).toHaveLength(2)
})

test('the plus tells where it is, for what flies from there', async () => {
  const onPlus = vi.fn()
  const box = createRef<CountBoxHandle>()
  const { unmount } = render(<QVCountBox ref={box} pluslayout onPlus={onPlus} />)
  const plus = screen.getByRole('button', { name: '增加' })
  // A fixed rectangle gives the measurement known numbers, so left 320 and top 480 must come back
  // as `pageX` and `pageY`.
  vi.spyOn(plus, 'getBoundingClientRect').mockReturnValue(new DOMRect(320, 480, 22, 22))
  tap('增加')
  // `plusCount` awaits the measurement before it calls `onPlus`, so the call is not there yet
  // right after the tap.
  await vi.waitFor(() => expect(onPlus).toHaveBeenCalled())
  expect(onPlus.mock.calls[0][0].pluslayout).toMatchObject({ pageX: 320, pageY: 480, width: 22 })
  // Taken out before unmounting, because React clears the ref then. The function itself must still
  // work and find no button.
  const { getPlusLayout } = box.current!
  unmount()
  expect(await getPlusLayout()).toBeUndefined()
})

// Non-digits are dropped and the rest is brought within the limits: with 3 to 9, "1" becomes 3 and
// "10" becomes 9. An empty field is the exception and gives 0 even where the minimum is 2.
test.each([
  ['', { minLimit: 2 }, '0'],
  ['a', { minLimit: 0 }, '0'],
  ['1a2', { minLimit: 0 }, '12'],
  ['007', { minLimit: 0, maxLimit: 9 }, '7'],
  ['1', { minLimit: 3, maxLimit: 9 }, '3'],
  ['10', { minLimit: 3, maxLimit: 9 }, '9'],
])('typing "%s" within %o leaves "%s" in the field', (typed, limits, left) => {
  expect(countText(typed, limits)).toBe(left)
})

test('a typed count is handed over when it is a new one', async () => {
  const onPressNum = vi.fn()
  // `QVCountBox` renders no input field itself, so the dialog's hosts are mounted beside it.
  render(
    <>
      <QVCountBox textCanClick count={2} maxLimit={0} onPressNum={onPressNum} />
      <Confirm />
      <OverlayRoot />
    </>,
  )
  tap(/数量2/)
  await screen.findByRole('textbox')
  tap('确定')
  // Confirming the unchanged 2 closes the dialog without a call. The 25 typed later is handed over
  // as it is, although `maxLimit` is 0.
  expect(screen.queryByRole('textbox')).toBeNull()
  expect(onPressNum).not.toHaveBeenCalled()
  tap(/数量2/)
  fireEvent.change(screen.getByRole('textbox'), { target: { value: '25' } })
  tap('确定')
  expect(onPressNum).toHaveBeenCalledExactlyOnceWith({ currentCount: 25, preCount: 2 })
})

test.each([true, false])('the pill is as narrow on its right with an icon (%s) as without', (isShowIcon) => {
  render(<QVCountBox type="spec" specText="选规格" isShowIcon={isShowIcon} />)
  // The padding belongs to the pill, which is the parent of the text.
  const { paddingRight } = getComputedStyle(screen.getByText('选规格').parentElement!)
  expect(Number.parseFloat(paddingRight)).toBeCloseTo(rpx(8))
})
