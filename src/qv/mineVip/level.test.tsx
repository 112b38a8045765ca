import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { store } from '@/common/base-core/store/store'
import type { HostUser } from '@/platform/host/contract'
import LevelPage from './level'
import { nobody, setMineHome } from './state'

const { opened } = vi.hoisted(() => ({ opened: { settle: () => {} } }))
vi.mock('./loading', () => ({
  loadLevels: () => new Promise<void>((resolve) => (opened.settle = resolve)),
  loadMineHome: async () => {},
  useCustomerNow: () => {},
}))
vi.mock('./level/useLevelBenefits', () => ({ useLevelBenefits: () => ({}) }))

const user = { token: 't', su: { userCode: '1' } } as HostUser
const chosen = () => screen.queryByRole('tab', { selected: true })?.getAttribute('aria-label')

beforeEach(() => setMineHome(nobody))
afterEach(cleanup)

test.each([
  ['a member', { user, levelState: { level: 4, score: {} } }, '黑金会员'],
  ['a member whose level cannot be loaded', { user, isLevelFailed: true }, '会员'],
  ['a guest', {}, '会员'],
])('the page begins with the level of whoever it is: %s', async (_case, known, level) => {
  render(<LevelPage />, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> })
  expect(chosen()).toBeUndefined()
  await act(async () => {
    setMineHome(known)
    opened.settle()
  })
  expect(chosen()).toBe(level)
})

test('whoever signs in while looking at a level does not read that something failed', async () => {
  render(<LevelPage />, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> })
  await act(async () => opened.settle())
  fireEvent.click(screen.getByRole('tab', { name: '白银会员' }))
  expect(screen.getAllByText('登录后查看进度')).not.toHaveLength(0)
  act(() => setMineHome({ ...nobody, user }))
  expect(screen.getAllByText('正在加载等级')).not.toHaveLength(0)
  act(() => setMineHome({ isLevelFailed: true }))
  expect(screen.getAllByText('等级没有加载出来')).not.toHaveLength(0)
})
