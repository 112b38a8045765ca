import { colors } from '@/common/base-core/theme'
import { drawnPicture } from '@/platform/components/CachedImage'

/** The kit's own pictures. They come with the code: an error view has to draw without a network. */
const svg = (width: number, height: number, drawing: string, attributes = '') =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" ${attributes} width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" fill="none" stroke-linecap="round" stroke-linejoin="round">${drawing}</svg>`,
  )

const arrow = '<path d="M37 20L25 32l12 12" stroke="#fff" stroke-width="4.5"/>'
const disc = '<circle cx="32" cy="32" r="32" fill="#000" fill-opacity=".3"/>'
const house = '<path d="M17 31L32 18l15 13M21.500 29v16h21V29M32 45v-9" stroke="#fff" stroke-width="4"/>'
const sharing = (colour: string) =>
  `<path d="M29 19h-8a4 4 0 0 0-4 4v20a4 4 0 0 0 4 4h22a4 4 0 0 0 4-4v-6M36 17h11v11M46 18L30 34" stroke="${colour}" stroke-width="4"/>`

export const backPicture = svg(64, 64, disc + arrow)
/** The same with air around it, for a control at the screen's edge. */
export const backWithAir = svg(80, 80, `<g transform="translate(8 8)">${disc}${arrow}</g>`)
export const homePicture = svg(64, 64, disc + house)
export const shareOnPicture = svg(64, 64, disc + sharing('#fff'))
export const shareOnWhite = svg(64, 64, sharing('#333'))

/** The light on the upper half of a button. */
export const glossPicture = svg(
  294,
  50,
  `<defs><linearGradient id="gloss" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".55"/><stop offset="1" stop-color="#fff" stop-opacity=".05"/></linearGradient></defs>
  <path d="M25 0h244a25 25 0 0 1 25 25c0 8-8 12-25 12H25C8 37 0 33 0 25A25 25 0 0 1 25 0z" fill="url(#gloss)"/>`,
  // As wide as its button, whatever that is.
  'preserveAspectRatio="none"',
)

const channel = (colour: string, sign: string) =>
  svg(90, 90, `<circle cx="45" cy="45" r="45" fill="${colour}"/>${sign}`)

const bubbles = `<path d="M39 22c-13 0-23 8-23 19 0 6 3 11 8 14l-2 8 9-5c3 1 5 1 8 1 0-14 10-21 23-21C60 28 50 22 39 22z" fill="#fff"/>
  <path d="M59 41c10 0 18 7 18 15 0 5-3 9-7 12l2 6-7-4c-2 1-4 1-6 1-10 0-18-7-18-15s8-15 18-15z" fill="#fff"/>
  <g fill="#2dbd5b"><circle cx="32" cy="37" r="3"/><circle cx="46" cy="37" r="3"/><circle cx="53" cy="53" r="2.500"/><circle cx="65" cy="53" r="2.500"/></g>`
const aperture = `<circle cx="45" cy="45" r="25" stroke="#fff" stroke-width="5"/>
  <path d="M45 20l14 24M66.600 32.500H39M66.600 57.500L52 33M45 70L31 46M23.400 57.500H51M23.400 32.500L38 57" stroke="#fff" stroke-width="4"/>`
const download =
  '<path d="M45 23v29M33 41l12 12 12-12M26 57v6a4 4 0 0 0 4 4h30a4 4 0 0 0 4-4v-6" stroke="#fff" stroke-width="5"/>'

/** The ways to share, as customers know them. */
export const friendPicture = channel('#2dbd5b', bubbles)
export const timelinePicture = channel('#f5a623', aperture)
export const savePicture = channel(colors.brand, download)
