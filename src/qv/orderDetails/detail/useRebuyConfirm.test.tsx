import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { store } from '@/common/base-core/store/store'
import { eventCenter } from '@/platform/events'
import type { PageInstance } from '@/platform/navigation/container'
import { PageContext } from '@/platform/navigation/PageContext'
import { OrderDetailAlert } from '@/qv/orderDetails/components/OrderDetailAlert'
import { ORDER_EVENTS } from '@/qv/orderDetails/model/constants'
import { useRebuyConfirm } from './useRebuyConfirm'

const visit = { isCurrent: () => true }

function Page() {
  useRebuyConfirm(visit)
  return <OrderDetailAlert />
}

const page = (visible: boolean) => (
  <PageContext value={{ page: {} as PageInstance, visible }}>
    <Provider store={store}>
      <Page />
    </Provider>
  </PageContext>
)

beforeEach(() => void vi.useFakeTimers({ now: 1_000_000 }))
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test.each([
  ['waits', undefined, 0, 1],
  ['goes on', '继续加购', 1, 1],
  ['thinks better of it', '取消', 0, 0],
])('back from the reasons, the customer %s', (_case, name, atOnce, inTheEnd) => {
  const rebuy = vi.fn()
  const { rerender } = render(page(false))
  eventCenter.trigger(ORDER_EVENTS.NEED_REBUY, rebuy)
  rerender(page(true))
  act(() => vi.advanceTimersByTime(1000))
  screen.getByText('2s后跳转至菜单')

  if (name) fireEvent.click(screen.getByRole('button', { name }))
  expect(rebuy).toHaveBeenCalledTimes(atOnce)
  act(() => vi.advanceTimersByTime(5000))
  rerender(page(false))
  rerender(page(true))
  expect(rebuy).toHaveBeenCalledTimes(inTheEnd)
  expect(screen.queryByRole('alertdialog')).toBeNull()
})
