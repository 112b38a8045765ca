/*
 * Builds the popups' pictures from SVG markup as the module loads. `svg` wraps a drawing in a root
 * element, and `round` uses it to lay a white sign on a coloured disc.
 */
import { drawnPicture } from '@/platform/components/CachedImage'

/**
 * The root sets `fill="none"`, so a shape without its own fill is only an outline. The drawing
 * goes in unescaped and must be valid markup.
 */
const svg = (width: number, height: number, drawing: string) =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" fill="none" stroke-linecap="round" stroke-linejoin="round">${drawing}</svg>`,
  )

/** A cup without a prize in it. */
export const emptyCup = svg(
  102,
  96,
  `<path d="M26 18H8c0 22 8 32 24 34M76 18h18c0 22-8 32-24 34" stroke="#ef9a1d" stroke-width="8"/><path d="M22 8h58v24c0 20-12 34-29 34S22 52 22 32z" fill="#ffc83d"/><path d="M30 14v18c0 12 5 20 12 24" stroke="#fff3c0" stroke-width="6"/><path d="M45 64h12v14H45z" fill="#ef9a1d"/><rect x="28" y="76" width="46" height="14" rx="5" fill="#d9780f"/><path d="M42 32v4M60 32v4M44 48c4-4 10-4 14 0" stroke="#a3420f" stroke-width="4"/>`,
)

/**
 * The sign follows the circle in the markup and is therefore painted over it.
 */
const round = (colour: string, sign: string) =>
  svg(160, 160, `<circle cx="80" cy="80" r="80" fill="${colour}"/>${sign}`)

/**
 * The eyes repeat the disc's colour to look like holes, so the two colours must change together.
 */
export const inviteIcon = round(
  '#2dbd5b',
  '<path d="M70 44c-21 0-38 14-38 31 0 10 6 19 15 24l-3 14 16-9c3 1 7 1 10 1 21 0 38-13 38-30S91 44 70 44z" fill="#fff"/><path d="M102 78c16 0 28 10 28 23 0 7-4 14-11 18l2 10-11-7c-3 1-5 1-8 1-16 0-28-10-28-22s12-23 28-23z" fill="#fff"/><g fill="#2dbd5b"><circle cx="57" cy="70" r="5"/><circle cx="82" cy="70" r="5"/></g>',
)
export const posterIcon = round(
  '#f5a623',
  '<rect x="44" y="36" width="72" height="88" rx="10" fill="#fff"/><rect x="54" y="46" width="52" height="40" rx="5" fill="#ffd9a0"/><path d="M56 84l14-16 12 12 8-8 14 14" stroke="#f5a623" stroke-width="6"/><path d="M56 102h30M56 112h20" stroke="#f5a623" stroke-width="6"/>',
)
