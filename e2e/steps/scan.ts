import type { Phone } from '../phone'

/** Chooses a code on the scanner that is open. */
export const pickCode = ({ page }: Phone, code: string) =>
  page.getByRole('dialog', { name: '扫一扫' }).getByRole('button', { name: code, exact: true }).tap()

/** Holds a code before the phone's scanner. */
export async function scanCode(phone: Phone, code: string) {
  await phone.page.getByRole('button', { name: '扫一扫' }).tap()
  await pickCode(phone, code)
}

/** The same for the code of a campaign, which opens in the marketing bundle. */
export async function scanCampaign(phone: Phone, code: string) {
  await scanCode(phone, code)
  return phone.bundle('QV_MUBE_MKT_COUPON_GROUP')
}
