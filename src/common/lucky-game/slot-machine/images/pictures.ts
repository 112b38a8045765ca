/*
 * Makes the slot machine's pictures once, when the module loads, so every user of an export shares
 * the same value. Each comes from a `drawn` call with a width, a height and what is to be drawn in
 * that space. The parts are sized to lie over one another: the dividing lines of the shade leave
 * columns at least 137.5 wide, into which the 130 of the rush and of the tiles fits.
 */
import { dome, drawn, lettering } from '@/common/lucky-game/drawing'
import { drawNow } from '@/common/lucky-game/lettering'

/**
 * The size goes to both calls; change it in both, or the shape no longer fits its picture.
 */
export const btnbg = drawn(357, 105, dome(357, 105))
export const btntext = drawn(315, 65, lettering(315, 65, drawNow))

/** The drums are round: they darken to both ends. The line on which the prizes stop is lit. */
export const drumShade = drawn(
  420,
  281,
  `<defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="#3a0d08" stop-opacity=".72"/><stop offset=".2" stop-color="#3a0d08" stop-opacity=".16"/><stop offset=".36" stop-color="#3a0d08" stop-opacity="0"/><stop offset=".64" stop-color="#3a0d08" stop-opacity="0"/><stop offset=".8" stop-color="#3a0d08" stop-opacity=".16"/><stop offset="1" stop-color="#3a0d08" stop-opacity=".72"/></linearGradient></defs>
  <rect width="420" height="281" fill="url(#s)"/><path d="M137.500 0V281M282.500 0V281" stroke="#7b2a14" stroke-opacity=".35" stroke-width="3"/>`,
)

/**
 * The frame is inset by 5, half its stroke of 10, so its outer edge meets the picture's: 5 + 410 +
 * 5 = 420 and 5 + 168 + 5 = 178. A wider stroke needs a larger inset, or it is cut off.
 */
export const stopLine = drawn(
  420,
  178,
  `<rect x="5" y="5" width="410" height="168" rx="16" fill="#ffd34d" fill-opacity=".16" stroke="#ffb21f" stroke-width="10"/><rect x="5" y="5" width="410" height="168" rx="16" fill="none" stroke="#fff3c0" stroke-width="3"/>`,
)

/** What one sees of a drum that turns too fast for the eye. */
export const rush = drawn(
  130,
  281,
  `<defs><linearGradient id="r"><stop stop-color="#fff" stop-opacity="0"/><stop offset=".5" stop-color="#fff" stop-opacity=".9"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient></defs>
  <g fill="url(#r)"><rect x="4" width="26" height="281"/><rect x="34" width="14" height="281"/><rect x="52" width="40" height="281"/><rect x="98" width="26" height="281"/></g>`,
)

/**
 * Paths are given in this space of 130 by 166, so x = 65 is the middle.
 */
const tile = (drawing: string) => drawn(130, 166, drawing)

/** They fill the drums of a campaign with few prizes. */
export const fillers = [
  tile(
    '<path d="M65 32l15 32 35 4-26 24 7 35-31-18-31 18 7-35-26-24 35-4z" fill="#ffc83d" stroke="#ef8a1a" stroke-width="6" stroke-linejoin="round"/><path d="M65 46l9 22" stroke="#fff3c0" stroke-width="6" stroke-linecap="round"/>',
  ),
  tile(
    '<path d="M40 108C36 84 56 56 92 38M88 112C88 84 90 58 92 38" fill="none" stroke="#4f9a48" stroke-width="6" stroke-linecap="round"/><path d="M92 38c12-12 26-8 30 0-12 8-22 8-30 0z" fill="#6fbf5c"/><circle cx="42" cy="112" r="22" fill="#e8323c"/><circle cx="88" cy="116" r="22" fill="#e8323c"/><g fill="#fff" fill-opacity=".7"><circle cx="35" cy="104" r="6"/><circle cx="81" cy="108" r="6"/></g>',
  ),
  tile(
    '<path d="M65 36c-24 0-32 20-32 44 0 16-6 22-12 30h88c-6-8-12-14-12-30 0-24-8-44-32-44z" fill="#ffc83d" stroke="#ef8a1a" stroke-width="6" stroke-linejoin="round"/><circle cx="65" cy="118" r="12" fill="#ef8a1a"/><path d="M48 62c2-8 6-12 11-14" stroke="#fff3c0" stroke-width="6" stroke-linecap="round" fill="none"/>',
  ),
]
