import type { FrameLocator, Locator } from 'playwright-core'
import type { Phone } from '../phone'

/** The path that opens the phone with a table's printed code. */
export const codeOfTable = (table: string, origin = 'http://localhost') =>
  `?link=${encodeURIComponent(`${origin}/hosts/tableorder/qvdi_mos/welcome?p=SHA001_${table}&storecode=SHA001`)}`

/** From the code to the table's menu. */
export async function sitDown({ bundle }: Phone, people = 2): Promise<FrameLocator> {
  const app = bundle('QV_Mube_Tableorder')
  await app.getByText(String(people), { exact: true }).tap()
  await app.getByText('开始点餐').tap()
  return app
}

/** On the card of a dish that can be seen; before a least quantity it is named by that. */
export const plusOf = (app: FrameLocator, dish: string): Locator =>
  app
    .getByRole('group', { name: dish, exact: true })
    .first()
    .getByRole('button', { name: /^增加|^去选择|起购$/ })

/** Opens a class of the menu and taps the plus of one of its dishes. */
export async function pressDish(app: FrameLocator, className: string, dish: string): Promise<Locator> {
  await app.getByText(className, { exact: true }).first().tap()
  await plusOf(app, dish).tap()
  return app.getByRole('dialog', { name: dish })
}
