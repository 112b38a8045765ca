/*
 * Maps picture paths to drawings. Two are fixed SVG texts; the third is drawn once, while the
 * module loads, from the first product of kind 'pizza', so the menu must hold one.
 */
import { standardMenu } from '../model/products'
import { drawProduct } from './products'

/**
 * A crust of radius 54 under a base of 44 leaves a rim 10 units wide.
 */
const pizzaBase = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120"><circle cx="60" cy="60" r="54" fill="#e9bb78"/><circle cx="60" cy="60" r="44" fill="#fae6bd"/><g fill="#efd19b"><circle cx="44" cy="46" r="3"/><circle cx="72" cy="40" r="2"/><circle cx="80" cy="68" r="3"/><circle cx="58" cy="62" r="2"/><circle cx="46" cy="80" r="2.5"/></g></svg>`

/**
 * Only strokes and no ground, so what lies beneath shows through.
 */
const stamp = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 62 60"><g transform="rotate(-16 31 30)" fill="none" stroke="#d22333" opacity=".55"><circle cx="31" cy="30" r="24" stroke-width="2"/><circle cx="31" cy="30" r="20" stroke-dasharray="2 2"/><path d="M21 30l7 7 14-14" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/></g></svg>`

/** What the views of the kitchen's camera show besides its photos. */
export const inspectionPictures = {
  'qv_order/orderDetail/defaultPizzaBase.png': pizzaBase,
  'qv_order/orderDetail/qualityGood.png': stamp,
  'qv_order/orderDetail/scanPizza.png': drawProduct(
    standardMenu.products.find(({ kind }) => kind === 'pizza')!,
  ),
}
