/*
 * Checks pictures as text and as parsed XML, without rendering them. One function gathers the
 * faults of a single SVG, and the test runs it over the standard menu and samples of the other
 * drawings, so a failure lists every faulty picture by name.
 */
import { Window } from 'happy-dom'
import { expect, test } from 'vitest'
import { standardMenu } from '../model/products'
import { drawBillPicture } from './bills'
import { loadingPicture } from './loading'
import { drawBanner, drawGround, drawHead, drawProduct, drawServed } from './products'
import { drawAvatar, drawStore } from './scenes'
import { drawTenYearsPicture } from './tenYears'

const parser = new new Window().DOMParser()

/** What keeps a browser from drawing the picture as it was meant. */
function faults(svg: string): string[] {
  const parts = new Set(Array.from(svg.matchAll(/ id="([^"]+)"/g), ([, id]) => id))
  // A url(#…) or href="#…" counts as missing unless an id in the same SVG answers to it.
  const missing = Array.from(svg.matchAll(/(?:url\(|href=")#([^")]+)/g), ([, id]) => id).filter(
    (id) => !parts.has(id),
  )
  // The \1 looks for the same attribute name again within one tag, which XML forbids. Only the
  // first hit is reported.
  const repeatedAttribute = /<[^>]*\s([\w-]+)="[^"]*"[^>]*\s\1="[^>]*>/.exec(svg)
  // These words appear when a template was filled with a missing or uncomputable value.
  const nonsense = /undefined|NaN|null/.exec(svg)
  const unreadable = parser.parseFromString(svg, 'image/svg+xml').querySelector('parsererror')
  return [...missing, repeatedAttribute?.[0], nonsense?.[0], unreadable?.textContent].filter(
    (fault) => fault !== undefined,
  )
}

test('every picture is well drawn', () => {
  const pictures = [
    ...standardMenu.products.map((product) => [product.name, drawProduct(product)]),
    ['on a table', drawServed(standardMenu.products[0])],
    ['behind words', drawGround(standardMenu.products[0])],
    ['at the head of a sheet', drawHead(standardMenu.products[0])],
    ['banner', drawBanner('1', 750, 300)],
    ['store', drawStore('SHA001')],
    ['avatar', drawAvatar('QV100001')],
    ['loading', loadingPicture],
    ...['cover', 'together', 'store', 'card', 'coupon', 'title-2', 'title-10', 'frame-4'].map((id) => [
      id,
      drawTenYearsPicture(id)!,
    ]),
    ...['opening', 'visits', 'savings', 'ground-3', 'long-8'].map((id) => [id, drawBillPicture(id)!]),
  ]
  expect(
    pictures.filter(([, svg]) => faults(svg).length > 0).map(([name, svg]) => [name, faults(svg)]),
  ).toEqual([])
}, 30_000)
