/*
 * Drives the layer as a host does, through its ref and props, and checks two flows: a claim whose
 * request fails, and the way to a lottery and back. Buttons are found by their visible names, so a
 * changed label breaks these tests.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { createRef } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { OverlayRoot } from '@/platform/overlay'
import { convertSuperBannerData } from '@/qv/common-components/business/benefit/benefitDataModel'
import type { BenefitTabKey } from '@/qv/common-components/business/benefit/constants'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import type { BenefitLayerHandle, BenefitLayerProps } from './layerProps'
import { OrderExclusiveBenefitLayer } from './OrderExclusiveBenefitLayer'

const benefitData = convertSuperBannerData({
  superBannerBanner: [{ displayCode: 'A' }],
  superBannerLottery: [{ displayCode: 'L', campaignStatus: 1 }],
  superBannerlotteryCampaignPageLinkObj: { appLinkUrl: 'https://a.test/draw' },
})
/**
 * Each claim fails here as it would without a network; a test that needs an answer passes its own
 * apiConfig.
 */
const apiConfig = { claimCoupons: () => Promise.reject(new Error('offline')), queryCouponRule: vi.fn() }
/**
 * The async act lets settled promises and the renders they cause finish before the next line looks
 * at the screen.
 */
const tap = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })))

/**
 * Given props are spread last and so win over the defaults. The ref is returned for tests that go
 * on calling the handle.
 */
function openedAt(activeTab: BenefitTabKey, props: Partial<BenefitLayerProps> = {}) {
  const layer = createRef<BenefitLayerHandle>()
  render(<OrderExclusiveBenefitLayer ref={layer} orderId="7" {...{ benefitData, apiConfig, ...props }} />)
  act(() => layer.current?.openAction({ activeTab }))
  return layer
}

beforeEach(() => {
  vi.spyOn(ThemeColorManager, 'getPrimaryColor').mockReturnValue('#D22333')
  render(<OverlayRoot />)
})
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
})

test('a claim that gets no answer is told, and its coupons can still be claimed', async () => {
  const toast = vi.spyOn(oru, 'showToast').mockImplementation(vi.fn())
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  openedAt('claim')
  await tap('一键领券')
  expect(toast.mock.calls).toEqual([['领取失败，请稍后再试']])
  // getByRole throws when nothing matches, so this line is itself the check that the button is
  // back under its first name.
  screen.getByRole('button', { name: '一键领券' })
})

test('back from a lottery its result is asked for once, and its card takes no tap until the answer', async () => {
  const go = vi.spyOn(nav, 'navigateWithAction').mockResolvedValue()
  // Holds the resolver of the pending refresh, so the test decides when the host answers.
  let answer = (_hasCome: boolean) => {}
  const onRequestBenefitRefresh = vi.fn(() => new Promise((resolve) => (answer = resolve)))
  const layer = openedAt('lottery', { onRequestBenefitRefresh })
  await tap('去抽奖')
  // The first call ends the visit to the lottery, the second finds none to end; so one refresh
  // goes out for two page shows.
  expect([layer.current?.notifyHostPageShow(), layer.current?.notifyHostPageShow()]).toEqual([true, false])
  expect(onRequestBenefitRefresh.mock.calls).toMatchObject([
    [{ reason: 'lotteryReturn', sessionState: { retainedLotteryTab: true } }],
  ])

  // The refresh is still pending, so this tap must not navigate: the list of calls below still
  // holds just the first one.
  await tap('去抽奖')
  expect(go.mock.calls).toEqual([[{ url: 'https://a.test/draw?superBannerOrderId=7' }]])
  // Even the answer false, for a refresh that failed, frees the card, and the next tap makes the
  // second navigation.
  await act(async () => answer(false))
  await tap('去抽奖')
  expect(go).toHaveBeenCalledTimes(2)
})
