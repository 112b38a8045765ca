/*
 * Renders the small display components into a DOM and checks what a customer would see or tap: the
 * texts and sizes of a price, who receives a tap on a radio mark, the boxes of a promotion tip,
 * the placeholder of a picture and the moment a tip fades. Tables of cases feed the price, the tip
 * and the placeholder.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Pressable } from 'react-native'
import { afterEach, expect, test, vi } from 'vitest'
import { rpx } from '@/common/base-core/metrics'
import dishPicture from './net-image/default_bp.svg'
import { QVNetImage } from './net-image/QVNetImage'
import { QVPrice } from './QVPrice'
import { QVRadio } from './QVRadio'
import { QVToolTip } from './QVToolTip'
import { QVTag } from './tag/QVTag'

// runs() reads the first element of the body, so a rendering left over from an earlier case would
// be read instead of the current one.
afterEach(cleanup)

/** Each run of the line as its text and its size in design units. */
function runs() {
  // Within the container, the price's root holds first the element whose children are the parts of
  // the main price, then whatever stands beside it.
  const [whole, ...beside] = document.body.firstElementChild!.firstElementChild!.children
  return [...whole.children, ...beside].map((run) => {
    const size = Number.parseFloat((run as HTMLElement).style.fontSize)
    // A run without a font size of its own gives NaN, which becomes an empty text, and trim takes
    // the space away: hence the bare '起' below.
    return `${run.textContent} ${Math.round(size / rpx(1)) || ''}`.trim()
  })
}

// An original price is expected only when it is the greater number. The pair 100 and 25 guards
// against comparing them as text, where '100' would come before '25'. A null price still leaves
// its empty run of size 36.
test.each([
  [{ price: '12.5', isSpecial: true }, ['¥ 24', '12 36', '.5 24']],
  [{ price: '12', isSpecial: true }, ['¥ 24', '12 36']],
  [{ price: '20', originPrice: '25' }, ['¥ 24', '20 36', '¥25 24']],
  [{ price: '20', originPrice: '25', isReservePrice: true }, ['¥25 24', '¥ 24', '20 36']],
  [{ price: '20', originPrice: '20' }, ['¥ 24', '20 36']],
  [{ price: '100', originPrice: '25' }, ['¥ 24', '100 36']],
  [{ price: '20', originPrice: '0' }, ['¥ 24', '20 36']],
  [{ price: '-5', rmbPrefix: '-', size: 32, step: 8 }, ['- 24', '¥ 24', '-5 32']],
  [
    { price: '128.00', originPrice: '168', isShowQi: true, inMenu: true, isCouponScene: true },
    ['¥ 20', '128.00 32', '起', '¥168起 20'],
  ],
  [{ price: null, originPrice: '9' }, ['¥ 24', '36', '¥9 24']],
])('a price: %j', (props, expected) => {
  render(<QVPrice {...props} />)
  expect(runs()).toEqual(expected)
})

test('a mark without an action of its own leaves the tap to its row', () => {
  const [onRow, onMark] = [vi.fn(), vi.fn()]
  const row = (onClick?: () => void) => (
    <Pressable accessibilityLabel="行" onPress={onRow}>
      <QVRadio isSelected disabled accessibilityLabel="选择" onClick={onClick} />
    </Pressable>
  )
  const { rerender } = render(row(onMark))
  fireEvent.click(screen.getByRole('radio', { name: '选择', checked: true }))
  // With an action of its own the mark takes the tap, even when disabled, and the row hears
  // nothing of it.
  expect([onMark.mock.calls.length, onRow.mock.calls.length]).toEqual([1, 0])
  rerender(row())
  expect(screen.queryByRole('radio')).toBeNull()
  expect(getComputedStyle(screen.getByLabelText('行').firstElementChild!).pointerEvents).toBe('none')
})

// The text is cut at '#': the first two pieces get a box each, an empty piece gets none, and a
// third is dropped.
test.each([
  ['气泡提示#销量第一#more', ['气泡提示', '销量第一']],
  ['只有气泡', ['只有气泡']],
  ['#只有右边', ['只有右边']],
  [undefined, []],
  [null, []],
])('the tip of a promotion: %s', (promotionTip, texts) => {
  const { container } = render(<QVTag type="tip_title" promotionTip={promotionTip} />)
  const boxes = container.firstElementChild!.firstElementChild!.children
  expect([...boxes].map((box) => box.textContent)).toEqual(texts)
})

test.each([
  ['the dish, when the caller hands on none', undefined, dishPicture],
  ['the caller’s own', { uri: '/own.png' }, '/own.png'],
])('the placeholder of a picture is %s', (_case, defaultSource, address) => {
  render(<QVNetImage defaultSource={defaultSource} />)
  expect(document.querySelector('img')?.getAttribute('src')).toBe(address)
})

test('a tip that is to go stays in full sight for two and a half seconds', () => {
  vi.useFakeTimers()
  const { container } = render(<QVToolTip tipTittle="推荐" isNeedAnimation />)
  // The steps add up: the second reading is taken at 2600 ms, so the fade must start between 2400
  // and 2600.
  const opacityAfter = (milliseconds: number) => {
    act(() => vi.advanceTimersByTime(milliseconds))
    return getComputedStyle(container.firstElementChild!).opacity
  }
  expect([opacityAfter(2400), opacityAfter(200)]).toEqual(['', '0'])
  vi.useRealTimers()
})
