import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { nav } from '@/common/base-core/nav'
import { hostModules } from '@/platform/host/bridge'
import ScannedCodePage from './scannedCode'

const did = vi.hoisted((): string[] => [])
vi.mock('@/platform/navigation/moves', () => ({
  redirectTo: async ({ url }: { url: string }) => void did.push(`replace ${url.split('&')[0]}`),
}))
vi.mocked(hostModules.NavigatorService!.pushUri).mockImplementation(
  async (link) => void did.push(`phone ${link}`),
)
vi.mocked(hostModules.RouteStackService!.getRoutes).mockResolvedValue([])
env.configs.bundleId = 'campaigns'
nav.init(null, { start: '/start', '@/qv/vote/home': '/vote' })

afterEach(() => {
  cleanup()
  did.length = 0
})

test.each([
  ['a campaign without its page', 'qvapplinkurl://t1/campaigns/start?scene=S1', 'replace /start?scene=S1'],
  ['a campaign', 'qvapplinkurl://t1/campaigns/@/qv/vote/home?cid=7', 'replace /vote?cid=7'],
  ['another bundle', 'qvapplinkurl://t1/other/@/qv/home', 'phone qvapplinkurl://t1/other/@/qv/home'],
  ['a table', 'https://a.example/welcome?p=1', 'phone https://a.example/welcome?p=1'],
])('after a code that leads nowhere comes the code of %s', async (_case, code, step) => {
  vi.mocked(hostModules.UIService!.scanQRCode).mockResolvedValueOnce(code)
  render(<ScannedCodePage />)
  fireEvent.click(await screen.findByRole('button', { name: '重新扫码' }))
  await vi.waitFor(() => expect(did).toEqual([step]))
})
