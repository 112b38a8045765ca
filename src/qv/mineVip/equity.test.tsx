import { act, cleanup, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, expect, test, vi } from 'vitest'
import { store } from '@/common/base-core/store/store'
import { VipBenefitApi } from '@/qv/member-rewards/VipBenefitApi'
import EquityPage from './equity'
import { setMineHome } from './state'
import type { LevelBenefits } from './wire'

vi.mock('./loading', () => ({ loadLevels: async () => {}, signIn: async () => {} }))

afterEach(cleanup)

test("a page opened before the member's level is known shows that level's benefits, whichever answer is last", async () => {
  const answers = new Map<number | undefined, () => void>()
  const api = VipBenefitApi.getInstance()
  api.getVipBenefitForDetailPage = ({ viplevel } = {}) =>
    new Promise((resolve) => {
      const benefit = {
        benefitCode: 'A',
        name: `${viplevel}级礼`,
        hint: '',
        rules: '',
        icon: '',
        fromLevel: 1,
      }
      const data = { benefits: [{ ...benefit, rewards: [] }] } as Partial<LevelBenefits> as LevelBenefits
      answers.set(viplevel, () => resolve({ data }))
    })
  render(<EquityPage />, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> })
  await vi.waitFor(() => expect(answers.has(1)).toBe(true))
  act(() => setMineHome({ levelState: { level: 3, score: {} } }))
  await vi.waitFor(() => expect(answers.has(3)).toBe(true))
  await act(async () => answers.get(3)!())
  await act(async () => answers.get(1)!())
  screen.getByRole('heading', { name: '3级礼' })
})
