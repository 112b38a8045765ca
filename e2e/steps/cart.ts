import type { FrameLocator } from 'playwright-core'
import { linkIdOf } from '../../backend/testing/linkIdOf'
import type { Phone } from '../phone'

export const cartBar = (app: FrameLocator) => app.getByRole('region', { name: '购物车栏' })
export const cartLayer = (app: FrameLocator) => app.getByRole('dialog', { name: '购物车', exact: true })
export const cartLine = (app: FrameLocator, name: string) => cartLayer(app).getByRole('listitem', { name })

/** Waits until the bar counts so many pieces. */
export const cartHolds = (app: FrameLocator, count: number) =>
  cartBar(app)
    .getByRole('button', { name: `购物车，${count}件餐品` })
    .waitFor()

export async function openCart(app: FrameLocator) {
  await cartBar(app)
    .getByRole('button', { name: /^购物车/ })
    .tap()
  await cartLayer(app).waitFor()
}

/** The dish runs out in every store. */
export function sellOut({ server }: Phone, dish: string) {
  const linkId = linkIdOf(dish)
  for (const store of server.backend.model.stores) store.soldOut.add(linkId)
}
