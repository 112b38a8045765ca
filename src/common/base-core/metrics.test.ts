import { afterEach, expect, test, vi } from 'vitest'
import { launch } from '@/platform/host/launch'

const iPhone = { os: 'ios', statusBarHeight: 47, titleBarHeight: 44, bottomInset: 34 }
const smallIPhone = { os: 'ios', statusBarHeight: 20, bottomInset: 0 }
const android = { os: 'android', statusBarHeight: 24, bottomInset: 0 }

/** The core as it starts on a phone with this window. */
async function startOn(device: object, innerWidth: number, innerHeight: number) {
  vi.resetModules()
  const name = JSON.stringify({ device: { ...launch.device, ...device } })
  vi.stubGlobal('window', { name, innerWidth, innerHeight })
  const { statusBar } = await import('@/platform/statusBar')
  return { ...(await import('./metrics')), statusBar }
}

afterEach(() => {
  vi.unstubAllGlobals()
  globalThis.WINDOWHEIGHT = undefined
})

test.each([
  [
    'an iPhone with a notch',
    iPhone,
    [390, 844],
    { height: 844, headerHeight: 91, iphoneXBottomHolderHeight: 34, statusBarHeight: 47 },
    { height: 844, top: 47, bottom: 34, titleBarHeight: 44 },
  ],
  [
    'an iPhone without one',
    smallIPhone,
    [375, 667],
    { height: 667, headerHeight: 64, iphoneXBottomHolderHeight: 0, statusBarHeight: 20 },
    { height: 667, top: 20, bottom: 0, titleBarHeight: 44 },
  ],
  [
    'an Android phone of the same size',
    android,
    [390, 844],
    { height: 820, headerHeight: 56, iphoneXBottomHolderHeight: 0, statusBarHeight: 0 },
    { height: 820, top: 0, bottom: 0, titleBarHeight: 44 },
  ],
])('what a screen may use on %s', async (_case, device, [width, height], screen, area) => {
  const metrics = await startOn(device, width, height)
  expect(metrics.screen).toMatchObject({ width, ...screen })
  expect(metrics.getArea()).toMatchObject(area)
})

test('under a translucent status bar an Android page has the whole window', async () => {
  const { getArea, statusBar } = await startOn(android, 360, 724)
  globalThis.WINDOWHEIGHT = 690
  expect(getArea()).toMatchObject({ height: 700, top: 0, isCustomerHeader: false })
  statusBar.apply({ translucent: true })
  expect(getArea()).toMatchObject({ height: 724, top: 24, isCustomerHeader: true })
})

test('design sizes follow the width of the window', async () => {
  const { rpx, size, getSizeByDesign } = await startOn(iPhone, 390, 844)
  expect([rpx(750), rpx(375), size.s24, size.ypx(375)]).toEqual([390, 195, 24.96, 390])
  expect(getSizeByDesign(33)).toBe(17.2)
})

test('a window that is not laid out yet is asked for again', async () => {
  const { getSystemInfo, rpx } = await startOn(iPhone, 390, 844)
  Object.assign(window, { innerWidth: 0 })
  expect(getSystemInfo({ useCache: false }).windowWidth).toBeUndefined()
  Object.assign(window, { innerWidth: 750 })
  expect(rpx(10)).toBe(10)
})
