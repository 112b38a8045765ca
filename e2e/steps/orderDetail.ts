import type { FrameLocator } from 'playwright-core'
import type { Order } from '../../backend/model/orders'
import type { Phone } from '../phone'
import { atRest } from '../rest'

const types = { delivery: '0', takeout: '1', table: '2' }

const bundleOf = (order: Order) => (order.kind === 'table' ? 'QV_Mube_Tableorder' : 'qv_mube_newinfra')

/** The link by which the order list opens an order. */
export function orderLink(order: Order, more: Record<string, string> = {}) {
  const named = { orderId: order.id, storeCode: order.store.code, type: types[order.kind] }
  return `qvapplinkurl://t1/${bundleOf(order)}/qvOrderDetailDetail?${new URLSearchParams({ ...named, ...more })}`
}

export async function openOrder({ page, bundle }: Phone, order: Order, more?: Record<string, string>) {
  await page.evaluate((link) => window.phone.openLink(link), orderLink(order, more))
  return bundle(bundleOf(order))
}

export async function orderStatusIs(app: FrameLocator, name: string) {
  await app.getByRole('heading', { name, exact: true }).waitFor()
  await atRest(app)
}

/** A button of the footer, whether it stands in the bar or in the bubble. */
export async function pressOrderButton(app: FrameLocator, name: string) {
  const bar = app.getByRole('toolbar', { name: '订单操作' })
  await bar.waitFor()
  await atRest(app)
  const [inBar, more] = [bar.getByRole('button', { name }), bar.getByRole('button', { name: '更多' })]
  if ((await inBar.count()) > 0 || (await more.count()) === 0) return inBar.tap()
  await more.tap()
  await inBar.or(app.getByRole('menuitem', { name })).click()
}
