import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import type { CategoryBannerEntry } from '@/qv/common-components/menu-list/menuSection'
import { CategoryBanner } from '@/qv/common-components/menu-list/parts/CategoryBanner'
import type { BannerItem } from './bannerItem'
import { MenuBanner } from './MenuBanner'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const coupon = { isCoupon: true, activityName: '甜品券', activityId: '7' }

test.each<[BannerItem, event: string, params: object, runs: number]>([
  [{ titleCn: '新品' }, 'menu_bannerpicture', { banner: '0_新品' }, 1],
  [{ isPointsActivity: true }, 'menu_accumulatepointsbanner', { banner: '0_积点活动' }, 2],
  [coupon, 'menu_topcouponbutton', { coupon: '甜品券_7', type: 'prepaid', name: '去使用' }, 2],
  [{ ...coupon, usedCount: 1 }, 'menu_topcouponbutton', { name: '取消使用' }, 2],
  [{ ...coupon, couponBannerType: 'claim' }, 'menu_topcouponbutton', { type: 'receive', name: '去领券' }, 2],
])('two quick taps on %j', (item, event, params, runs) => {
  const tracked = vi.spyOn(commonComponentsTracker, 'onEvent').mockReturnValue()
  const onBannerClick = vi.fn()
  render(<MenuBanner bannerList={[item]} onBannerClick={onBannerClick} />)
  fireEvent.click(screen.getByRole('button'))
  fireEvent.click(screen.getByRole('button'))
  vi.advanceTimersByTime(1000)
  expect(onBannerClick.mock.calls).toEqual(Array(runs).fill([item]))
  expect(tracked.mock.lastCall).toMatchObject([event, { params }])
})

test("two quick taps on a class's banner follow it once", () => {
  const onBannerClick = vi.fn()
  const banner = { titleText: '甜品', imageUrl: '/a.svg' } as CategoryBannerEntry
  render(<CategoryBanner bannerList={[banner]} onBannerClick={onBannerClick} />)
  fireEvent.click(screen.getByRole('button'))
  fireEvent.click(screen.getByRole('button'))
  vi.advanceTimersByTime(2000)
  expect(onBannerClick).toHaveBeenCalledOnce()
})
