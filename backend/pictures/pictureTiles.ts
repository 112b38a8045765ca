/*
 * Turns a list of dish ids joined by hyphens into one SVG, 750 wide, with a white card for each
 * dish found.
 */
import { standardMenu } from '../model/products'
import { drawProduct } from './products'
import { escaped, letters } from './svg'

/** Dishes in two columns with their names, as a part of a campaign's page: "/pictures/pictureTiles/10401-10403.svg". */
export function drawPictureTiles(id: string): string | undefined {
  // Unknown ids are dropped, while the order and any repeats are kept.
  const dishes = id
    .split('-')
    .flatMap((wanted) => standardMenu.products.find((dish) => dish.linkId === wanted) ?? [])
  if (!dishes.length) return
  // Three dishes need two rows, so the height is 816.
  const height = Math.ceil(dishes.length / 2) * 400 + 16
  const tiles = dishes.map((dish, index) => {
    // The third dish, index 2, starts the second row at [22, 416].
    const [x, y] = [index % 2 ? 383 : 22, Math.floor(index / 2) * 400 + 16]
    // Only the first tag is changed. The nested picture is then centred on 172, like the name
    // below it.
    const served = drawProduct(dish).replace('<svg', '<svg x="52" y="10" width="240" height="240"')
    return `<g transform="translate(${x} ${y})"><rect width="345" height="384" rx="24" fill="#fff"/>${served}
      <text x="172" y="290" text-anchor="middle" font-size="30" font-weight="600" fill="#222" ${letters}>${escaped(dish.name)}</text>
      <rect x="92" y="314" width="160" height="50" rx="25" fill="#d62f35"/><text x="172" y="348" text-anchor="middle" font-size="26" fill="#fff" ${letters}>去尝尝</text></g>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="${height}" viewBox="0 0 750 ${height}"><rect width="750" height="${height}" fill="#1f6f4a"/>${tiles.join('')}</svg>`
}
