import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { afterEach, expect, test, vi } from 'vitest'
import { QVMealDetailItem } from './QVMealDetailItem'

afterEach(cleanup)

const item = { id: 'a', nameCN: '黄金薯条', quantity: 3 }

test.each([
  ['radio', '黄金薯条', 0, 3, 1],
  ['radio', '黄金薯条', 2, 3, 0],
  ['radio', '黄金薯条', 0, 0, undefined],
  ['button', '增加', 2, 3, 3],
  ['button', '增加', 3, 3, undefined],
  ['button', '减少', 3, 3, 2],
  ['button', '减少', 1, 3, undefined],
])('the %s %s with %i of %i pieces chosen reports %s', (role, name, chosen, confirmQuantity, reported) => {
  const onChange = vi.fn()
  render(
    <QVMealDetailItem
      item={{ ...item, confirmQuantity }}
      selectRefundQuantity={chosen}
      onChange={onChange}
    />,
  )
  fireEvent.click(screen.getByRole(role, { name }))
  expect(onChange.mock.lastCall?.[0].selectRefundQuantity).toBe(reported)
})

test('the progress of a dish opens under it', () => {
  render(
    <QVMealDetailItem
      item={{ ...item, digitalPizzaStatusData: '烘烤中' }}
      isShowDigitalAITest
      renderDigitalAi={(progress) => <Text>{progress}</Text>}
    />,
  )
  expect(screen.queryByText('烘烤中')).toBeNull()
  fireEvent.click(screen.getByRole('button', { name: /查看进度/ }))
  expect(screen.queryByText('烘烤中')).not.toBeNull()
})
