import { standardMenu } from '../model/products'

/**
 * Opens the delivery's menu at a dish. One with choices opens its sheet; one without is only shown, where the bare
 * link would put it into the cart.
 */
export function dishLink(linkId: string): string {
  const dish = standardMenu.products.find((product) => product.linkId === linkId)
  const hasChoices = dish && [dish.choices, dish.extras, dish.rounds].some(({ length }) => length > 0)
  const link = `qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu?label=delivery&linkId=${linkId}`
  return hasChoices ? link : `${link}&animation_play_state=proRunning`
}
