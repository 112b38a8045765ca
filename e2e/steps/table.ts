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

/** Opens a class of the menu and taps the plus of one of its dishes. */
export async function pressDish(app: FrameLocator, className: string, dish: string): Promise<Locator> {
  await app.getByText(className, { exact: true }).first().tap()
  await app.getByRole('button', { name: `添加${dish}` }).tap()
  return app.getByRole('dialog', { name: dish })
}
