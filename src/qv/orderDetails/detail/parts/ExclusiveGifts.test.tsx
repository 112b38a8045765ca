/*
 * Tests the gift card of an order's page together with the layer it opens, and then the card on
 * its own. Raw coupon data goes through the real response parser into a made-up order, the page is
 * rendered, and later changes of the order are played by rendering it again. Taps go through one
 * helper that waits for what they start. The overlay root, the faked colour and the faked
 * measurements are set up before each test and taken down after it.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { OverlayRoot } from '@/platform/overlay'
import CommonDataService from '@/qv/common-components/advanced/CommonDataService'
import { layoutMeasure } from '@/qv/common-components/advanced/layoutMeasure'
import { parseSuperBannerResponse } from '@/qv/common-components/business/benefit/orderExclusiveGiftModel'
import type { SuperBannerData } from '@/qv/common-components/business/benefit/superBanner'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import Section from '@/qv/orderDetails/gifts/OrderExclusiveGiftSection'
import { ExclusiveGifts } from './ExclusiveGifts'

/**
 * One id serves as code, activity id and name, so an id found in a link leads straight back to its
 * coupon.
 */
const coupon = (id: string, useStatus = 0) => ({
  couponCode: id,
  couponActivityId: id,
  activityName: id,
  useStatus,
})
const giftOf = (data: SuperBannerData) => parseSuperBannerResponse({ data })
/**
 * The cast lets the order carry just the fields that the gift parts read.
 */
const page = (data: SuperBannerData) => (
  <ExclusiveGifts
    order={{ orderExclusiveGift: giftOf(data), orderItemsData: {}, cmsData: {} } as ShownOrder}
  />
)
/**
 * The async act waits for promises that the click sets off, such as the measuring of the button,
 * before the test goes on.
 */
const tap = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })))

async function shown(data: SuperBannerData) {
  // The card comes by a dynamic import, so its buttons are not there right after the first render
  // and have to be awaited.
  const view = render(page(data))
  await view.findAllByRole('button')
  return view
}

// Loading the layer can be slow. It is done once here, with up to 60 seconds, so that the wait for
// a button in the first test does not have to cover it.
beforeAll(() => import('@/qv/orderDetails/gifts/OrderBenefitLayer').then(() => {}), 60_000)
beforeEach(() => {
  vi.spyOn(ThemeColorManager, 'getPrimaryColor').mockReturnValue('#D22333')
  // No view has a size here, and a tapped button is measured first.
  const layout = { x: 0, y: 0, pageX: 0, pageY: 0, width: 60, height: 20 }
  vi.spyOn(layoutMeasure, 'getLayout').mockResolvedValue(layout)
  // Rendered apart from the page, so it stays mounted when a test unmounts the page.
  render(<OverlayRoot />)
})
afterEach(() => {
  // Unmounting comes first, while the fakes are still in place for anything that runs on the way
  // out.
  cleanup()
  vi.restoreAllMocks()
})

test('an open layer outlasts the gifts of a cancelled order, and is forgotten with the page', async () => {
  const { rerender, unmount } = await shown({ superBannerBanner: [coupon('A')] })
  await tap('去领券')
  screen.getByRole('button', { name: '一键领券' })

  rerender(page({}))
  screen.getByText('暂无本单专属福利')
  expect(screen.queryByText('本单专属好礼')).toBeNull()
  unmount()
  expect(CommonDataService.getLayer('orderExclusiveBenefitLayer')).toBeNull()
})

test('the badge does not count a coupon that a refund has taken back', async () => {
  const others = ['A', 'B', 'C'].map((id) => coupon(id))
  const { rerender } = await shown({ superBannerData: [...others, coupon('D')] })
  screen.getByRole('button', { name: '已获得4张券' })
  // Four coupons are still listed, but D now has useStatus 2, so the badge goes from 4 to 3.
  rerender(page({ superBannerData: [...others, coupon('D', 2)] }))
  screen.getByRole('button', { name: '已获得3张券' })
})

const wallet = (id: string) => ({ url: `qvapplinkurl://t1/QV_Mube_1/qvCardbagHome?activityId=${id}` })

test.each<[string, SuperBannerData, unknown]>([
  ['去领券', { superBannerBanner: [coupon('A')] }, '福利浮层暂不可用，请稍后再试'],
  ['去查看', { superBannerData: [coupon('A')] }, wallet('A')],
  ['已获得1张券', { superBannerOrder: [coupon('A')], superBannerData: [coupon('B')] }, wallet('A')],
])('without its layer the card still answers a tap on %s', async (name, data, answer) => {
  // Toast and navigation share one mock. The single expected call therefore proves that just one
  // of them answered, and just once.
  const answered = vi.fn()
  vi.spyOn(oru, 'showToast').mockImplementation(answered)
  vi.spyOn(nav, 'navigateWithAction').mockImplementation(answered)
  render(<Section gift={giftOf(data)} />)
  await tap(name)
  expect(answered.mock.calls).toEqual([[answer]])
})
