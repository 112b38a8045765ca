/*
 * Checks, with navigator and fetch mocked, that two quick taps on an invoice outcome send one
 * request and go back once.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { pressBack } from './phone/navigator'
import { StandIn } from './StandIn'

vi.mock('./phone/navigator', () => ({ pressBack: vi.fn(async () => {}) }))

afterEach(cleanup)

test('an invoice that is applied for with a double tap leaves one page', async () => {
  const asked = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({}))
  const entry = { key: 1, appId: 'QV_Mube_Receipt', page: 'receiptSubmitReceipt', params: { orderId: '7' } }
  render(<StandIn entry={entry} />)
  const issued = screen.getByRole('button', { name: '开票成功' })
  fireEvent.click(issued)
  fireEvent.click(issued)
  await vi.waitFor(() => expect(pressBack).toHaveBeenCalled())
  // The wait above ends at the first call, so a second one gets another turn of the timers to show
  // up before the counts are checked.
  await new Promise((resolve) => setTimeout(resolve))
  expect(pressBack).toHaveBeenCalledOnce()
  expect(asked).toHaveBeenCalledOnce()
})
