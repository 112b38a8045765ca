import type { FrameLocator } from 'playwright-core'
import type { Order } from '../../backend/model/orders'
import type { Phone } from '../phone'
import { atRest } from '../rest'
import { cashierIsReady } from './paying'

export const goPayButton = (app: FrameLocator) => app.getByRole('button', { name: '去支付' })

/** From a menu with a filled cart to the settlement page. */
export async function checkout(app: FrameLocator) {
  await app.getByRole('button', { name: '去结算' }).tap()
  await goPayButton(app).waitFor()
  await atRest(app)
}

/** From the settlement page to the cashier; answers with the order that the backend has made. */
export async function placeOrder({ server }: Phone, app: FrameLocator): Promise<Order> {
  const { orders } = server.backend.model
  const before = new Set(orders.all())
  await goPayButton(app).tap()
  await cashierIsReady(app)
  return orders.all().find((order) => !before.has(order))!
}
