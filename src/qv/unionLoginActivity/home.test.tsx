/*
 * Runs the campaign page with its file, the device's version, the sign-in and the navigation all
 * replaced, and follows what a press of the button leads to. The shared activity is the usual
 * campaign, and single tests change or withhold it.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { routeStack } from '@/common/base-core/router/routeStack'
import { getDeviceInfoCached } from '@/common/network/deviceInfo'
import { OverlayRoot } from '@/platform/overlay'
import { fetchConfigJson } from './config'
import UnionLoginActivityPage from './home'

vi.mock('./config', () => ({ fetchConfigJson: vi.fn() }))
vi.mock('@/common/network/deviceInfo', () => ({ getDeviceInfoCached: vi.fn() }))
const file = vi.mocked(fetchConfigJson)
const open = vi.spyOn(nav, 'navigateWithAction').mockResolvedValue(undefined as never)
const login = vi.spyOn(baseAuth, 'login')
const toast = vi.spyOn(oru, 'showToast').mockReturnValue(undefined as never)
vi.spyOn(baseAuth, 'getUser').mockResolvedValue(null)
vi.spyOn(routeStack, 'getRoutes').mockResolvedValue([])

// Clears the recorded calls, so that counts such as toHaveBeenCalledOnce concern one test alone,
// and sets the app version to 6.9, which the minimum versions are measured against.
beforeEach(() => {
  vi.clearAllMocks()
  vi.mocked(getDeviceInfoCached).mockResolvedValue({ appVersion: '6.9' } as never)
})
afterEach(cleanup)

const activity = {
  pictures: ['/a.svg'],
  btnImg: '/b.svg',
  btnText: '登录领权益',
  activityRules: '每人一次',
  linkConfig: { appJumpPath: 'qvapplinkurl://t1/x' },
  minAppVersion: '6.8.1',
}

test('the button signs a guest in, and only then leads on', async () => {
  file.mockResolvedValue(activity)
  // The first sign-in is given up and the second succeeds, so one press leads nowhere and a later
  // one opens the link.
  login.mockResolvedValueOnce(null).mockResolvedValueOnce({ token: 'new' })
  render(<UnionLoginActivityPage />)
  const button = await screen.findByRole('button', { name: '登录领权益' })
  fireEvent.click(button)
  await waitFor(() => expect(login).toHaveBeenCalledOnce())
  expect(open).not.toHaveBeenCalled()

  // The press is repeated inside waitFor until the link has opened, because one made while the
  // first is still being handled may have no effect.
  await waitFor(() => {
    fireEvent.click(button)
    expect(open).toHaveBeenCalledWith({ url: 'qvapplinkurl://t1/x' })
  })
  expect(toast).not.toHaveBeenCalled()
})

test('an app that is too old is told so, and the rules are there once', async () => {
  // Versions are compared part by part: 6.9 is older than 6.10, although as a decimal it would be
  // larger, yet newer than the usual 6.8.1.
  file.mockResolvedValue({ ...activity, minAppVersion: '6.10' })
  render(
    <>
      <UnionLoginActivityPage />
      <OverlayRoot />
    </>,
  )
  fireEvent.click(await screen.findByRole('button', { name: '登录领权益' }))
  await waitFor(() => expect(toast).toHaveBeenCalledWith('请先将App升级到最新版本，再来参加'))
  expect(login).not.toHaveBeenCalled()

  fireEvent.click(screen.getByText('活动规则'))
  // Looks through the page and the overlay together, so rules drawn in both places would be
  // counted twice.
  expect(await screen.findAllByText('每人一次')).toHaveLength(1)
})

test('a file that cannot be had can be asked for again', async () => {
  // The first reading fails and the second succeeds, so the button can only appear if the retry
  // really reads the file again.
  file.mockRejectedValueOnce(new Error('no network')).mockResolvedValueOnce(activity)
  render(<UnionLoginActivityPage />)
  fireEvent.click(await screen.findByText('重试'))
  await screen.findByRole('button', { name: '登录领权益' })
})
