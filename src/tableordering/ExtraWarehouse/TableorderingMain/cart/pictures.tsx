import { drawnPicture } from '@/platform/components/CachedImage'
import { Drawing } from '@/qv/common-components/common/icons/drawings'

/** A covered dish. */
export const CartIcon = ({ color }: { color: string }) => (
  <Drawing size={96}>
    <circle cx="48" cy="48" r="46" fill={color} />
    <path d="M26 58A22 22 0 0 1 70 58Z" fill="#fff" />
    <path d="M21 65H75M48 35V31" stroke="#fff" strokeWidth="5" />
    <path d="M34 52A15 15 0 0 1 42 44" stroke={color} strokeWidth="4" />
  </Drawing>
)

export const cartRefreshIcon = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="#d22333" stroke-width="2.4" stroke-linecap="round" stroke-linejoin="round"><path d="M19.5 12A7.5 7.5 0 1 1 17 6.4L19.5 8.6M19.5 4V8.6H15"/></svg>',
)

/** A speech bubble that points at the cart below its left end. */
export const bubblePicture = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 108 71"><path d="M12 2H96A9 9 0 0 1 105 11V52A9 9 0 0 1 96 61H52L45 69L38 61H12A9 9 0 0 1 3 52V11A9 9 0 0 1 12 2Z" fill="#fff" stroke="#f0e6e0"/></svg>',
)

/** Light that falls from above onto the panel's upper edge. */
export const panelLight = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 375 280" preserveAspectRatio="none"><defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="#fff" stop-opacity="0"/><stop offset=".93" stop-color="#ffe9dc" stop-opacity=".35"/><stop offset="1" stop-color="#ffe9dc" stop-opacity="0"/></linearGradient></defs><path d="M0 0H375V280H0Z" fill="url(#g)"/></svg>',
)

export const tipPicture = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 73 52"><path d="M8 8H65A4 4 0 0 1 69 12V20A6 6 0 0 0 69 32V40A4 4 0 0 1 65 44H8A4 4 0 0 1 4 40V32A6 6 0 0 0 4 20V12A4 4 0 0 1 8 8Z" fill="#fad7a0"/><path d="M26 17L36.500 29L47 17M36.500 29V38M28 30H45" stroke="#1e1e1e" stroke-width="3.500" fill="none" stroke-linecap="round" stroke-linejoin="round"/></svg>',
)
