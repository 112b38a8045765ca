import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nav } from '@/common/base-core/nav'
import { Header } from './Header'

const back = vi.spyOn(nav, 'navigateBack').mockResolvedValue(undefined)

beforeEach(() => void back.mockClear())
afterEach(cleanup)

test.each([
  ['the arrow', {}],
  ['the empty place of the arrow', { showLeftIcon: false }],
])('a tap on %s goes back a page', (_place, props) => {
  render(<Header title="确认订单" {...props} />)
  fireEvent.click(screen.getByRole('button', { name: '返回' }))
  expect(back).toHaveBeenCalledTimes(1)
})

test('the page can take the tap over', () => {
  const onLeftClick = vi.fn()
  render(<Header onLeftClick={onLeftClick} />)
  fireEvent.click(screen.getByRole('button', { name: '返回' }))
  expect(onLeftClick).toHaveBeenCalledTimes(1)
  expect(back).not.toHaveBeenCalled()
})

test("the page's own left content takes no tap of the header", () => {
  render(<Header showCustomLeft renderLeft={() => <Text>自己的</Text>} />)
  fireEvent.click(screen.getByText('自己的'))
  expect(back).not.toHaveBeenCalled()
})
