import { act, cleanup, render } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { oru } from '@/common/base-core/oru'
import { hostModules } from '@/platform/host/bridge'
import { CanvasPoster, type PosterResult } from './CanvasPoster'

/** A browser's canvas; the one of the tests cannot draw. */
vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue({ fillRect() {} } as never)
vi.spyOn(HTMLCanvasElement.prototype, 'toDataURL').mockReturnValue('data:image/png;base64,AA')
const save = vi.mocked(hostModules.MediaService!.base64PhotoToAlbum)
const showLoading = vi.spyOn(oru, 'showLoading').mockReturnValue(undefined as never)
const hideLoading = vi.spyOn(oru, 'hideLoading').mockReturnValue(undefined as never)
afterEach(() => {
  cleanup()
  vi.clearAllMocks()
})

test.each<[string, () => Promise<{ errCode: number; errStr?: string }>, Partial<PosterResult>]>([
  ['is saved', async () => ({ errCode: 0 }), { code: 0, desc: '保存海报成功' }],
  ['is refused', async () => ({ errCode: -2, errStr: '不允许' }), { code: -1, desc: '不允许' }],
  ['is refused without a word', async () => ({ errCode: -2 }), { code: -1, desc: 'Error: fail' }],
  ['breaks off', () => Promise.reject(new Error('busy')), { code: -1, desc: 'Error: busy' }],
])('a poster for the album that %s says so', async (_case, answer, result) => {
  save.mockImplementation(answer)
  const callback = vi.fn()
  render(<CanvasPoster canvasConfig={{ type: 'save', width: 10, height: 10, callback }} />)
  await vi.waitFor(() => expect(callback).toHaveBeenCalled())
  expect(callback.mock.lastCall?.[0]).toMatchObject({ ...result, data: 'data:image/png;base64,AA' })
  expect(save).toHaveBeenCalledWith('data:image/png;base64,AA')
})

test('only the newest poster is handed over, and each takes its own waiting view away', async () => {
  const [older, newer] = [vi.fn(), vi.fn()]
  const { rerender } = render(<CanvasPoster canvasConfig={{ callback: older }} />)
  rerender(<CanvasPoster canvasConfig={{ callback: newer, hideLoading: true }} />)
  await vi.waitFor(() => expect(newer).toHaveBeenCalledTimes(1))
  await act(async () => {})
  expect(older).not.toHaveBeenCalled()
  expect([showLoading.mock.calls.length, hideLoading.mock.calls.length]).toEqual([1, 1])
})
