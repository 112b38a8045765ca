import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { ListItemActionSheetComponent } from './ListItemActionSheetComponent'

const askActionSheet = vi.hoisted(() => vi.fn())
vi.mock('@/platform/feedback/ActionSheet', () => ({ askActionSheet }))

afterEach(cleanup)

test.each([
  ['a choice', 1, true, '女', ['女']],
  ['giving up', -1, true, '男', []],
  ['a choice that could not be saved', 1, false, '男', ['女']],
])('a row with a sheet shows what is stored after %s', async (_case, index, isSaved, shown, told) => {
  askActionSheet.mockResolvedValue(index)
  const onChange = vi.fn(async (_text: string) => isSaved)
  render(<ListItemActionSheetComponent title="性别" value="男" options={['男', '女']} onChange={onChange} />)
  // The row is done with everything that the press has set off.
  await act(async () => void fireEvent.click(screen.getByRole('button', { name: '性别' })))
  expect(onChange.mock.calls.flat()).toEqual(told)
  screen.getByText(shown)
  askActionSheet.mockReset()
})
