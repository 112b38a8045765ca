import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { hostModules } from '@/platform/host/bridge'
import type { PageInstance } from '@/platform/navigation/container'
import { PageContext } from '@/platform/navigation/PageContext'
import { OverlayRoot } from '@/platform/overlay'
import { MemberShare, memberShare } from './MemberShare'
import { ShareFloatContent } from './ShareFloatContent'

env.init(null, { brand: 'qv', envName: 'uat' })
afterEach(cleanup)

const page = { options: {} } as unknown as PageInstance
const onPage = (visible: boolean, child: ReactNode) => (
  <PageContext.Provider value={{ page, visible }}>{child}</PageContext.Provider>
)

test('of several pages with ways to share, the one on the screen answers, also after the way back', () => {
  const named = (buttonText: string) => (
    <MemberShare options={{ h5Link: 'https://a.cn', buttonType: [{ type: 'friendH5', buttonText }] }} />
  )
  const pages = (isAboveThere: boolean) => (
    <>
      {onPage(!isAboveThere, named('下面的页面'))}
      {isAboveThere && onPage(true, named('上面的页面'))}
      <OverlayRoot />
    </>
  )
  const { rerender } = render(pages(true))
  act(memberShare.show)
  screen.getByText('上面的页面')
  expect(screen.queryByText('下面的页面')).toBeNull()
  rerender(pages(false))
  act(memberShare.show)
  screen.getByText('下面的页面')
})

test.each([
  ['was sent', 0, 1],
  ['was given up', -2, 0],
])('a card that %s counts so', async (_case, errCode, times) => {
  vi.mocked(hostModules.WXService!.isInstalled).mockResolvedValue(true)
  const shareMini = vi.mocked(hostModules.WXService!.shareMini).mockResolvedValue({ errCode })
  const afterShare = vi.fn()
  render(<ShareFloatContent showQrCode={false} rnSharePath="p" afterShare={afterShare} />)
  fireEvent.click(screen.getByText('微信好友'))
  await vi.waitFor(() => expect(shareMini).toHaveBeenCalled())
  await act(async () => {})
  expect(afterShare).toHaveBeenCalledTimes(times)
  shareMini.mockClear()
})
