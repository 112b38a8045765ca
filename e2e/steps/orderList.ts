import type { FrameLocator } from 'playwright-core'
import type { Phone } from '../phone'

/** Taps the phone's tab, after signing the member in when one is named. */
export async function openOrdersTab({ page, bundle }: Phone, member?: string) {
  if (member) await page.evaluate((number) => window.phone.signIn(number), member)
  await page.getByRole('navigation', { name: '标签栏' }).getByRole('button', { name: '订单' }).tap()
  return bundle('QV_Mube_1')
}

export const cardsOf = (app: FrameLocator) => app.locator('[id^=order-]').getByRole('link')

export const cardOf = (app: FrameLocator, orderId: string) =>
  app.locator(`#order-${orderId}`).getByRole('link')

/** On its header: the middle of a card may be its map. */
export const openCard = (app: FrameLocator, orderId: string) =>
  cardOf(app, orderId).tap({ position: { x: 100, y: 20 } })

export const pressOnCard = (app: FrameLocator, orderId: string, name: string) =>
  cardOf(app, orderId).getByRole('button', { name }).tap()

export const chooseTab = (app: FrameLocator, name: string) => app.getByRole('tab', { name }).tap()
