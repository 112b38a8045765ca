import type { FrameLocator, Locator } from 'playwright-core'

/** The app, or a part of it. */
type Within = Pick<FrameLocator, 'getByRole'>

const byWholeName = (role: Parameters<Within['getByRole']>[0]) => (within: Within, name: string | RegExp) =>
  within.getByRole(role, { name, exact: true })

export const button = byWholeName('button')
export const field = byWholeName('textbox')
export const storeCard = (within: Within, name: string) =>
  within.getByRole('link', { name: new RegExp(`^${name}`) })

/** Waits until a dish's stepper shows the count. */
export const showsCount = (dish: Locator, count: number) =>
  dish.getByText(String(count), { exact: true }).waitFor()
