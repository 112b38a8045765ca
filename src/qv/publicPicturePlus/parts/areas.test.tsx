/*
 * Checks where taps on hot areas and in the link sheet lead, with navigation replaced by a spy.
 * The order of the taps matters: those that must not navigate come first, while the spy's count is
 * still zero, and the later counts build on one another.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { nav } from '@/common/base-core/nav'
import { HotArea } from './HotArea'
import { ImgLinkModal } from './ImgLinkModal'

const open = vi.spyOn(nav, 'navigateWithAction').mockResolvedValue(undefined as never)
const place = { left: 0.1, top: 0.2, width: 0.5, height: 0.5 }
const menu = { appJumpPath: 'qvapplinkurl://t1/menu?label=delivery' }
/**
 * The cid joins the link's existing query, so "label=delivery" is followed by "&fromCid=88".
 */
const marked = { url: `${menu.appJumpPath}&fromCid=88` }

test('an area leads on and says which campaign the customer comes from; one with several links asks', async () => {
  const onChoose = vi.fn()
  const links = [{ name: '外送', icon: '', linkConfig: menu }]
  const onClose = vi.fn()
  render(
    <>
      <HotArea area={{ ...place, name: '去点餐', linkConfig: menu }} cid="88" onChoose={onChoose} />
      <HotArea
        area={{ ...place, name: '空链接', linkConfig: { appJumpPath: '' } }}
        cid="88"
        onChoose={onChoose}
      />
      <HotArea area={{ ...place, name: '选一个', links }} cid="88" onChoose={onChoose} />
      <ImgLinkModal links={links} cid="88" onClose={onClose} />
    </>,
  )
  fireEvent.click(screen.getByRole('link', { name: '空链接' }))
  fireEvent.click(screen.getByRole('link', { name: '选一个' }))
  expect(onChoose).toHaveBeenCalledExactlyOnceWith(links)
  expect(open).not.toHaveBeenCalled()

  fireEvent.click(screen.getByRole('link', { name: '去点餐' }))
  // The jump reaches the spy asynchronously, so the count has to be waited for.
  await waitFor(() => expect(open).toHaveBeenCalledExactlyOnceWith(marked))
  fireEvent.click(screen.getByText('外送'))
  // Two, because the spy is not reset after the first jump.
  await waitFor(() => expect(open).toHaveBeenCalledTimes(2))
  expect(open).toHaveBeenLastCalledWith(marked)
  expect(onClose).toHaveBeenCalledOnce()
})
