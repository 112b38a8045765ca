/*
 * Measures how smoothly a list of 100 coupons with running countdowns scrolls. The coupons are put
 * into the server's model before the page signs in with the same number, then the list is opened
 * from the delivery menu and scrolled.
 */
import { hour } from '@/common/base-core/utilities/durations'
import { issue } from '../../backend/model/offers/issue'
import { skipGuides } from '../guides'
import { DELIVERY_BUNDLE } from '../steps/ordering'
import type { BenchRow, BenchTools } from './rows'
import { lateFrames } from './scrolling'

const number = '13900000100'

export async function measure({ browser, url, backend: { model } }: BenchTools): Promise<BenchRow[]> {
  const { member } = model.signIn(number).session
  const kinds = ['C1001', 'C1002', 'C1003', 'C1007', 'C1008']
  // Emptied first, so that the member has exactly the 100 coupons that the button's label and the
  // wait below count on.
  member.coupons = []
  // The five kinds take turns, 20 coupons each. They expire a minute apart, from 1 hour to 2 hours
  // 39 minutes ahead.
  for (let index = 0; index < 100; index++)
    issue(member, kinds[index % kinds.length], model.now(), {
      validUntil: model.now() + hour + index * 60_000,
    })

  const page = await browser.newPage({
    viewport: { width: 390, height: 844 },
    reducedMotion: 'no-preference',
  })
  await skipGuides(page)
  await page.goto(url)
  await page.evaluate((phone) => window.phone.signIn(phone), number)
  await page.evaluate((link) => window.phone.openLink(link), {
    url: `qvapplinkurl://t1/${DELIVERY_BUNDLE}/@/qv/ordering/menu/menu?label=delivery`,
  })
  const app = page.frameLocator(`iframe[src*="/bundles/${DELIVERY_BUNDLE}/"]`)
  await app.getByRole('button', { name: /100张券$/ }).click()
  const list = app.getByLabel('优惠券列表')
  await list
    .getByText(/后过期/)
    .nth(99)
    .waitFor({ state: 'attached' })

  const late = await lateFrames(list)
  await page.close()
  return [
    {
      name: 'scrolling 100 coupons with countdowns: late frames',
      value: late,
      unit: '%',
      limit: 1,
    },
  ]
}
