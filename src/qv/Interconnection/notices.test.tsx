import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { eventCenter } from '@/platform/events'
import { hostModules } from '@/platform/host/bridge'
import { OverlayRoot } from '@/platform/overlay'
import { InterconnectionTips } from './InterconnectionTips'
import { type ClickResult, subscribeService } from './subscribeService'

const { StorageService, RNOrucPermissions } = hostModules
const permissions = vi.mocked(RNOrucPermissions!)
const OFF = 0
const events: string[] = []
eventCenter.on('Interconnection_Tips_show', ({ scenKey }) => events.push(`show ${scenKey}`))
eventCenter.on('Interconnection_Tips_hide', ({ scenKey }) => events.push(`hide ${scenKey}`))

const notifications = (status: number) =>
  permissions.checkPermissions.mockResolvedValue([{ name: 'notification', code: 6, status }])

beforeEach(() => {
  vi.clearAllMocks()
  events.length = 0
  const stored = new Map<string, string>()
  vi.mocked(StorageService!.readProperty).mockImplementation(async (key) => stored.get(key) as string)
  vi.mocked(StorageService!.persistProperty).mockImplementation(
    async (key, text) => void stored.set(key, text),
  )
  notifications(OFF)
  const wallet = { status: 2, positionKey: 'wallet', frequency: 2, frequencyType: 0 }
  fakeServer(({ url }) =>
    url.endsWith('position.json') ? { wallet, picture: { ...wallet, showImg: 'http://x/a.png' } } : {},
  )
})
afterEach(cleanup)

const bar = () => screen.queryByText('立即开启')
const settled = () => act(() => new Promise((resolve) => setTimeout(resolve, 30)))

test('who listens hears that the bar has gone, also when its page is left', async () => {
  const { rerender, unmount } = render(<InterconnectionTips scenKey="wallet" />)
  await vi.waitFor(() => expect(bar()).toBeTruthy())
  rerender(<InterconnectionTips scenKey="unknown" />)
  await settled()
  expect(bar()).toBeNull()
  rerender(<InterconnectionTips scenKey="wallet" />)
  await vi.waitFor(() => expect(bar()).toBeTruthy())
  unmount()
  expect(events).toEqual(['show wallet', 'hide wallet', 'show wallet', 'hide wallet'])
})

test('a bar that was closed does not come back that day', async () => {
  const { unmount } = render(<InterconnectionTips scenKey="wallet" />)
  fireEvent.click(await screen.findByRole('button', { name: '关闭提醒' }))
  expect(events).toEqual(['show wallet', 'hide wallet'])
  unmount()
  render(<InterconnectionTips scenKey="wallet" />)
  await settled()
  expect(bar()).toBeNull()
})

test.each<[name: string, status: number, answer: number, result: ClickResult]>([
  ['are on', 1, 0, { hasCount: true, needRequest: true, isOpen: true }],
  ['are off', OFF, 0, { hasCount: true, isToSetting: true }],
  ['are allowed when asked', -1, 1, { hasCount: true, needRequest: true, isOpen: true }],
  ['are refused when asked', -1, 0, { hasCount: true, needRequest: true, isOpen: false }],
])(
  'who asks for notifications hears that they %s, as long as showings are left',
  async (_, status, answer, result) => {
    notifications(status)
    permissions.requestPermission.mockResolvedValue(answer)
    const ask = async () => {
      const heard = vi.fn()
      await subscribeService.requestSubscribeMessage({ showtype: 'click', scenKey: 'wallet' }, heard)
      return heard.mock.lastCall?.[0]
    }
    expect(await ask()).toEqual(result)
    await ask()
    expect(await ask()).toEqual({ hasCount: false, isOpen: null })
    expect(permissions.openPermissionSetting).toHaveBeenCalledTimes(result.isToSetting ? 2 : 0)
  },
)

test('one picture at a time; whoever has asked goes on, however the reminder ends', async () => {
  render(<OverlayRoot />)
  const goOn = vi.fn()
  const remind = (scenKey: string) =>
    act(() => subscribeService.requestSubscribeMessage({ showtype: 'popup', scenKey }, goOn))
  await remind('wallet')
  await vi.waitFor(() => expect(goOn).toHaveBeenCalledTimes(1))
  expect(screen.queryByRole('dialog')).toBeNull()

  await remind('picture')
  await screen.findByRole('dialog')
  await remind('picture')
  await vi.waitFor(() => expect(goOn).toHaveBeenCalledTimes(2))
  expect(screen.getAllByRole('dialog')).toHaveLength(1)
  fireEvent.click(screen.getByRole('button', { name: '关闭' }))
  await vi.waitFor(() => expect(goOn).toHaveBeenCalledTimes(3))

  permissions.checkPermissions.mockRejectedValue(new Error('busy'))
  await remind('wallet')
  await vi.waitFor(() => expect(goOn).toHaveBeenCalledTimes(4))
})
