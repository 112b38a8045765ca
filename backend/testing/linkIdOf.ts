import { standardMenu } from '../model/products'

/** Tests call a dish by its name. */
export const linkIdOf = (name: string) =>
  standardMenu.products.find((product) => product.name === name)!.linkId
