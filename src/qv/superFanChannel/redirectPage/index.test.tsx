/*
 * Takes the redirect page through a failed fetch, a tap on retry, the jump and the return. The
 * file fetch is mocked and both navigation calls are stubbed, so nothing really navigates. The
 * page context is supplied by hand, which lets a rerender hide and show the page.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { nav } from '@/common/base-core/nav'
import { fetchCityFile } from '@/common/network/versioned-json/fetchCityFile'
import { PageContext, type PageScope } from '@/platform/navigation/PageContext'
import RedirectPage from './index'

vi.mock('@/common/network/versioned-json/fetchCityFile')
const redirect = vi.spyOn(nav, 'redirectWithAction').mockResolvedValue(undefined)
const back = vi.spyOn(nav, 'navigateBack').mockResolvedValue(undefined as never)
afterEach(cleanup)

const page = (visible: boolean) => (
  <PageContext value={{ visible, page: { options: { storeCode: 'S 1' } } } as unknown as PageScope}>
    <RedirectPage />
  </PageContext>
)

test('the page leads to the city’s activity, after a retry, and nobody stops on it on the way back', async () => {
  // Used up by the first fetch, so the retry gets the answer that is set below.
  vi.mocked(fetchCityFile).mockRejectedValueOnce(new Error('no network'))
  const { rerender } = render(page(true))
  const jumpLinkObj = { appJumpPath: 'qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home' }
  vi.mocked(fetchCityFile).mockResolvedValue({ data: { jumpLinkObj } })
  fireEvent.click(await screen.findByText('重试'))
  // The space in "S 1" arrives as %20, and the absent `utm_source` adds nothing to the address.
  await waitFor(() =>
    expect(redirect).toHaveBeenCalledWith({ url: `${jumpLinkObj.appJumpPath}?storeCode=S%201` }),
  )
  expect(back).not.toHaveBeenCalled()
  // Hiding and showing stands for the customer's return; the jump has been made by then.
  rerender(page(false))
  rerender(page(true))
  expect(back).toHaveBeenCalledOnce()
})
