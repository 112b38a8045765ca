import { drawnPicture } from '@/platform/components/CachedImage'

/** The kit's own pictures. They come with the code: an error view has to draw without a network. */
const svg = (width: number, height: number, drawing: string, attributes = '') =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" ${attributes} width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" fill="none" stroke-linecap="round" stroke-linejoin="round">${drawing}</svg>`,
  )

const scenery = (drawing: string) =>
  svg(
    456,
    404,
    `<circle cx="228" cy="190" r="164" fill="#fdeeee"/>
    <path d="M92 88a18 18 0 0 1 34-8 14 14 0 0 1 14 26H96a10 10 0 0 1-4-18zM330 62a15 15 0 0 1 28-6 12 12 0 0 1 12 22h-36a9 9 0 0 1-4-16z" fill="#fff"/>
    <ellipse cx="228" cy="340" rx="132" ry="14" fill="#f3d6d3"/>${drawing}`,
  )

/** A pizza on its plate, with the slice that did not arrive. */
export const networkErrorPicture = scenery(
  `<circle cx="212" cy="220" r="112" fill="#fff"/><circle cx="212" cy="220" r="96" fill="#f6e3df"/>
  <path d="M212 220L294 185A89 89 0 1 1 247 138Z" fill="#e9a24a"/><path d="M212 220L280 191A74 74 0 1 1 241 152Z" fill="#ffd27a"/>
  <g fill="#d8503f"><circle cx="170" cy="196" r="13"/><circle cx="188" cy="258" r="13"/><circle cx="244" cy="250" r="13"/><circle cx="206" cy="168" r="10"/></g>
  <g fill="#6fa35a"><circle cx="216" cy="228" r="6"/><circle cx="156" cy="232" r="6"/><circle cx="228" cy="276" r="6"/></g>
  <g transform="translate(334 128)"><circle r="44" fill="#d62f35"/><g stroke="#fff" stroke-width="7"><path d="M-22-6a32 32 0 0 1 44 0M-12 6a17 17 0 0 1 24 0"/><path d="M-24 22L24-22" stroke="#d62f35" stroke-width="15"/><path d="M-22 21L22-21"/></g><circle cy="17" r="5" fill="#fff"/></g>`,
)

/** An open box with nothing in it. */
export const noContentPicture = scenery(
  `<path d="M128 222h200v98a12 12 0 0 1-12 12H140a12 12 0 0 1-12-12z" fill="#e8675f"/><path d="M128 222h200v24H128z" fill="#c94d46"/>
  <path d="M128 222L96 178h96l36 44zM328 222l32-44h-96l-36 44z" fill="#f08f87"/><rect x="196" y="270" width="64" height="30" rx="6" fill="#ffd9d3"/>
  <g stroke="#f1b3aa" stroke-width="6"><path d="M228 118v28M186 132l12 22M270 132l-12 22"/></g>`,
)

/** A phone on which another app shows the coupon. */
export const otherAppPicture = scenery(
  `<rect x="150" y="64" width="156" height="262" rx="26" fill="#fff" stroke="#e8675f" stroke-width="8"/><path d="M206 82h44" stroke="#e8675f" stroke-width="8"/>
  <path d="M172 150h112v26a12 12 0 0 0 0 24v26H172v-26a12 12 0 0 0 0-24z" fill="#f08f87"/><path d="M196 176h44M196 200h28" stroke="#fff" stroke-width="8"/>
  <path d="M184 262h88" stroke="#f3d6d3" stroke-width="12"/>
  <circle cx="322" cy="110" r="40" fill="#d62f35"/><path d="M306 126l30-30M314 94h24v24" stroke="#fff" stroke-width="8"/>`,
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
export const savePicture = channel('#d62f35', download)
