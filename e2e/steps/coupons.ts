import type { FrameLocator } from 'playwright-core'
import { cartBar } from './cart'

export const centre = (app: FrameLocator) => app.getByRole('region', { name: '优惠中心' })
export const couponCard = (app: FrameLocator, name: string) =>
  centre(app).getByRole('group', { name, exact: true })

export async function openCentre(app: FrameLocator, tab?: string) {
  await cartBar(app)
    .getByRole('button', { name: /张券|优惠券/ })
    .tap()
  await centre(app).waitFor()
  if (tab) await centre(app).getByRole('tab', { name: tab }).tap()
}

export async function closeCentre(app: FrameLocator) {
  await centre(app).getByRole('button', { name: '关闭' }).tap()
  await centre(app).waitFor({ state: 'detached' })
}

/** Uses a coupon that leaves nothing to choose. */
export async function applyCoupon(app: FrameLocator, name: string) {
  await couponCard(app, name).getByRole('button', { name: '立即使用' }).tap()
  await couponCard(app, name).getByRole('button', { name: '取消使用' }).waitFor()
}
